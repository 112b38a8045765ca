import { endVisit } from '@table/globalData'
import { giftOfferFor } from '@table/menu/giftOffers'
import { menuData, productOf } from '@table/menu/menuData'
import { leaveTable } from '@table/orderStep/joinTable'
import { orderStep } from '@table/orderStep/orderStep'
import { tableGlobal } from '@table/state/global/slice'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { pressFood } from '@table/state/menu/pressFood'
import { offerAiMenuFood } from '@table/state/menu/recommendations'
import { menuActions, menuState } from '@table/state/menu/slice'
import { loadMenuOrnaments } from '@table/state/misc/queries'
import { miscActions, miscState } from '@table/state/misc/slice'
import { queryVGoldAndCouponList, tableClaims } from '@table/state/offers/claims'
import { applyGodCoupon, checkCoupon, chooseFoodCoupon } from '@table/state/offers/couponEngine'
import { couponState } from '@table/state/offers/couponSlice'
import { cancelCoupon, getCouponList } from '@table/state/offers/coupons'
import { discountsState } from '@table/state/offers/discountsSlice'
import {
  addTradeUp,
  getAiPromotions,
  getMenuPromotions,
  menuPromotionGroups,
  selectGiveFullGift,
} from '@table/state/offers/promotions'
import { loadVGoldRules, onChangeUseVjin } from '@table/state/offers/vgold'
import { vGoldBar, vjinState } from '@table/state/offers/vjinSlice'
import { changeCart } from '@table/state/orders/cart'
import { splitOrderedItems } from '@table/state/orders/lines/mergeLines'
import { tableOrder } from '@table/state/orders/slice'
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { store } from '@/common/base-core/store/store'
import { hostModules } from '@/platform/host/bridge'
import { issue } from './model/offers/issue'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { DinerPhone } from './testing/diner'
import { linkIdOf } from './testing/linkIdOf'

// A member's benefits on the table's order, over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
let backend = createBackend()
connectApp(server, () => backend)
vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ deviceId: 'ann' } as never)
vi.stubGlobal('navigator', { onLine: true })
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
const getUser = vi.spyOn(baseAuth, 'getUser')

const dish = (name: string, quantity = 1) => ({ linkId: linkIdOf(name), quantity, isMenuItem: true })
const due = () => tableOrder()!.payMoney
const couponOf = (activityId: string) =>
  couponState().couponList.find((coupon) => coupon.activityId === activityId)!

beforeEach(async () => {
  leaveTable()
  endVisit()
  await backend.close()
  backend = createBackend()
  const { token, member } = backend.model.signIn('13800000001').session
  getUser.mockResolvedValue({ token, su: { userCode: member.userCode, id: member.userCode } })
  await orderStep({ p: 'sha001_A01', storecode: 'sha001' })
  await getQueryMenuData()
  await changeCart([dish('凯撒沙拉', 4), dish('黄金薯条')])
  await getCouponList()
})

test('a coupon for the whole order is used at a tap, and taken off again', async () => {
  await changeCart([dish('夏威夷风光比萨')])
  await getCouponList()
  const before = due()
  expect(await checkCoupon(couponOf('C1002'))).toEqual({ state: 'used' })
  expect(due()).toBeLessThan(before)
  await vi.waitFor(() => expect(couponOf('C1002').used).toBe(true), 10_000)
  expect(await checkCoupon(couponOf('C1002'))).toEqual({ state: 'idle' })
  await cancelCoupon(couponOf('C1002'))
  expect(due()).toBe(before)
})

test('a coupon for a dish takes it from the cart', async () => {
  const before = due()
  expect(await checkCoupon(couponOf('C1003'))).toEqual({ state: 'used' })
  expect([due() < before, tableOrder()!.items.length]).toEqual([true, 2])
})

