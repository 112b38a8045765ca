import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { eventCenter } from '@/platform/events'
import { ORDER_EVENTS } from '@/qv/orderDetails/model/constants'
import { loadOrderDetail } from './loading'
import { dispatchCashierSuccess } from './paymentCheck'
import { doResetOrderDetailData, orderDetail } from './slice'

vi.mock('./loading', () => ({ loadOrderDetail: vi.fn() }))

const load = vi.mocked(loadOrderDetail)
const [unpaid, paid, failure] = [8101, 8103, undefined]

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  load.mockReset()
  doResetOrderDetailData()
  vi.useRealTimers()
})

/** The seconds at which the order is asked for; the last answer stands for all later ones. */
function answer(...keys: (number | undefined)[]) {
  const [start, asked] = [Date.now(), [] as number[]]
  load.mockImplementation(async () => keys[asked.push((Date.now() - start) / 1000) - 1] ?? keys.at(-1))
  return asked
}

test.each([
  ['known at once', [paid], [0]],
  ['known at the third question', [unpaid, unpaid, paid], [0, 3, 6]],
  ['never known', [unpaid], [0, 3, 6, 9, 12, 15, 18, 21, 24, 27, 30]],
  ['not to be asked after', [unpaid, failure], [0, 3, 30]],
])('the check of a payment that is %s comes to an end', async (_case, keys, seconds) => {
  const asked = answer(...keys)
  await dispatchCashierSuccess()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked).toEqual(seconds)
})

test('an order is shown as being paid for 30 seconds at most', async () => {
  answer(unpaid)
  await dispatchCashierSuccess()
  await vi.advanceTimersByTimeAsync(29_000)
  expect(orderDetail().payingUntil).toBeDefined()
  await vi.advanceTimersByTimeAsync(1000)
  expect(orderDetail().payingUntil).toBeUndefined()
})

test('nothing is asked once the page is left', async () => {
  const asked = answer(unpaid)
  await dispatchCashierSuccess()
  eventCenter.trigger(ORDER_EVENTS.WILL_UNMOUNT)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked).toEqual([0])
})
