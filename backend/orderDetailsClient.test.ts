import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { refundStateOf } from '@/qv/orderDetails/model/refunds/afterSales'
import {
  refundAmountOf,
  refundProductsOf,
  selectAll,
  toggleLine,
} from '@/qv/orderDetails/model/refunds/selection'
import { orderDetailTraits, stateOrderDetailTraits } from '@/qv/orderDetails/model/traits'
import { changesOf } from '@/qv/orderDetails/modify/modifyForm'
import { execWithoutToast } from '@/qv/orderDetails/service/executors'
import { closeOrderDetail, loadOrderDetail, openOrderDetail } from '@/qv/orderDetails/state/loading'
import { modifyOrder } from '@/qv/orderDetails/state/modifyOrder'
import { cancelOrder, confirmArrival, fileAppeal, fileComplaint } from '@/qv/orderDetails/state/orderActions'
import { getRiderPosition } from '@/qv/orderDetails/state/orderProgress'
import { dispatchCashierSuccess } from '@/qv/orderDetails/state/paymentCheck'
import { refund, verifyOrderPostVoid } from '@/qv/orderDetails/state/refunds'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import { NO_REASON } from './model/afterSales'
import { orderTypes } from './model/orderStatus'
import type { Order } from './model/orders'
import { type OrderSketch, seedOrderAt } from './model/seedOrders'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { DinerPhone } from './testing/diner'
import { linkIdOf } from './testing/linkIdOf'
import type { Trouble } from './trouble'

// The order page's actions against the backend, over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
const pages = vi.hoisted(() => [{}])
vi.mock('@/platform/navigation/container', async (original) => ({
  ...(await original<object>()),
  getCurrentPages: () => pages,
}))
vi.mock('@/platform/feedback')

const backend = createBackend({ now: () => Date.now() })
const chain = backend.model
connectApp(server, () => backend)

const phone = '13800000001'
const toast = vi.spyOn(oru, 'showToast')
const redirect = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined as never)
vi.spyOn(nav, 'navigateTo').mockResolvedValue(undefined as never)
const usualTraits = { ...orderDetailTraits }

beforeEach(() => {
  const { token, member } = chain.signIn(phone).session
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token, su: { userCode: member.userCode } })
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true })
  toast.mockClear()
  redirect.mockClear()
})
afterEach(() => {
  closeOrderDetail()
  stateOrderDetailTraits(usualTraits)
  vi.useRealTimers()
})

const status = () => orderDetail().orderStatus!
const later = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
const ask = (path: string, trouble: Trouble) => onTestFinished(backend.trouble.ask(path, trouble))
const moneyBack = ({ id }: Order) =>
  chain.payments.charges.filter(({ orderId }) => orderId === id).map(({ amount }) => -amount)

async function open(
  kind: Order['kind'],
  stage: Parameters<typeof seedOrderAt>[3],
  more?: Partial<OrderSketch>,
) {
  const order = seedOrderAt(chain, phone, kind, stage, more)
  await openOrderDetail({ orderId: order.id, type: orderTypes[kind], refillOrderNumbers: '{no json' })
  await vi.waitUntil(() => orderDetail().cmsData.refundSwitch)
  return order
}

test.each([
  ['delivery', 'unpaid', 8101, 'contact closeOrder walletRed'],
  ['delivery', 'paid', 8103, 'contact contactRestaurant closePreOrder modify add'],
  ['delivery', 'delivering', 8105, 'contact contactRestaurant contactDer'],
  [
    'delivery',
    'done',
    8107,
    'contactRestaurant diningEvaluate contact invoiceRed applyForAfterSales houseRed',
  ],
  ['delivery', 'expired', 8108, 'contact houseRed'],
  ['takeout', 'cooking', 9104, 'contact contactRestaurant closePreOrder modify notices'],
  ['takeout', 'ready', 9106, 'contact contactRestaurant applyForAfterSales finishPickingUp'],
  ['takeout', 'cancelled', 9109, 'contact houseRed'],
  ['table', 'cooking', 7103, 'contact contactRestaurant'],
  ['table', 'expired', 7108, 'contact'],
] as const)('a %s order that is %s has the key %i and its buttons', async (kind, stage, key, buttons) => {
  await open(kind, stage)
  expect([status().key, status().icons?.join(' ')]).toEqual([key, buttons])
})

