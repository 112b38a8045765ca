import { tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { globalActions, tableGlobal } from '@table/state/global/slice'
import { dinerLeft } from '@table/state/tableSlice'
import type { TableOrder } from '@table/wire/order'
import { beforeEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { changeCart, cleanShoppingCar, getShoppingCart, useBatchReduceItems } from './cart'
import { orderActions, ordersState, tableOrder } from './slice'
import { getGodCouponAndMakeUpOrderTips } from './tips'

const replies = vi.hoisted(() => ({}) as Record<string, object>)
const sent = vi.hoisted(() => vi.fn())
vi.mock('@table/request/tableRequest', () => ({
  tableRequest: async ({ url, param }: { url: string; param: object }) => {
    const key = url.split('/').at(-1) ?? ''
    sent(key, param)
    return replies[key] ?? { code: 1 }
  },
}))

const order = (fields = {}) => ({ orderId: 'o', orderSnapId: 2, items: [], userInfos: [], ...fields })
const tips = () => ordersState().collectOrderYellowTip

beforeEach(() => {
  sent.mockClear()
  for (const key of Object.keys(replies)) delete replies[key]
  store.dispatch(orderActions.startOrder(order() as unknown as TableOrder))
  store.dispatch(globalActions.updateUserInfo({ userCode: 'ann', token: 't' }))
  store.dispatch(globalActions.hideToast())
})

test.each([
  ['taken off', 0, '您已经有尊享卡了,无需再购买'],
  ['still on the order', 1, undefined],
])('a card that the diner has already is %s', async (_case, code, toast) => {
  const card = { userCode: 'ann', cardActivityId: 'c', cardTypeName: '尊享卡' }
  replies.getShoppingCart = { code: 0, data: order({ buyPrimeCards: [card], onSalePrimes: [] }) }
  replies.validateBuyPrimeCard = { code, data: { order: order({ buyPrimeCards: [] }) } }
  await getShoppingCart()
  expect(sent).toHaveBeenCalledWith('validateBuyPrimeCard', expect.objectContaining({ value: '0' }))
  const { toastFlag, toastParams } = tableGlobal()
  expect(toastFlag ? toastParams?.title : undefined).toBe(toast)
  expect(ordersState().onlyBuyPrimeState).toBe(code !== 0)
})

test('what fell off the order is told, and the prices of a reduced line are its unit prices', async () => {
  const removed = [
    { data: { promotionMarkers: ['CASH_COUPON'], promotionName: '满69减10' } },
    { data: { promotionMarkers: ['AUTO'], promotionName: '脆炸洋葱圈' } },
    { data: { promotionMarkers: ['VGOLD'], useCouponInfo: { userCode: 'ben' } } },
    { data: {} },
  ]
  replies.getShoppingCart = { code: 0, data: { ...order(), removedUsedPromotion: removed } }
  await getShoppingCart()
  expect(store.getState().menu.useNotCouponList).toMatchObject([
    { showName: '满69减10', dec: '未达使用条件' },
    { showName: '脆炸洋葱圈', dec: '未达使用条件' },
    { showName: '同桌的V金抵扣', dec: '未达使用条件' },
  ])

  replies.useBatchReduceItems = {
    code: 0,
    data: order({ items: [{ itemUnitPrice: 70, itemUnitNetPrice: 100 }] }),
  }
  await useBatchReduceItems({ items: [] })
  expect(tableOrder()?.items).toMatchObject([{ realPrice: 70, price: 100 }])

  replies.useBatchReduceItems = { code: 202012, traceId: 'trace' }
  expect(await useBatchReduceItems({ items: [] })).toBeUndefined()
  expect(tableGlobal().confirms[0]).toMatchObject({ frontCode: 202012, ptTraceId: 'trace' })
})

test.each([
  ['the order has changed', 9, '订单有变化，请确认后再试'],
  ['a deskmate is choosing, which the cart tells itself', 230002, undefined],
])('a cart cannot be cleared: %s', async (_case, code, toast) => {
  replies.cleanShoppingCar = { code, message: '' }
  expect(await cleanShoppingCar()).toMatchObject({ code })
  const { toastFlag, toastParams } = tableGlobal()
  expect(toastFlag ? toastParams?.title : undefined).toBe(toast)
})

test('in the panel a tip stays until its goal is reached or a better one comes', async () => {
  const great = { available: true, tips: '还差5元' }
  replies.getGodCouponAndMakeUpOrderTips = { code: 0, data: { greatTips: great } }
  await getGodCouponAndMakeUpOrderTips(1)
  replies.getGodCouponAndMakeUpOrderTips = { code: 0, data: { greatTips: { available: false } } }
  await getGodCouponAndMakeUpOrderTips(1)
  expect(tips().greatTips).toEqual(great)
  replies.getGodCouponAndMakeUpOrderTips = { code: 0, data: { makeUpTips: { available: true } } }
  await getGodCouponAndMakeUpOrderTips(1)
  expect(tips()).toMatchObject({ greatTips: great, makeUpTips: { available: true } })
  const reached = { greatTips: { available: false, frontStatus: 1 }, makeUpTips: { diffYuan: 0 } }
  replies.getGodCouponAndMakeUpOrderTips = { code: 0, data: reached }
  await getGodCouponAndMakeUpOrderTips(1)
  expect(tips()).toMatchObject(reached)
})

test('what the panel has brought into the order is no longer missing on the settlement page', async () => {
  const page = vi.spyOn(nav, 'curPageName', 'get').mockReturnValue(tablePages.settlement)
  store.dispatch(orderActions.updateCollectOrderYellowTip({ greatTips: { available: true } }))
  replies.getGodCouponAndMakeUpOrderTips = { code: 0, data: { greatTips: { available: false } } }
  replies.getShoppingCart = { code: 0, data: order() }
  GlobalData.needFetchTips = true
  await getShoppingCart()
  await vi.waitFor(() => expect(tips().greatTips?.available).toBe(false))
  page.mockRestore()
})

test.each([
  ['settlement', 'menu', [0]],
  ['menu', 'settlement', [1]],
  ['settlement', 'orderDetail', []],
] as const)('an answer for the page %s that finds %s there', async (asking, shown, askedAgain) => {
  const page = vi.spyOn(nav, 'curPageName', 'get')
  replies.getShoppingCart = replies.updateShoppingCart = { code: 0, data: order() }
  for (const ask of [getShoppingCart, () => changeCart([])]) {
    page.mockReturnValue(tablePages[asking])
    const asked = ask()
    sent.mockClear()
    page.mockReturnValue(tablePages[shown])
    await asked
    expect(sent.mock.calls.map(([, { mergeExtendOrder }]) => mergeExtendOrder)).toEqual(askedAgain)
  }
  page.mockRestore()
})

test('whoever signs out takes along what was theirs', () => {
  store.dispatch(orderActions.updateMenuCartLevelTip({ tip: '再点10元升级' }))
  store.dispatch(dinerLeft)
  expect([ordersState().menuCartLevelTip, tableGlobal().userInfo]).toEqual([{}, {}])
  expect(tableOrder()?.orderId).toBe('o')
})

test('whatever changes the cart, the member reads what is missing for the next level now', async () => {
  const items = [{ linkId: '1', quantity: 1, itemType: 1 }]
  const data = order({ items, orderSnapId: 3, store: { storeTypeCode: '1' } })
  replies.updateShoppingCart = { code: 0, data }
  replies.getGodCouponAndMakeUpOrderTips = { code: 0, data: { levelTip: { tip: '再点10元升级' } } }
  await changeCart([{ linkId: '1', quantity: 1, isMenuItem: true }])
  await vi.waitFor(() => expect(ordersState().menuCartLevelTip.tip).toBe('再点10元升级'))
})
