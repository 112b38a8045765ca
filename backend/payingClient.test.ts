/*
 * Pays seeded orders through the cashier and compares what its caller heard, what the order's page
 * shows and what the chain charged. One chain lives through the whole run, so orders and charges
 * pile up from test to test; the signed-in user, the stored properties and the answers to
 * questions are set anew before each. A test that needs a late payment calls holdBack first, pays,
 * and then lets the queued news through or drops it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { payService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { trueTime } from '@/common/base-core/utilities/clock'
import { CashierVisit } from '@/common/cashier/CashierVisit'
import { PayFlow } from '@/common/cashier/paying/PayFlow'
import { dividePayTypes } from '@/common/cashier/payTypes/records'
import { startUp } from '@/common/cashier/startUp'
import { hostModules } from '@/platform/host/bridge'
import { closeOrderDetail, openOrderDetail } from '@/qv/orderDetails/state/loading'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import { cashierParamsOf } from './api/cashierRecords'
import { orderTypes } from './model/orderStatus'
import type { Order } from './model/orders'
import { type OrderSketch, seedOrderAt } from './model/seedOrders'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'

// The cashier and the order's page against the backend, over HTTP, when the order hears of its payment late.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/platform/feedback')

/** The phone's clock may be ahead. */
let lead = 0
/**
 * Reads lead at each call, so a test can move the phone ahead after the backend was made.
 */
const backend = createBackend({ now: () => Date.now() - lead })
const chain = backend.model
connectApp(server, () => backend)

/**
 * Outlives a single cashier visit but not a test, so a second visit finds what the first one
 * wrote.
 */
const stored = new Map<string, string>()
const storage = vi.mocked(hostModules.StorageService!)
const question = vi.spyOn(oru, 'confirm')
const phone = '13800000001'

function signIn(number: string) {
  const { token, member } = chain.signIn(number).session
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token, su: { userCode: member.userCode } })
}

beforeEach(() => {
  signIn(phone)
  vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined as never)
  stored.clear()
  storage.readProperty.mockImplementation(async (key) => stored.get(key) ?? null)
  storage.persistProperty.mockImplementation(async (key, text) => void stored.set(key, text))
  // The reset also drops a one-time answer that no visit used; the default false lets a payment go
  // on.
  question.mockReset().mockResolvedValue(false)
  vi.mocked(payService!.wxPay).mockImplementation(async (order) => {
    chain.payments.end(JSON.parse(order).payId, true)
  })
})
afterEach(closeOrderDetail)

/** The orders hear of no payment until the answer is called. */
function holdBack() {
  const waiting: (() => void)[] = []
  // Taken before the spy goes in, so that the released payments reach the real method.
  const pay = chain.orders.pay.bind(chain.orders)
  const held = vi
    .spyOn(chain.orders, 'pay')
    .mockImplementation((...payment) => void waiting.push(() => pay(...payment)))
  const never = () => held.mockRestore()
  // The spy goes first, then the list is emptied as it is read, so a second call delivers nothing
  // twice.
  const arrive = () => {
    never()
    for (const each of waiting.splice(0)) each()
  }
  return Object.assign(arrive, { never })
}

const charged = ({ id }: Order) =>
  chain.payments.charges.filter(({ orderId }) => orderId === id).map(({ amount }) => amount)

async function titleOf(order: Order) {
  await openOrderDetail({ orderId: order.id, type: orderTypes[order.kind] })
  return orderDetail().orderStatus?.title
}

/** Opens the cashier, pays by WeChat unless a question keeps the customer from it, and answers what the caller heard. */
async function payAtCashier(order: Order, way = 'wxpay') {
  const heard: number[] = []
  const hear = ({ paystatus }: { paystatus: number }) => heard.push(paystatus)
  const visit = new CashierVisit({
    ...cashierParamsOf(order),
    onSuccess: hear,
    onFailed: hear,
    onCancel: hear,
  })
  const flow = new PayFlow(visit)
  await startUp(visit, flow)
  visit.set({ selectedUniqueIds: [way] })
  await flow.pay()
  // Waits up to 20 seconds for the first callback, whichever it is; the status number tells them
  // apart.
  await vi.waitUntil(() => heard.length > 0, 20_000)
  flow.leave()
  return heard[0]
}