test.each<[string, (mate: DinerPhone, dish: object) => Promise<unknown>]>([
  ['a deskmate goes on choosing', (mate, dish) => mate.get('updateShoppingCart', dish)],
  ['the customer cancels it', async () => expect(await cancelOrder()).toBe(true)],
])('%s: an unpaid order is a cart again, and its page waits for the payment', async (_case, reopen) => {
  const [own, mate] = [new DinerPhone(backend, 'annthirdId'), new DinerPhone(backend, 'benthirdId')]
  own.signIn(phone)
  const dish = { items: [{ linkId: linkIdOf('可乐'), quantity: 1, isMenuItem: true }] }
  for (const diner of [own, mate]) {
    await diner.sitDown('A03')
    await diner.get('updateShoppingCart', dish)
  }
  await own.get('saveOrder')
  await openOrderDetail({ orderId: own.orderId, type: '2' })
  expect(status().key).toBe(7102)
  await reopen(mate, dish)
  await loadOrderDetail({ silent: true })
  expect([status().isAtTable, status().isUnderWay]).toEqual([true, true])

  await mate.get('saveOrder')
  const { orders, payments } = chain
  const order = orders.find(own.orderId)!
  const purchase = payments.purchaseOf(order, order.party?.guest)
  payments.end(payments.begin(purchase, 'WXPAY', order.bill.total).paymentNum, true)
  await loadOrderDetail({ silent: true })
  expect(status().key).toBe(7103)
})

test('the lines of every seeded order add up to what it cost', async () => {
  for (const order of chain.orders.of(chain.members.find(phone)!).slice(0, 20)) {
    await openOrderDetail({ orderId: order.id, type: orderTypes[order.kind] })
    const { normalArr, feeArr, discountArr } = orderDetail().formattedItems!
    const lines = [...normalArr, ...feeArr, ...discountArr]
    expect(lines.reduce((sum, line) => sum + line.realPrice * line.quantity, 0)).toBe(order.bill.total)
  }
})

test('personal fields travel encrypted and are shown readable; the rider comes nearer', async () => {
  const order = await open('delivery', 'delivering')
  const asked = { orderId: order.id, isFinalStatus: true, encrypted: false }
  const sent = JSON.stringify(await execWithoutToast('/cashier/order/getOrderDetail', asked))
  for (const secret of [order.phone, order.address!.mainAddress, '1700000000'])
    expect(sent).not.toContain(secret)
  expect(orderDetail().address).toMatchObject({
    userPhone: order.phone,
    storeAddress: order.address!.address,
  })

  const before = orderDetail().mapData!.riderPos
  later(120)
  await getRiderPosition()
  const { riderPos, customerPos } = orderDetail().mapData!
  expect(Math.abs(riderPos.latitude - customerPos.latitude)).toBeLessThan(
    Math.abs(before.latitude - customerPos.latitude),
  )
  expect(status().riderInfo?.riderPhone).toMatch(/^170\d{8}$/)
})

test("another member's order is not shown", async () => {
  await openOrderDetail({ orderId: seedOrderAt(chain, '13800000002', 'takeout', 'done').id, type: '1' })
  expect(orderDetail().data).toBeUndefined()
  expect(status()).toMatchObject({ key: 8401, desc: '订单不存在，或不属于当前账号' })
})

test('an order on screen stays when loading fails, and goes when the login is over', async () => {
  await open('delivery', 'paid')
  ask('/getOrderDetail', { status: 504, times: 1 })
  await loadOrderDetail()
  expect(status().key).toBe(8103)
  expect(toast).toHaveBeenCalledWith('订单加载失败，请稍后重试')

  ask('/getOrderDetail', { expired: true, times: 1 })
  await loadOrderDetail()
  expect([status().key, orderDetail().address]).toEqual([1002, undefined])
})

