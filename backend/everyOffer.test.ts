import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { day } from '@/common/base-core/utilities/durations'
import { urlHelper } from '@/common/base-core/utilities/urlHelper'
import { openJumpLink, openToUse } from '@/common/marketing/jumpLinks'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import { appClient } from '@/common/network/deployment'
import { hostModules } from '@/platform/host/bridge'
import { clearStorageSync } from '@/platform/storage'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { toWalletCoupon } from '@/qv/cardBag/couponList'
import { orderWithCoupon } from '@/qv/cardBag/use/goToUseCoupon'
import { CHANNEL_INDEX } from '@/qv/cardBag/use/useLink'
import { walletApi } from '@/qv/cardBag/WalletApi'
import { buildBenefitCouponUseAction } from '@/qv/common-components/business/benefit-layer/couponUseAction'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { getFishData } from '@/qv/fishing/getFishData'
import { followLink, getDrawJumpAction } from '@/qv/fishing/links'
import { MktService } from '@/qv/fishing/MktService'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { useCouponByCouponCode as askFor } from '@/qv/ordering/discount/couponService'
import { sendCouponCancel, sendCouponUse } from '@/qv/ordering/discount/couponUse'
import { applyCouponsFromParams } from '@/qv/ordering/menu/start/entryCoupons'
import { initService } from '@/qv/ordering/services/start/initService'
import { rememberShopCartProduct } from '@/qv/ordering/services/start/lastCart'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { doSubmitOrder, doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { getCouponList } from '@/qv/ordering/state/cart/offerActions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import '@/qv/ordering/state/reduxPages'
import { endVisit, GlobalData } from '@table/globalData'
import { consumePendingOrderExclusiveBenefitActivityId } from '@table/location/orderExclusiveBenefit'
import { leaveTable } from '@table/orderStep/joinTable'
import { orderStep } from '@table/orderStep/orderStep'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { getBannerCouponList } from '@table/state/offers/banners'
import { checkCoupon } from '@table/state/offers/couponEngine'
import { changeCart } from '@table/state/orders/cart'
import { saveOrder } from '@table/state/orders/placing'
import { orderId } from '@table/state/orders/slice'
import { pointsCouponApi } from '@/qv/pointsCoupon/PointsCouponApi'
import { scanCouponApi } from '@/qv/scanCouponPro/ScanCouponApi'
import { toReward } from '@/qv/signInCenter/rewards'
import { signService } from '@/qv/signInCenter/signService'
import { superFanApi } from '@/qv/superFanChannel/SuperFanApi'
import { getRouterParams } from '@/tableordering/ExtraWarehouse/TableorderingHome/getRouterParams'
import { cancelOrder } from './model/afterSales'
import { walletOf } from './model/offers/coupons'
import { issue } from './model/offers/issue'
import { seedOrderAt } from './model/seedOrders'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { linkIdOf } from './testing/linkIdOf'

// Each kind of offer from the place that gives it, by way of its 去使用, to a paid order; over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/qv/ordering/core/loading/OrderingLoading', () => ({ OrderingLoading: () => null }))
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })

const phone = '13800000001'
let backend = createBackend()
connectApp(server, () => backend)
vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ ...appClient, deviceId: 'ann' } as never)
vi.stubGlobal('navigator', { onLine: true })
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
vi.spyOn(layoutService, 'toast').mockImplementation((() => {}) as never)
vi.spyOn(DataControl, 'openTipLayer').mockResolvedValue()
vi.spyOn(addressLocation, 'getCurrentLatLon').mockResolvedValue({ latitude: 31.23518, longitude: 121.48042 })
const navigate = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue(undefined as never)

let token = ''
const chain = () => backend.model
const member = () => chain().members.find(phone)!

beforeEach(async () => {
  leaveTable()
  endVisit()
  await backend.close()
  backend = createBackend()
  member().coupons = []
  token = chain().signIn(phone).session.token
  const { userCode } = member()
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token, su: { userCode, id: userCode } })
  clearStorageSync()
})

