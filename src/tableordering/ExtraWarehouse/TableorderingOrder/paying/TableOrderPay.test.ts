/*
 * Checks how the wait after a payment ends, by feeding scripted status replies to the real class
 * under fake timers. The modules that it would call for status, navigation and dialogs are mocked,
 * so the number of polls and the way out can be counted.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/**
 * Vitest lifts vi.mock above the imports, so what the factories use has to be hoisted as well.
 */
const asked = vi.hoisted(() => ({
  replies: [] as (object | undefined)[],
  status: vi.fn(),
  detail: vi.fn(),
  toast: vi.fn(),
  close: vi.fn(),
}))
vi.mock('@table/state/orders/placing', () => ({
  getOrderStatus: asked.status,
}))
vi.mock('@table/orderStep/toOrderDetail', () => ({
  toOrderDetail: asked.detail,
}))
vi.mock('@table/utils/dialogs', () => ({
  showToast: asked.toast,
  navClose: asked.close,
}))
vi.mock('@table/state/orders/slice', () => ({
  tableOrder: () => ({ items: [] }),
  ordersState: () => ({}),
}))
vi.mock('@table/state/orders/cart', () => ({}))
vi.mock('@table/state/offers/discountsSlice', () => ({}))
vi.mock('@table/globalData', () => ({
  GlobalData: {},
}))

const { TableOrderPay } = await import('./TableOrderPay')

beforeEach(() => {
  vi.useFakeTimers()
  // Also drops scripted replies that a case has left over, as the last one does with its third.
  vi.resetAllMocks()
})
afterEach(() => {
  vi.useRealTimers()
})

const open = { iosStatus: 0 }
// Polls run at 0, 5, 10, 15 and 20 seconds. A rejected one counts as open too, so the fifth ends
// the wait and the sixth reply is never asked for.
test.each([
  ['the kitchen has it', [{ iosStatus: 1 }], 1, 'detail'],
  ['the kitchen confirms late', [open, open, { posStatus: 3 }], 3, 'detail'],
  [
    'nobody knows: the order’s page says how it stands',
    [open, undefined, open, open, open, open],
    5,
    'detail',
  ],
  ['the table was cleared', [{ iosStatus: 4, posStatus: 3 }], 1, '订单已清桌，请线下处理'],
  ['the order is over', [open, { iosStatus: 5 }, open], 2, '支付失败，请重新扫码'],
])('after a payment, when %s', async (_case, replies, polls, outcome) => {
  for (const data of replies)
    asked.status.mockImplementationOnce(() =>
      data ? Promise.resolve({ code: 0, data }) : Promise.reject(new Error()),
    )
  const pay = new TableOrderPay()
  pay.waitingOrder({ orderId: 'T1' })
  await vi.advanceTimersByTimeAsync(40_000)
  expect(asked.status).toHaveBeenCalledTimes(polls)
  expect(asked.detail).toHaveBeenCalledTimes(outcome === 'detail' ? 1 : 0)
  expect(asked.close).toHaveBeenCalledTimes(outcome === 'detail' ? 0 : 1)
  if (outcome !== 'detail') expect(asked.toast).toHaveBeenCalledWith(outcome, 3000)
})

test('whoever has left is not taken anywhere', async () => {
  asked.status.mockResolvedValue({ code: 0, data: { iosStatus: 4 } })
  const pay = new TableOrderPay()
  pay.waitingOrder({ orderId: 'T1' })
  await vi.advanceTimersByTimeAsync(1000)
  // The reply has already set the close for 3 seconds; stopping after 1 has to cancel it.
  pay.stop()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(asked.close).not.toHaveBeenCalled()
})
