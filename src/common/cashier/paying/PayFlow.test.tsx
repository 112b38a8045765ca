import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { payService, uiService } from '@/common/base-core/hostServices'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { CashierVisit } from '@/common/cashier/CashierVisit'
import { givenParams, setParams } from '@/common/cashier/open'
import type { CashierParams } from '@/common/cashier/params'
import type { CashierState } from '@/common/cashier/state'
import { cashierState } from '@/common/cashier/testing/cashierState'
import { deviceEvents } from '@/platform/host/bridge'
import { announce } from './outcome'
import { PayFlow } from './PayFlow'

const aliPay = vi.mocked(payService!.aliPay)
const toast = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
const notice = vi.spyOn(oru, 'showToast').mockResolvedValue(undefined)

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  env.init(null, { brand: 'qv', envName: 'uat' })
})
afterEach(() => void vi.useRealTimers())

function cashier(facts: Partial<CashierState> = {}, given: Partial<CashierParams> = {}) {
  const state = cashierState({ selectedUniqueIds: ['alipay'], ...facts }, { mobile: '13800000001' })
  const heard: number[] = []
  const hear: CashierParams['onSuccess'] = ({ paystatus }) => heard.push(paystatus)
  const params = { orderInfo: state.orderInfo, onSuccess: hear, onFailed: hear, onCancel: hear, ...given }
  setParams(params)
  const visit = new CashierVisit(params)
  visit.set(state)
  return {
    heard,
    visit,
    flow: new PayFlow(visit),
    request: vi.spyOn(visit.service, 'unifiedOrderPay').mockResolvedValue({ paymentContent: '{}' }),
    order: vi.spyOn(visit.service, 'getOrderDetail').mockResolvedValue({ status: 100 }),
  }
}

test.each([
  ['6001', 100, [0], [0]],
  ['4000', 100, [], []],
  ['8000', 100, [], [0]],
  ['8000', 101, [1], [1]],
  ['6002', 101, [1], [1]],
])(
  'Alipay answers %s and the order %i: the caller hears %j at once, %j in the end',
  async (resultStatus, status, atOnce, inTheEnd) => {
    const { flow, order, heard } = cashier()
    aliPay.mockResolvedValue({ resultStatus, memo: '' })
    order.mockResolvedValue({ status })
    flow.pay()
    await vi.advanceTimersByTimeAsync(0)
    expect(heard).toEqual(atOnce)
    await vi.runAllTimersAsync()
    expect(heard).toEqual(inTheEnd)
    if (status === 101) expect(notice).not.toHaveBeenCalled()
  },
)

test("a return link that claims a payment is not believed against the order's status", async () => {
  const { flow, heard } = cashier({
    selectedUniqueIds: ['dceppay'],
    payments: [{ channel: 'DCEPPAY', productCode: '' }],
  })
  vi.mocked(uiService!.canOpenURL).mockResolvedValue(true)
  flow.pay()
  await vi.advanceTimersByTimeAsync(0)
  const link = 'qvapplinkurl://cashier?orderNo=2&procSts=0000'
  deviceEvents.emit('url', { url: link })
  deviceEvents.emit('onNavigate', {
    index: 'cashierIndex',
    props: { paytype: 'dceppay', qvapplinkurlParams: link },
  })
  await vi.runAllTimersAsync()
  expect(heard).toEqual([0])
})

/** The order hears of its payment this much later than now. */
function payLater(order: ReturnType<typeof cashier>['order'], delay: number) {
  setTimeout(() => order.mockResolvedValue({ status: 101 }), delay)
}

test.each([
  ['wxpay', 'WXPAY'],
  ['dceppay', 'DCEPPAY'],
])(
  'a payment by %s of which nothing is heard reaches the order 3 seconds after the customer',
  async (code, channel) => {
    const { flow, order, heard } = cashier({
      selectedUniqueIds: [code],
      payments: [{ channel, productCode: '' }],
    })
    vi.mocked(uiService!.canOpenURL).mockResolvedValue(true)
    vi.mocked(payService!.wxPay).mockReturnValue(new Promise(() => {}))
    order.mockResolvedValue({ status: 100 })
    flow.pay()
    await vi.advanceTimersByTimeAsync(0)
    deviceEvents.emit('containerShown')
    payLater(order, 3000)
    await vi.runAllTimersAsync()
    expect(heard).toEqual([1])
  },
)

test('whoever looks back at the app, and then pays in the channel after all, is not asked to pay again', async () => {
  const { flow, order, request, heard } = cashier()
  aliPay.mockReturnValue(new Promise(() => {}))
  flow.pay()
  await vi.advanceTimersByTimeAsync(0)
  deviceEvents.emit('containerShown')
  await vi.runAllTimersAsync()
  expect(notice).toHaveBeenCalledWith('尚未收到支付结果，如未付款请重新支付')

  payLater(order, 3000)
  flow.returned()
  flow.pay()
  await vi.runAllTimersAsync()
  expect(heard).toEqual([1])
  expect(request).toHaveBeenCalledOnce()
})

test("when the phone takes the order's time to be up, only the order can say so", async () => {
  const { flow, visit, order, heard } = cashier()
  visit.params.orderInfo.orderExpireTime = Date.now()
  order.mockRejectedValueOnce({})
  await flow.look()
  await flow.look()
  expect(visit.state.payFinished).toBe(false)
  order.mockResolvedValue({ status: 500 })
  await flow.look()
  expect(notice).toHaveBeenCalledWith('支付超时，请重新下单')
  await vi.runAllTimersAsync()
  expect(heard).toEqual([0])
})