test('the order shows without the content', async () => {
  ask('/getOthersAdConfig', { status: 500 })
  await openOrderDetail({ orderId: seedOrderAt(chain, phone, 'takeout', 'ready').id, type: '1' })
  expect(status().key).toBe(9106)
})

test('after a payment the order is "being paid" until the server knows', async () => {
  const order = await open('takeout', 'unpaid')
  await dispatchCashierSuccess()
  expect(status()).toMatchObject({ key: 6001, countDown: 30_000, noCashierOpen: true })
  chain.orders.pay(order, { payType: 'WXPAY', name: '微信支付', amount: order.bill.total })
  await vi.waitUntil(() => status().key === 9103, 8000)
}, 10_000)

test('an order that ran out of time half paid says that the money is back', async () => {
  const order = await open('takeout', 'unpaid')
  const { payments } = chain
  const before = payments.wallet(order.member).balance
  payments.end(payments.begin(payments.purchaseOf(order), 'EQVHSPAY', 1000).paymentNum, true)
  later(16 * 60)
  await loadOrderDetail()
  expect([status().key, status().desc]).toEqual([9108, expect.stringContaining('原路退回')])
  expect([moneyBack(order), payments.wallet(order.member).balance]).toEqual([[-1000, 1000], before])
})

test('cancelling gives the money back once; too late, the page shows how the order stands', async () => {
  const reason = { code: '1', text: '不想要了' }
  const order = await open('delivery', 'paid')
  ask('/order/cancel', { lost: true, times: 1 })
  expect(await cancelOrder(reason)).toBe(true)
  await cancelOrder(reason)
  expect([status().key, moneyBack(order)]).toEqual([8109, [order.bill.total]])

  const late = await open('delivery', 'paid')
  later(70)
  expect(await cancelOrder(reason)).toBe(false)
  expect([status().key, status().cancelState, moneyBack(late)]).toEqual([8104, 'cannot', []])
})

test('a part is refunded once, then the rest; the details replace only the page that asked', async () => {
  const order = await open('takeout', 'done')
  const why = { cancelReason: '餐品撒漏', cancelReasonCode: '3', refundType: '2' }
  await verifyOrderPostVoid()
  const lines = orderDetail().refundLines
  expect(await refund({ ...why, refundProducts: [{ id: lines[0].id, quantity: 9 }] })).toBe(false)

  const one = toggleLine({}, lines[2])
  const request = { ...why, refundProducts: refundProductsOf(lines, one) }
  await Promise.all([refund(request), refund(request)])
  expect(moneyBack(order)).toEqual([refundAmountOf(lines, one)])
  expect(redirect).toHaveBeenCalledOnce()
  const note = () => orderDetail().formattedItems?.normalArr[2].refundDescribe
  expect(note()).toBeNull()

  later(61)
  await loadOrderDetail()
  expect(note()).toBe('已退1份')
  await verifyOrderPostVoid()
  const rest = orderDetail().refundLines
  expect(orderDetail().wholeRefundAmount).toBe(order.bill.total - moneyBack(order)[0])
  const sending = refund({ ...why, refundProducts: refundProductsOf(rest, selectAll(rest)) })
  pages.push({})
  await sending
  expect(redirect).toHaveBeenCalledOnce()
  expect(moneyBack(order).reduce((sum, amount) => sum + amount)).toBe(order.bill.total)
}, 15_000)

test('a refused refund moves no money, and leaves the invoice and the dishes as they were', async () => {
  const order = await open('delivery', 'done')
  await verifyOrderPostVoid()
  const lines = orderDetail().refundLines
  const why = { cancelReason: NO_REASON, cancelReasonCode: '6', refundType: '2' }
  await refund({ ...why, refundProducts: refundProductsOf(lines, selectAll(lines)) })
  expect(status().icons).not.toContain('invoiceRed')
  later(61)
  await loadOrderDetail()
  const { orderItemsData, formattedItems } = orderDetail()
  expect(refundStateOf(orderItemsData!.fullRefundInfo!)).toBe('refundsNotAgreed')
  expect([moneyBack(order), formattedItems?.normalArr[0].refundDescribe]).toEqual([[], null])
  expect(status().icons).toContain('invoiceRed')
}, 15_000)

