/*
 * Buys charging coupons, borrows power banks and gives them back for one new member, then compares
 * the coupons and V-gold held. The clock is moved by hand between borrowing and return, as the
 * cost depends on that time alone and on what the member holds at the return.
 */
import { expect, test } from 'vitest'
import { day, hour, minute } from '@/common/base-core/utilities/durations'
import { Chain } from './chain'
import { vGoldBalance } from './offers/vGoldBalance'
import { chargingCoupon, deviceOf } from './powerBanks'

function arrive(points: number) {
  const clock = { now: new Date('2026-06-10T12:00:00').getTime() }
  const chain = new Chain(() => clock.now)
  const member = chain.members.join('13900000001')
  member.points = points
  // The credit defaults to the right price; passing another one plays a customer who saw an old
  // price.
  const buy = (count: number, requestId: string, credit = count * chargingCoupon.credit) =>
    chain.powerBanks.buy(member, { activityId: chargingCoupon.activityId, count, credit, requestId })
  const borrow = () => chain.powerBanks.borrow(member, { cid: deviceOf(chain.stores[0]) })
  const held = () => [chain.powerBanks.couponsOf(member).length, vGoldBalance(chain, member)]
  return { clock, chain, member, buy, borrow, held }
}

test('coupons cost their V-gold once, however often the same request comes', () => {
  const { buy, held } = arrive(300)
  // toBe asks for the very same purchase object, so the repeat was answered from the first: 300 -
  // 2 * 80 = 140.
  expect(buy(2, 'first')).toBe(buy(2, 'first'))
  expect(held()).toEqual([2, 140])
  buy(1, 'second')
  expect(held()).toEqual([3, 60])
  expect(() => buy(1, 'third')).toThrow('V金不足')
  for (const count of [0, -1, 0.5, 11]) expect(() => buy(count, 'odd')).toThrow()
  // The price is compared before the balance, so this refusal comes although 60 would not pay for
  // a coupon.
  expect(() => buy(1, 'cheap', 1)).toThrow('兑换价格有变动')
  expect(held()).toEqual([3, 60])
})

// Begun hours count, at most five a day. 2.5 hours make 3, one paid by the coupon, so 200 V-gold;
// 20 hours make 5, so 500; a day and 2 hours make 5 + 2, so 700. Four minutes are free and leave
// the coupon unused.
test.each([
  ['at once', 4 * minute, 1, [1, 2000]],
  ['within the hour of a coupon', 50 * minute, 1, [0, 2000]],
  ['after more hours than there are coupons', 2.5 * hour, 1, [0, 1800]],
  ['after a night', 20 * hour, 0, [0, 1500]],
  ['after more than a day', day + 2 * hour, 0, [0, 1300]],
])('a power bank that comes back %s costs what was agreed', (_case, duration, coupons, left) => {
  const { clock, chain, member, buy, borrow, held } = arrive(2000)
  if (coupons) buy(coupons, 'coupons')
  // Makes up for the 80 that the coupon cost, so each row starts from 2000.
  member.points = 2000
  const { id } = borrow()
  expect(borrow).toThrow('还没有归还')
  clock.now += duration
  chain.powerBanks.giveBack(id)
  // The second return finds nothing still out and charges nothing.
  chain.powerBanks.giveBack(id)
  expect(held()).toEqual(left)
})

test('whoever can pay for no hour borrows nothing, and nobody owes V-gold', () => {
  const { clock, chain, member, borrow, held } = arrive(99)
  expect(borrow).toThrow('100V金')
  member.points = 150
  const { id } = borrow()
  // Three hours would cost 300, but the cost is capped at the 150 held.
  clock.now += 3 * hour
  chain.powerBanks.giveBack(id)
  expect(held()).toEqual([0, 0])
})