const menu = { appJumpPath: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery' }

type Way = keyof typeof CHANNEL_INDEX

async function fromWallet(activityId: string, way: Way) {
  const tab = { token, brandId: '003', subBrandId: 'QVDI' }
  const { availableCoupons = [] } = await walletApi.queryAvailableCouponv2(tab)
  const coupon = availableCoupons.find((each) => each.activityId === activityId)!
  await orderWithCoupon(toWalletCoupon(coupon), CHANNEL_INDEX[way])
}

const give = (activityId: string) => issue(member(), activityId, chain().now())

/** What an order with this dish brings. */
async function afterOrder(dish: string) {
  const { id } = seedOrderAt(chain(), phone, 'takeout', 'paid', { dishes: [dish] })
  const offer = (await MktService.getFishingInfo(getFishData({ token }, { orderId: id }, '1'))).body!
  return { id, offer, page: fishingPageData(offer) }
}

/** The member comes by the coupon and taps 去使用. */
const places: [place: string, activityId: string, off: number, tap: () => Promise<unknown>][] = [
  [
    'exchanged for V-gold',
    'V1002',
    2500,
    async () => openToUse(menu, await pointsCouponApi.exchange('V1002', 600)),
  ],
  [
    'of a scanned code',
    'S1001',
    1500,
    async () =>
      openToUse(menu, (await scanCouponApi.receiveCoupon({ activityId: 'feast' }))?.body?.coupons[0]),
  ],
  [
    'of the fans’ day',
    'H1001',
    1600,
    async () => {
      const claim = { token, activityId: '98b56285904730985723', componentId: 'fan-welcome' }
      await openToUse(menu, (await superFanApi.fetchCoupon(claim)).body?.checkRes?.coupon)
    },
  ],
  [
    'drawn after an order',
    'P1001',
    1200,
    async () => {
      const { id, page } = await afterOrder('四重芝士比萨')
      const { body } = await MktService.handleLottery({ token, transId: id, activityId: page.activityId })
      await getDrawJumpAction(body!.prizes!)!()
    },
  ],
  [
    'on the back of a card, of which one is held already',
    'P1002',
    2200,
    async () => {
      give('P1002')
      const { id, offer } = await afterOrder('奥尔良风味鸡比萨')
      await MktService.handleCoupon({ token, transId: id, campaignCode: '', redeemCodes: [] })
      await openJumpLink(offer.data!.extLinkObj)
    },
  ],
  [
    'put ready after an order',
    'P1002',
    2200,
    async () => {
      const { offer, page } = await afterOrder('菠菜火腿比萨')
      await followLink(page.linkUrl, offer)
    },
  ],
  [
    'won in a game',
    'V1001',
    500,
    async () => {
      const slot = chain().lotteries.find('slot')!
      slot.prizes = slot.prizes.filter(({ id }) => id === 'V1001')
      await openToUse(null, (await lotteryApi.drawPrize({ activityId: 'slot', requestId: '1' })).body)
    },
  ],
  [
    'for signing in',
    'G1005',
    600,
    async () => {
      member().signIns = [{ at: chain().now() - day, number: 2 }]
      await openToUse(null, toReward((await signService.signIn(token)).rewards[0]).prize)
    },
  ],
  [
    'for free delivery',
    'C1005',
    900,
    async () => {
      give('C1005')
      await fromWallet('C1005', 'Delivery')
    },
  ],
  [
    'shown on an order’s page',
    'G1001',
    1000,
    async () => {
      give('G1001')
      const way = { channel: 'CarryOut', channelName: '到店自取' } as const
      await nav.navigateWithAction(buildBenefitCouponUseAction({ activityId: 'G1001' }, way)!)
    },
  ],
]

const kinds: [kind: string, activityId: string, off: number][] = [
  ['amount off', 'F1001', 800],
  ['free dish', 'C1003', 1600],
  ['red packet', 'R1002', 800],
  ['bank’s coupon', 'B1001', 600],
]
const ways: Way[] = ['Delivery', 'CarryOut', 'PreOrder']
const inWallet = ways.flatMap((way) =>
  kinds.map(([kind, activityId, off]): (typeof places)[number] => [
    `in the wallet, ${kind}, ${way}`,
    activityId,
    off,
    async () => {
      give(activityId)
      await fromWallet(activityId, way)
    },
  ]),
)

const link = () => urlHelper.parse((navigate.mock.lastCall![0] as { url: string }).url)
/** A fourth one would make the delivery free. */
const salads = (quantity = 4) => ({ linkId: linkIdOf('凯撒沙拉'), quantity })

async function orderAtTable() {
  await orderStep(getRouterParams({ ...link().params, p: 'sha001_A01', storecode: 'sha001' }))
  await getQueryMenuData()
  await changeCart([{ ...salads(), isMenuItem: true }])
  const coupon = await getBannerCouponList(consumePendingOrderExclusiveBenefitActivityId(GlobalData))
  expect(await checkCoupon(coupon!)).toEqual({ state: 'used' })
  await saveOrder()
  return orderId()
}

async function orderFromMenu() {
  setInitialParam(link().params)
  await initService.restart()
  await applyCouponsFromParams()
  // What waits for dishes also waits for the next visit.
  await initService.restart()
  await store.dispatch(doUpdateCart({ items: [salads(link().params.ActivityID === 'C1005' ? 3 : 4)] }))
  const cart = () => cartState().cartInfo!
  await vi.waitFor(async () => {
    // As the bill does: what has waited for dishes is used now.
    await store.dispatch(getCouponList(false, { dealPreUseCoupon: true }))
    expect(cart().usedCouponDetails).toHaveLength(1)
  })
  return (await doSubmitOrder({ cartId: cart().id, total: cart().total })).data?.orderId
}

test.each([...places, ...inWallet])(
  'a coupon %s is on the order after 去使用, and back after a cancellation',
  async (_place, activityId, off, tap) => {
    await tap()
    const held = () => walletOf(chain(), member()).filter((coupon) => coupon.activityId === activityId).length
    const before = held()
    expect(before).toBeGreaterThan(0)
    // The wallet goes on with the coupon that it was opened for.
    if (link().url.includes('cardBag')) await fromWallet(link().params.ActivityID, 'Delivery')

    const id = await (link().url.endsWith('/scan') ? orderAtTable() : orderFromMenu())
    const order = chain().orders.find(id)!
    const { payments } = chain()
    payments.end(payments.begin(payments.purchaseOf(order), 'WXPAY', order.bill.total).paymentNum, true)
    expect(order.paidAt).toBeDefined()
    expect(order.bill.coupons.map((coupon) => coupon.activityId)).toEqual([activityId])
    expect(order.bill.discounts.map(({ price }) => price)).toContain(off)
    expect(held()).toBe(before - 1)
    cancelOrder(chain(), order, '')
    expect(held()).toBe(before)
  },
)

test.each([
  ['a smaller one that was chosen meanwhile', 'F1002', 'V1001'],
  ['a smaller one that it rules out', 'C1001', 'R1002'],
])('on the settlement page a coupon that waits takes the place of %s', async (_case, awaited, chosen) => {
  const [best, other] = [give(awaited), give(chosen)]
  const used = () => cartState().cartInfo!.usedCouponDetails.map(({ couponCode }) => couponCode)
  setInitialParam({ label: 'delivery' })
  await initService.restart()
  await askFor(best.code)
  await store.dispatch(doUpdateCart({ items: [salads(3)] }))
  await askFor(other.code)
  expect(used()).toEqual([other.code])
  await store.dispatch(doUpdateCart({ items: [salads(2)], screen: SCREEN.SETTLEMENT }))
  await vi.waitFor(() => expect(used()).toEqual([best.code]))
})

test('whoever takes a coupon back is given no other one in its place', async () => {
  const [best, other] = [give('F1002'), give('V1001')]
  const used = () => cartState().cartInfo!.usedCouponDetails.map(({ couponCode }) => couponCode)
  const askAgain = () => store.dispatch(getCouponList(false, { dealPreUseCoupon: true }))
  setInitialParam({ label: 'delivery' })
  await initService.restart()
  for (const { code } of [best, other]) await askFor(code)
  await store.dispatch(doUpdateCart({ items: [salads(5)] }))
  await askAgain()
  expect(used()).toEqual([best.code])
  await sendCouponCancel({ couponCode: best.code })
  await askAgain()
  expect(used()).toEqual([])
  await askFor(other.code)
  expect(used()).toEqual([other.code])
})

test('coupons that wait are used in whichever cart has enough for them, the best first, until they are spent', async () => {
  const [best, other] = [give('F1002'), give('V1001')]
  async function open(label: string) {
    setInitialParam({ label })
    await initService.restart()
  }
  async function usedWith(quantity: number) {
    await store.dispatch(doUpdateCart({ items: [salads(quantity)] }))
    await store.dispatch(getCouponList(false, { dealPreUseCoupon: true }))
    return cartState().cartInfo!.usedCouponDetails.map(({ couponCode }) => couponCode)
  }
  await open('delivery')
  for (const { code } of [best, other]) await askFor(code)
  expect(await usedWith(2)).toEqual([other.code])
  expect(await usedWith(3)).toEqual([best.code])
  expect(await usedWith(-4)).toEqual([])
  await open('takeout')
  expect(await usedWith(5)).toEqual([best.code])
  const { id: cartId, total } = cartState().cartInfo!
  await doSubmitOrder({ cartId, total })
  await open('takeout')
  expect(await usedWith(5)).toEqual([other.code])
})

test('who leaves the menu finds the coupons in use again, also while another waits, and keeps what was bought for one', async () => {
  const [waiting, best, { code: couponCode }] = ['W1015', 'G1004', 'C1007'].map(give)
  const dishes = ['夏威夷风光比萨', '香辣鸡翅'].map((name) => ({ linkId: linkIdOf(name), quantity: 1 }))
  const used = () => cartState().cartInfo!.usedCouponDetails.map((each) => each.couponCode)
  const food = () => cartState().cartInfo!.items.filter(({ lineKind }) => lineKind === 'food')
  setInitialParam({ label: 'delivery' })
  await initService.restart()
  await askFor(waiting.code)
  await store.dispatch(doUpdateCart({ items: [salads(5)] }))
  await askFor(best.code)
  await sendCouponUse({ couponCode }, { items: dishes })
  await initService.restart()
  await rememberShopCartProduct()
  expect(used().toSorted()).toEqual([best.code, couponCode])
  await store.dispatch(doUpdateCart({ items: [{ ...dishes[1], id: food()[2].id, quantity: -1 }] }))
  expect(food().map(({ nameCN }) => nameCN)).toEqual(['凯撒沙拉', '夏威夷风光比萨'])
})
