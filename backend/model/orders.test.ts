/*
 * Checks how orders move through their stages, using a clock that the tests set by hand. Stages
 * are worked out from the chain's time whenever they are asked for, so moving clock.now is enough
 * and nothing has to be waited for.
 */
import { expect, test } from 'vitest'
import { minute } from '@/common/base-core/utilities/durations'
import { Chain } from './chain'
import { promiseTimeOf } from './orders'
import { seedOrderAt } from './seedOrders'

// The rider leaves 5 minutes after the start, so 2 and 6 lie on either side of pace.delivering.
// Paid at 2, both orders are done at minute 11; paid at 6, the first is done at 9 and the addition
// at 15.
test.each([
  ['while the kitchen is busy', 2, true],
  ['after the rider has left', 6, false],
])('an addition that is paid %s is brought with its order: %s minutes later', (_when, later, together) => {
  const clock = { now: Date.parse('2026-06-10T12:00:00') }
  const chain = new Chain(() => clock.now)
  const place = () => seedOrderAt(chain, '13800000001', 'delivery', 'unpaid')
  const pay = (order: ReturnType<typeof place>) =>
    chain.orders.pay(order, { payType: 'WXPAY', name: '微信支付', amount: order.bill.total })
  const first = place()
  pay(first)
  const addition = Object.assign(place(), { appendTo: first })
  // An addition that is still unpaid does not close the time for adding.
  expect(chain.orders.appendableUntil(first)).toBe(clock.now + 3 * minute)

  clock.now += later * minute
  pay(addition)
  expect(chain.orders.appendableUntil(first)).toBeUndefined()
  const isSame = (of: (order: typeof first) => unknown) => of(first) === of(addition)
  expect(isSame(promiseTimeOf)).toBe(together)
  expect(isSame((order) => chain.orders.timeline(order)?.delivering)).toBe(together)
  expect(isSame((order) => chain.orders.timeline(order)?.done)).toBe(together)
})

test('food waits at the counter until it is fetched, under a number of its own', () => {
  const clock = { now: Date.parse('2026-06-10T12:00:00') }
  const chain = new Chain(() => clock.now)
  const order = seedOrderAt(chain, '13800000001', 'takeout', 'paid')
  const table = seedOrderAt(chain, '13800000001', 'table', 'unpaid')
  const before = seedOrderAt(chain, '13800000002', 'takeout', 'paid')
  // Shortens the list of orders again. A pickup number taken from its length would now repeat the
  // one of before.
  chain.orders.withdraw(table)
  expect(seedOrderAt(chain, '13800000001', 'takeout', 'paid').pickupCode).not.toBe(before.pickupCode)
  // Still within the 60 minutes for which food is kept after its promised time.
  clock.now = promiseTimeOf(order) + 20 * minute
  expect(chain.orders.stage(order)).toBe('ready')
  order.receivedAt = clock.now
  expect(chain.orders.stage(order)).toBe('done')
})

test('whoever pays after the meal is not told that it is being made', () => {
  const clock = { now: Date.parse('2026-06-10T12:00:00') }
  const chain = new Chain(() => clock.now)
  // Paying later gives the order a day instead of 15 minutes, so it has not expired after 40.
  const order = seedOrderAt(chain, '13800000001', 'table', 'unpaid', { paysLater: true })
  clock.now += 40 * minute
  chain.orders.pay(order, { payType: 'WXPAY', name: '微信支付', amount: order.bill.total })
  expect(chain.orders.stage(order)).toBe('done')
  // The meal's own end lies before the payment, so done is lifted to the time of paying.
  expect(chain.orders.timeline(order)?.done).toBe(clock.now)
})