test('each failure of a change is told as what it is, and an order is changed once', async () => {
  await open('delivery', 'paid')
  const fields = { ...status().modifyData!, phone: '13900000009', houseNumber: '808室' }
  const alertAfter = async (changed: typeof fields) =>
    (await modifyOrder(changed)) || orderDetail().alert?.desc

  expect(await alertAfter({ ...fields, latitude: 39.9 })).toContain('超出餐厅配送距离')
  ask('/updateOrder', { status: 502, times: 1 })
  expect(await alertAfter(fields)).toContain('网络')
  ask('/updateOrder', { lost: true, times: 1 })
  expect(await alertAfter(fields)).toBe(true)
  await loadOrderDetail()
  expect(orderDetail().address).toMatchObject({
    userPhone: '13900000009',
    storeAddress: `${fields.streetName}808室`,
  })
  expect(status().icons).not.toContain('modify')
  expect(await alertAfter(fields)).toContain('每笔订单只能修改一次')
})

test.each([
  ['the addition is changed', true, 'paid'],
  ['their order is changed', false, 'paid'],
  ['the addition waits for its payment', false, 'unpaid'],
] as const)(
  'orders that are brought together go to one door, and each keeps its notes: %s',
  async (_when, byAddition, stage) => {
    const changes = { linkman: '', tablewareNote: '需要2份餐具' }
    const other = seedOrderAt(chain, phone, 'delivery', stage, { remark: '花生过敏' })
    other.changes = changes
    const order = await open('delivery', 'paid')
    if (byAddition) order.appendTo = other
    else other.appendTo = order
    await loadOrderDetail()
    const fields = { ...status().modifyData!, houseNumber: '909室', linkman: '李丽', phone: '13900000008' }
    expect(await modifyOrder(fields)).toBe(true)
    expect(order.address).toMatchObject({ name: '李丽', phone: '13900000008', supplementalAddress: '909室' })
    expect(other).toMatchObject({ address: order.address, phone: order.phone, remark: '花生过敏', changes })
  },
)

test('a form that was open while another phone moved the order changes what was written in it, and no more', async () => {
  const order = await open('delivery', 'paid')
  const opened = status().modifyData!
  Object.assign(order, {
    phone: '13900000008',
    address: { ...order.address, mainAddress: '人民广场', supplementalAddress: '9号' },
  })
  const written = { ...opened, remark: '少冰' }
  expect(await modifyOrder({ ...written, changed: changesOf(opened, written) })).toBe(true)
  expect(order).toMatchObject({ remark: '少冰', phone: '13900000008' })
  expect(orderDetail().address).toMatchObject({ storeAddress: '人民广场9号', userPhone: '13900000008' })
  expect(changesOf(opened, { ...opened, houseNumber: '8号' })).toContain('streetName')
})

test.each([
  ['soon', 59, true],
  ['later', 61, false],
])(
  'who picks a booked order up %s can say so at the restaurant: %s minutes before',
  async (_when, before, can) => {
    await open('takeout', 'paid', { bookingDate: chain.now() + before * 60_000 })
    expect(status().icons?.includes('notices')).toBe(can)
  },
)

const fieldsWith = (remark: string) => ({ ...status().modifyData!, remark })
/** What each form asks for, and what has come of it, both in the customer's words. */
const forms = {
  refund: {
    stage: 'done',
    path: '/order/refund',
    send: (words: string) =>
      refund({
        cancelReason: words,
        cancelReasonCode: '1',
        refundType: '2',
        refundProducts: [{ id: orderDetail().orderItemsData!.items[0].id!, quantity: 1 }],
      }),
    made: ({ refunds }: Order) => refunds.map(({ reason }) => reason),
  },
  modify: {
    stage: 'paid',
    path: '/updateOrder',
    send: (words: string) => modifyOrder(fieldsWith(words)),
    made: ({ remark, changes }: Order) => (changes ? [remark] : []),
  },
  complaint: {
    stage: 'done',
    path: '/complain',
    send: (words: string) => fileComplaint({ content: words }),
    made: ({ complaints = [] }: Order) => complaints.map(({ content }) => content),
  },
} as const