const [paid, failed, givenUp] = [1, 0, -1]
const AWAITED = '支付结果确认中'

const sorts: [string, Order['kind'], Partial<OrderSketch>][] = [
  ['a delivery', 'delivery', {}],
  ['a carry-out', 'takeout', {}],
  ['a table that pays first', 'table', {}],
  ['a table that pays later', 'table', { paysLater: true }],
]

test.each(sorts)(
  'what was paid is not asked for again while the order does not know: %s',
  async (_sort, kind, more) => {
    const order = seedOrderAt(chain, phone, kind, 'unpaid', more)
    const { payments } = chain
    // Ends before holdBack, so this part of 100 is not held; with a total of 3000, the cashier
    // then charges the other 2900.
    payments.end(payments.begin(payments.purchaseOf(order), 'EQVHSPAY', 100).paymentNum, true)
    const arrive = holdBack()
    expect([await payAtCashier(order), await titleOf(order)]).toEqual([paid, AWAITED])
    // Yes to the question means leaving: the second visit ends as given up. The third gets the
    // default no, goes on to pay and is turned down, so the charges stay at two.
    question.mockResolvedValueOnce(true)
    expect(await payAtCashier(order)).toBe(givenUp)
    // Who insists is refused.
    expect(await payAtCashier(order)).toBe(failed)
    expect(charged(order)).toEqual([100, order.bill.total - 100])
    arrive()
    expect(await titleOf(order)).not.toBe(AWAITED)
    // One key is left in the storage, holding an empty record, after the page has shown the
    // payment's arrival.
    expect([...stored.values()]).toEqual(['{}'])
  },
)

test('the time to pay is counted by the clock of the restaurants', async () => {
  lead = 4.5 * 60_000
  const order = seedOrderAt(chain, phone, 'delivery', 'unpaid')
  const visit = new CashierVisit(cashierParamsOf(order))
  await startUp(visit, new PayFlow(visit))
  // Against the phone's raw clock, 4.5 minutes ahead, a remainder of 14.5 minutes would look like
  // 10.
  expect(visit.deadline! - trueTime()).toBeGreaterThan(14 * 60_000)
  lead = 0
})

test('the balance that was taken without a password counts as paid, too', async () => {
  const order = seedOrderAt(chain, '13800000002', 'takeout', 'unpaid')
  signIn('13800000002')
  const arrive = holdBack()
  expect([await payAtCashier(order, 'balance'), await titleOf(order)]).toEqual([paid, AWAITED])
  arrive()
})

test('money that has gone back without reaching the order can be paid again', async () => {
  const order = seedOrderAt(chain, phone, 'takeout', 'unpaid')
  const arrive = holdBack()
  await payAtCashier(order)
  const [charge] = chain.payments.charges.slice(-1)
  // A charge and its negative cancel out: 3000 and -3000 leave nothing paid for the order.
  chain.payments.charges.push({ ...charge, amount: -charge.amount })
  // Drops the first payment's news for good and removes the spy, so the second payment reaches the
  // order.
  arrive.never()
  expect([await payAtCashier(order), await titleOf(order)]).toEqual([paid, '餐厅已接单'])
})

test.each([
  ['to the company', 'ENT10001', 'cbpay'],
  ['to a community', 'c0ffee5e2d4b4a7f9b1e6c3d8a7f4e21', 'balance'],
])(
  'whoever has a meal allowance is offered the stored value that can pay the order: %s',
  async (_where, code, offered) => {
    const { companies, payments } = chain
    const employee = chain.members.find('13800000003')!
    companies.join(employee, companies.find('ENT10001')!)
    payments.wallet(employee).balance = 50_000
    const order = seedOrderAt(chain, employee.phone, 'delivery', 'unpaid')
    // The employee belongs to ENT10001 in both cases; only the order's company differs, and with
    // it the payment type offered first.
    order.company = companies.find(code)
    signIn(employee.phone)
    const visit = new CashierVisit(cashierParamsOf(order))
    await startUp(visit, new PayFlow(visit))
    expect(dividePayTypes(visit.state).main[0].code).toBe(offered)
  },
)