test('the first god coupon is used by itself, only once, and keeps no better one out', async () => {
  const before = due()
  expect((await applyGodCoupon())?.used).toBe(false)
  expect(due()).toBeLessThan(before)
  expect(await applyGodCoupon()).toBeUndefined()
  await getCouponList()
  expect(await checkCoupon(couponOf('C1001'))).toEqual({ state: 'used' })
  expect([due(), await applyGodCoupon()]).toEqual([before - 2000, undefined])
})

test.each([
  ['one that goes with no other', 'R1002', 'C1001'],
  ['a better one', 'C1001', 'W1015'],
])('a deskmate’s coupon does not make way for %s unasked', async (_case, mates, own) => {
  const { members, now } = backend.model
  const [ann, ben] = ['13800000001', '13800000002'].map((phone) => members.find(phone)!)
  issue(ann, own, now(), own === 'W1015' ? { value: 3000, from: 0, grown: true } : {})
  const { coupons, greatCoupons } = (await getCouponList())!
  const phone = new DinerPhone(backend, 'bensPhone')
  phone.signIn(ben.phone)
  await phone.sitDown('A01', 'SHA001', { joinsMates: true })
  const { code: couponCode } = issue(ben, mates, now())
  const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
  await phone.get('usePromotion', { ...use, couponCode, conditionItems: [], items: [] })
  const outcome = checkCoupon([...coupons, ...greatCoupons].find(({ activityId }) => activityId === own)!)
  await vi.waitFor(() => expect(tableGlobal().confirms.at(-1)?.title).toContain('替换同桌的'))
  const before = due()
  const [keep] = tableGlobal().confirms.at(-1)!.opts!
  keep.onClick!()
  expect([await outcome, due()]).toEqual([{ state: 'refused' }, before])
})

test('V-gold is put on the order by a rule, and taken off', async () => {
  await loadVGoldRules()
  const { selectRuleVos, isChecked, vSuccess } = vjinState()
  expect([isChecked, vSuccess?.vStatus]).toEqual([true, 1])
  expect(await onChangeUseVjin(true)).toMatchObject({ code: 0 })
  expect(tableOrder()!.ruleVo?.deductionAmount).toBe(selectRuleVos.deductionAmount)
  await onChangeUseVjin(false)
  expect(tableOrder()!.ruleVo?.deductionAmount).toBeUndefined()
})

test('what surrounds the menu comes at once: notices, banners, offers, and what the member has', async () => {
  await loadMenuOrnaments()
  expect(vjinState().mmTips.messages.length).toBeGreaterThan(0)
  expect(menuState().bannerImgUrls.length).toBeGreaterThan(0)
  expect(discountsState().iMenuPromotionList.map(({ discountType }) => discountType)).toEqual([1, 2, 3])
  expect(vjinState().discountsData.discountsMj.length).toBeGreaterThan(0)
  expect([miscState().productTips.length > 0, Number(couponState().couponCount) > 0]).toEqual([true, true])
})

test('a gift that the order has earned, and a dish at a special price', async () => {
  await loadMenuOrnaments()
  await changeCart([dish('凯撒沙拉', 4)])
  const [gift] = getMenuPromotions()!.allGiveFull
  expect(await selectGiveFullGift(gift)).toBe(true)
  expect(tableOrder()!.items.find(({ linkId }) => linkId === gift.linkId)?.realPrice).toBe(0)
  const [offer] = await getAiPromotions()
  expect(await addTradeUp(offer)).toBe(true)
  expect(tableOrder()!.items.at(-1)?.realPrice).toBe(offer.price)
})

test('an offer that is tied to coupons is for who has one', async () => {
  await loadMenuOrnaments()
  const offers = miscState().promoData!.promotionInfo!
  const cola = productOf(linkIdOf('可乐'))!
  const isOffered = (relativeValue: string) => {
    const promotions = offers.promotions?.map((each) => ({ ...each, relativeType: '15', relativeValue }))
    const promoData = { ...miscState().promoData, promotionInfo: { ...offers, promotions } }
    store.dispatch(miscActions.updateMisc({ promoData }))
    return [Boolean(giftOfferFor(cola)), menuPromotionGroups().fullReduction.items.length > 0]
  }
  expect(['C1003', 'R1002', 'none'].map(isOffered)).toEqual([
    [true, true],
    [true, true],
    [false, false],
  ])
})