test.each(['refund', 'modify', 'complaint'] as const)(
  'of a %s only this one is proof: not another that was made, nor the same sent again',
  async (form) => {
    const { stage, path, send, made } = forms[form]
    const order = await open('delivery', stage)
    ask(path, { lost: true, times: 1 })
    ask('/getOrderDetail', { dropped: true, times: 1 })
    expect([await send('撒了'), made(order)]).toEqual([false, ['撒了']])
    ask(path, { dropped: true, times: 1 })
    expect([await send('少了'), made(order)]).toEqual([false, ['撒了']])
    expect([await send('撒了'), made(order)]).toEqual([true, ['撒了']])

    const next = await open('delivery', stage)
    ask(path, { lost: true, times: 1 })
    expect([await send('撒了'), made(next)]).toEqual([true, ['撒了']])
  },
  20_000,
)

test('the same refund, asked for again after the first has been seen, is another one', async () => {
  const order = await open('delivery', 'done', { dishes: ['西冷牛排', '西冷牛排'] })
  ask('/order/refund', { lost: true, times: 1 })
  ask('/getOrderDetail', { dropped: true, times: 1 })
  await verifyOrderPostVoid()
  expect(await forms.refund.send('撒了')).toBe(false)
  later(61)
  await loadOrderDetail()
  await verifyOrderPostVoid()
  expect([await forms.refund.send('撒了'), order.refunds.length]).toEqual([true, 2])
}, 15_000)

test('a change that was made is not called failed while the page asks after the order by itself', async () => {
  await open('delivery', 'unpaid')
  ask('/order/cancel', { lost: true, times: 1 })
  ask('/getOrderDetail', { delay: 400, times: 2 })
  setTimeout(() => loadOrderDetail({ silent: true }), 250)
  expect(await cancelOrder()).toBe(true)
})

test('a change is not taken for another that got no answer and asks for the same', async () => {
  const order = await open('takeout', 'paid')
  ask('/arriveStore', { lost: true, times: 1 })
  ask('/getOrderDetail', { dropped: true, times: 1 })
  expect(await confirmArrival()).toBe(false)
  // Without a reason it is refused.
  expect([await cancelOrder(), Boolean(order.cancelled)]).toEqual([false, false])
})

test("the progress follows a delivery's pizzas to their report", async () => {
  await open('delivery', 'cooking', { dishes: ['海陆至尊比萨', '海陆至尊比萨', '双人欢享餐'] })
  const step = () => status().stateList?.[status().currentStep!].title
  later(80)
  await loadOrderDetail()
  await vi.waitUntil(() => step() === '进炉')
  later(90)
  await loadOrderDetail()
  await vi.waitUntil(() => step() === 'AI质检')
  expect(status().pizzaAIReportList).toHaveLength(3)
})

test('an appeal that gives no reason is rejected', async () => {
  stateOrderDetailTraits({ checksAppeal: true })
  await open('table', 'done', { paysLater: true, age: 7_200_000, appealed: NO_REASON })
  expect(orderDetail().data?.appealStatus?.messageState).toBe('2')
})

test('a table order that is paid afterwards shows each pizza and can be appealed', async () => {
  stateOrderDetailTraits({ checksAppeal: true, afterSalesInLayer: false })
  await open('table', 'done', { paysLater: true })
  await vi.waitUntil(() => status().icons?.includes('appeal'))
  expect(status().icons).toContain('applyforAfterSales')
  const [pizza] = orderDetail().formattedItems!.normalArr
  expect(pizza.digitalPizzaStatusData?.itemData).toMatchObject([{ currentStep: 5, desc: '制作完成 Enjoy！' }])

  await fileAppeal('已在柜台付款')
  expect(orderDetail().data?.appealStatus?.messageState).toBe('0')
  later(121)
  await loadOrderDetail()
  expect(orderDetail().data?.appealStatus?.messageState).toBe('1')
})