test("a table's pay request without any answer is no refusal", async () => {
  const orderInfo = { ...cashierState().orderInfo, businessApp: 'QVDI' }
  const { flow, request, order, heard } = cashier({ orderInfo }, { orderInfo })
  order.mockResolvedValue({ order: { postFlag: 1, status: { iosStatus: 98 } } })
  request.mockRejectedValue({ code: -100 })
  flow.pay()
  await vi.runAllTimersAsync()
  expect(heard).toEqual([])
})

test('each of two open cashiers tells its own caller', () => {
  const heard: string[] = []
  const open = (name: string) => {
    setParams({ orderInfo: cashierState().orderInfo, onSuccess: () => heard.push(name) })
    return givenParams()!
  }
  const below = open('below')
  open('above')
  announce(below, 'paid', { comboPayFlag: 0 })()
  expect(heard).toEqual(['below'])
})

test('giving up while the channel is silent reports the payment that went through', async () => {
  const { flow, order, heard } = cashier()
  aliPay.mockReturnValue(new Promise(() => {}))
  flow.pay()
  await vi.advanceTimersByTimeAsync(0)
  order.mockResolvedValue({ status: 101 })
  await flow.giveUp()
  expect(heard).toEqual([1])
})

test.each([
  ['unpaid', 98, [], [0]],
  ['paid', 1, [1], []],
])(
  "back from a table's running payment, %s, asks nothing and tells no failure",
  async (_case, iosStatus, callerHears, pageHears) => {
    const redirectTo = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined)
    const orderInfo = { ...cashierState().orderInfo, businessApp: 'QVDI' }
    const { flow, visit, order, heard } = cashier({ orderInfo }, { orderInfo })
    aliPay.mockReturnValue(new Promise(() => {}))
    order.mockResolvedValue({ order: { postFlag: 1, status: { iosStatus } } })
    flow.pay()
    await vi.advanceTimersByTimeAsync(0)
    await Promise.all([flow.back(), flow.back()])
    expect(visit.state.popup).toBeUndefined()
    expect(heard).toEqual(callerHears)
    expect(redirectTo.mock.calls.map(([, params]) => params)).toMatchObject(
      pageHears.map((paystatus) => ({ paystatus, type: '2' })),
    )
  },
)

test.each([
  ['an error that another try may mend', '600101', undefined, [], [], 1],
  ['an order error', '4000102', undefined, [], [0], 1],
  ['an order error that the caller explains', '4000102', '4000101,,4000102', [0], [0], 0],
])(
  'the pay request is refused with %s',
  async (_case, code, disabledErrorCodes, atOnce, inTheEnd, toasts) => {
    const { flow, request, heard } = cashier({}, { disabledErrorCodes })
    request.mockRejectedValue({ code, desc: '不行' })
    await flow.pay()
    expect(heard).toEqual(atOnce)
    await vi.runAllTimersAsync()
    expect(heard).toEqual(inTheEnd)
    expect(toast).toHaveBeenCalledTimes(toasts)
  },
)

test('an order that is cancelled or paid on another phone ends the visit', async () => {
  for (const [status, paystatus] of [
    [500, 0],
    [101, 1],
  ]) {
    const { flow, order, heard } = cashier()
    await flow.look()
    await vi.runAllTimersAsync()
    expect(heard).toEqual([])
    order.mockResolvedValue({ status })
    await flow.look()
    await vi.runAllTimersAsync()
    expect(heard).toEqual([paystatus])
  }
})

test('a balance that was spent elsewhere is no longer offered', async () => {
  const { flow, visit, request, heard } = cashier({
    balances: { balance: 5000 },
    selectedUniqueIds: ['balance'],
  })
  vi.spyOn(visit.service, 'getBalance').mockResolvedValue({ balance: 2000, oruBalance: 0 })
  request.mockRejectedValue({ code: '600102', desc: '余额不足' })
  await flow.pay()
  expect(heard).toEqual([])
  expect(visit.state.selectedUniqueIds).toEqual(['balance', 'alipay'])
})

test('a combination sends both lines twice, and the order detail opens when the caller has no callback', async () => {
  const redirectTo = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined)
  const { flow, request, order } = cashier(
    { balances: { balance: 2000 }, selectedUniqueIds: ['balance', 'alipay'] },
    { onSuccess: undefined, opener: 'settlement' },
  )
  order.mockResolvedValue({
    status: 99,
    items: [{ promotionType: 6, itemDesc: 'EQVHSPAY', systemId: '7', realPrice: 2000 }],
  })
  aliPay.mockResolvedValue({ resultStatus: '9000', memo: '' })
  flow.pay()
  await vi.advanceTimersByTimeAsync(0)
  deviceEvents.emit('onDidAppear')
  await vi.runAllTimersAsync()

  const payDetail = [
    { channel: 'EQVHSPAY', payAmount: 2000, payNo: 1 },
    { channel: 'ALIPAY', payAmount: 3000, payNo: 99 },
  ]
  const sent = request.mock.calls.map(([each]) => each)
  expect(sent).toMatchObject([1, 99].map((payNo) => ({ payNo, orderInfo: { orderAmount: 5000, payDetail } })))
  expect(JSON.stringify(sent)).not.toContain('13800000001')
  const detail = { orderId: '1', storeCode: 'SHA001', type: '0', opener: 'settlement', paystatus: 1 }
  expect(redirectTo).toHaveBeenCalledExactlyOnceWith('qvOrderDetailDetail', detail)
})
