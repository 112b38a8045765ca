import type { TableOrder } from '@table/wire/order'
import { beforeEach, expect, test } from 'vitest'
import { couponOf as newCoupon } from '../../model/offers/couponCatalogue'
import { type Backend, createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'

/** What a diner brings to the table's order stays that diner's, and takes along only what it brought. */

const noon = new Date('2026-06-10T12:00:00').getTime()
const [ANN, BEN] = ['13800000001', '13800000002']
const [PAYS_FIRST, PAYS_LATER] = ['A03', 'A15']
const clock = { now: noon }

let backend: Backend
let ann: DinerPhone
let ben: DinerPhone

async function sitDown(seat: string) {
  for (const [diner, phone] of [
    [ann, ANN],
    [ben, BEN],
  ] as const) {
    diner.signIn(phone)
    await diner.sitDown(seat)
  }
}

beforeEach(() => {
  clock.now = noon
  backend = createBackend({ now: () => clock.now })
  for (const phone of [ANN, BEN]) backend.model.members.find(phone)!.cardUntil = undefined
  ann = new DinerPhone(backend, 'ann')
  ben = new DinerPhone(backend, 'ben')
})

const dish = (name: string, quantity = 1) => ({ linkId: linkIdOf(name), quantity, isMenuItem: true })
const choose = (diner: DinerPhone, ...items: ReturnType<typeof dish>[]) =>
  diner.get('updateShoppingCart', { items })

function couponOf(phone: string, activityId: string): string {
  const { coupons } = backend.model.members.find(phone)!
  let coupon = coupons.find((each) => each.activityId === activityId)
  if (!coupon) coupons.push((coupon = newCoupon(activityId, noon)))
  coupon.code ||= `${phone}${activityId}`
  return coupon.code
}
const use = (couponCode: string, ...names: string[]) => ({
  ...({ useCount: 1, useType: 1, validPromotionType: 0 } as const),
  conditionItems: [],
  couponCode,
  items: names.map((name) => ({ linkId: linkIdOf(name), quantity: 1 })),
})

const settled = { frontPage: 1 } as const
const amountOf = ({ payMoney, ruleVo }: TableOrder) => payMoney - (ruleVo?.deductionAmount ?? 0)
const linesOf = ({ items }: TableOrder) =>
  items.map(({ nameCn, quantity, realPrice }) => [nameCn, quantity, realPrice])
const takeOff = (diner: DinerPhone, { items }: TableOrder, name: string) => {
  const line = items.find(({ nameCn }) => nameCn === name)!
  return diner.get('updateShoppingCart', { items: [{ ...line, quantity: -1, isMenuItem: false }] })
}

test.each([
  ['V-gold', () => ben.get('useVjin', { ruleVo: { code: 'VG1000' } }), -1000],
  ['a coupon', () => ben.get('usePromotion', use(couponOf(BEN, 'C1001'))), -2000],
  ['a card', () => ben.get('purchasePrimeCard', { value: 1 }), 1800],
])('paid later: %s comes onto the bill with the dishes it was chosen for', async (_offer, bring, change) => {
  await sitDown(PAYS_LATER)
  await choose(ann, dish('凯撒沙拉', 4))
  await ann.get('saveOrder')
  const before = await choose(ben, dish('提拉米苏'))
  await bring()
  expect(amountOf(await ben.get('getShoppingCart'))).toBe(before.payMoney + change)
  const bill = await ann.get('getShoppingCart', { mergeExtendOrder: 1 })
  expect([amountOf(bill), bill.buyPrimeCards]).toEqual([4 * 3200 - 1200, []])
  // Whoever has taken back the dish spends nothing on those of the others.
  await takeOff(ben, before, '提拉米苏')
  await choose(ann, dish('提拉米苏'))
  expect(amountOf((await ann.get('saveOrder')).order)).toBe(before.payMoney)

  await choose(ben, dish('凯撒沙拉'))
  await bring()
  expect(amountOf((await ben.get('saveOrder')).order)).toBe(before.payMoney + 3200 + change)
})

test.each([
  ['her own, as her cart shows it', () => ann, 4 * 3200 - 1200 - 1000],
  ['a deskmate’s, who has no part in the bill', () => ben, 4 * 3200 - 1200],
])('the dish for which V-gold was chosen is taken back: on the bill it is %s', async (_whose, of, due) => {
  await sitDown(PAYS_LATER)
  await choose(ann, dish('凯撒沙拉', 4))
  await ann.get('saveOrder')
  const order = await choose(of(), dish('提拉米苏'))
  await of().get('useVjin', { ruleVo: { code: 'VG1000' } })
  await takeOff(of(), order, '提拉米苏')
  expect(amountOf(await of().get('getShoppingCart'))).toBe(due)
  expect(amountOf((await ann.get('mergeOrder')).order)).toBe(due)
})

test('with a dish that is taken back goes the coupon chosen for it, and not its owner’s V-gold on the bill', async () => {
  await sitDown(PAYS_LATER)
  await choose(ann, dish('凯撒沙拉', 4))
  await ann.get('saveOrder')
  const order = await choose(ben, dish('提拉米苏'))
  await ben.get('usePromotion', use(couponOf(BEN, 'C1001')))
  await ben.get('useVjin', { ruleVo: { code: 'VG1000' }, ...settled })
  expect(await takeOff(ben, order, '提拉米苏')).toMatchObject({
    removedUsedPromotion: [{ reason: '对应的餐品已取消' }],
  })
  expect(amountOf((await ben.get('mergeOrder')).order)).toBe(4 * 3200 - 1200 - 1000)
})

test('V-gold that waits for its dishes keeps nobody from paying the bill with theirs', async () => {
  await sitDown(PAYS_LATER)
  await choose(ann, dish('凯撒沙拉', 2))
  await ann.get('saveOrder')
  await choose(ben, dish('凯撒沙拉'))
  await ben.get('useVjin', { ruleVo: { code: 'VG500' } })
  const { order } = await ann.get('useVjin', { ruleVo: { code: 'VG1000' }, ...settled })
  expect(amountOf(order)).toBe(6400 - 1000)
  const { removedUsedPromotion } = await ben.get('getShoppingCart')
  expect(removedUsedPromotion).toMatchObject([{ reason: '已被同桌的V金抵扣替换' }])
})

test('a card whose terms nobody has agreed to is on nobody else’s bill', async () => {
  await sitDown(PAYS_LATER)
  await choose(ben, dish('凤尾虾'))
  await ben.get('saveOrder')
  await ben.get('validateBuyPrimeCard', { value: '1', consentAgreement: 0, ...settled })
  expect((await ben.get('getShoppingCart', { mergeExtendOrder: 1 })).payMoney).toBe(2590 + 1800)
  expect((await ann.get('mergeOrder')).order.payMoney).toBe(3500)
})

const snack = [['照烧鸡肉比萨'], ['香辣鸡翅']] as const
test.each([
  ['the snack goes', '香辣鸡翅', [['照烧鸡肉比萨', 1, 7900]]],
  ['the pizza goes', '照烧鸡肉比萨', [['香辣鸡翅', 1, 3000]]],
])('what lay in the cart before the coupon stays there when %s', async (_case, name, left) => {
  await sitDown(PAYS_FIRST)
  await choose(ben, dish('香辣鸡翅'))
  await choose(ann, dish('照烧鸡肉比萨'))
  const [[pizza], [wings]] = snack
  const { conditionItems, items } = { conditionItems: use('', pizza).items, items: use('', wings).items }
  const { order } = await ann.get('usePromotion', {
    ...use(couponOf(ANN, 'C1007')),
    conditionItems,
    items,
  })
  expect(linesOf(order)).toEqual([
    [pizza, 1, 7900],
    [wings, 1, 900],
  ])
  // Each dish is still whose it was.
  expect(new Set(order.items.map(({ userInfo }) => userInfo?.id)).size).toBe(2)
  expect(linesOf(await takeOff(ann, order, name))).toEqual(left)
})

test('a trade-up that a coupon has paid for is one again when the coupon runs out', async () => {
  await sitDown(PAYS_FIRST)
  const tradeUp = { ...dish('盐酥鸡米花'), promotionCode: 'TU1001' }
  const before = await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉', 2), tradeUp] })
  const couponCode = couponOf(ANN, 'V1002')
  const { order } = await ann.get('usePromotion', use(couponCode, '盐酥鸡米花'))
  expect([before.payMoney, order.payMoney]).toEqual([6400 + 1600, 6400])
  backend.model.members.find(ANN)!.coupons.find(({ code }) => code === couponCode)!.validUntil = clock.now
  expect((await ann.get('calculatePromotion')).order.payMoney).toBe(before.payMoney)
})

test('whose coupon makes way for another one is told', async () => {
  await sitDown(PAYS_FIRST)
  await choose(ann, dish('凯撒沙拉', 5))
  await ann.get('usePromotion', use(couponOf(ANN, 'C1004')))
  await ben.get('usePromotion', use(couponOf(BEN, 'F1001')))
  const { removedUsedPromotion } = await ann.get('getShoppingCart')
  expect(removedUsedPromotion).toMatchObject([
    { data: { promotionName: '生日专享50元券' }, reason: '已被同桌的满59减8元券替换' },
  ])
})

test('a coupon and a card that go with a mate’s dish are told to their owner', async () => {
  await sitDown(PAYS_LATER)
  await choose(ben, dish('提拉米苏'))
  await ann.get('usePromotion', use(couponOf(ANN, 'F1003'), '提拉米苏'))
  const { order } = await ann.get('purchasePrimeCard', { value: 1 })
  await takeOff(ben, order, '提拉米苏')
  const { removedUsedPromotion = [] } = await ann.get('getShoppingCart')
  expect(removedUsedPromotion.map(({ data, reason }) => [data?.promotionName, reason])).toEqual([
    ['甜品半价券', '对应的餐品已取消'],
    ['尊享卡', '对应的餐品已取消'],
  ])
})