test('each free drink goes with the one for which it was chosen', async () => {
  const pair = (given: string) => [
    { ...dish('可乐'), promotionCode: 'BG1001', discountRelFlag: 2 },
    { ...dish(given), promotionCode: 'BG1001', discountRelFlag: 1 },
  ]
  for (const given of ['珍珠奶茶', '鲜柠檬红茶', '热牛奶']) await changeCart(pair(given))
  const drinks = () => splitOrderedItems(tableOrder()!.items).unorderedList.slice(2)
  const given = () => drinks().map(({ _giveaway }) => _giveaway?.nameCn)
  expect(given()).toEqual(['珍珠奶茶', '鲜柠檬红茶', '热牛奶'])
  const { itemId, linkId } = drinks()[1]
  await changeCart([{ itemId, linkId, quantity: -1, isMenuItem: false }])
  expect(given()).toEqual(['珍珠奶茶', '热牛奶'])
})

test('the diner’s own choice goes with the coupon', async () => {
  const product = couponState().couponList.filter(({ promotion }) => promotion?.promotionItems?.length)
  const outcomes = []
  for (const coupon of product) {
    const outcome = await checkCoupon(coupon)
    outcomes.push(outcome?.state)
    if (outcome?.state !== 'choose') continue
    const { promotion } = outcome.coupon
    const take = (foods: typeof promotion.items) =>
      [...new Set(foods.map(({ roundId }) => roundId))].map((roundId) => {
        const food = foods.find((each) => each.roundId === roundId)!
        return { ...food, quantity: food.maxSelectCount }
      })
    const chosen = {
      coupon: outcome.coupon,
      item: take(promotion.items),
      conditionItem: take(promotion.conditionItems),
    }
    expect([coupon.activityId, await chooseFoodCoupon(chosen)]).toEqual([coupon.activityId, true])
    await cancelCoupon(coupon)
  }
  expect(outcomes).toContain('choose')
})

test('coupons are claimed at the table, for nothing and for V-gold, and lie in the wallet then', async () => {
  await queryVGoldAndCouponList()
  for (const type of ['CLAIM_COUPON', 'CLAIM_GOLD']) {
    const group = tableClaims.groupNow(type)!
    const activities = type === 'CLAIM_GOLD' ? group.activities.slice(0, 1) : group.activities
    const asked = activities.reduce((sum, { pendingCount }) => sum + pendingCount, 0)
    const { successCount, refreshPromise } = await tableClaims.claim({ group, activities })
    expect(successCount).toBe(asked)
    await refreshPromise
    const left = tableClaims.groupNow(type)!
    expect(left.pendingCount).toBe(group.pendingCount - asked)
  }
})

test('the strip speaks of V-gold until the diner chooses a dish', async () => {
  await loadMenuOrnaments()
  expect(vGoldBar().join('')).toMatch(/^本单可用V金抵扣\d+元$/)
  await pressFood(productOf(linkIdOf('香辣鸡翅'))!)
  expect(vGoldBar()).toEqual([])
})

test('a dish that is not on the table yet is recommended once a visit, and so many times a day', async () => {
  const config = { channelSideDailyShowCnt: 1, noActionSec: 15, autoDisappearSec: 8 }
  const offered = async () => {
    store.dispatch(menuActions.updateMenu({ aiMenuShow: false }))
    await offerAiMenuFood(config)
    return menuState().aiMenuShow
  }
  expect(await offered()).toBe(true)
  expect(tableOrder()!.items.map(({ linkId }) => linkId)).not.toContain(menuState().aiMenuFood!.linkId)
  expect(await offered()).toBe(false)
  menuData.onceShow = false
  expect(await offered()).toBe(false)
  vi.setSystemTime(Date.now() + 24 * 3600 * 1000)
  expect(await offered()).toBe(true)
})
