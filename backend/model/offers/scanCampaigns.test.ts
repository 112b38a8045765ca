import { expect, test } from 'vitest'
import { Chain } from '../chain'
import { seedOrder } from '../seedOrders'
import { claim } from './claims'
import { heldCoupons } from './coupons'
import { issue } from './issue'
import { receive, statusOf, type Wish } from './scanCampaigns'

const noon = new Date('2026-06-10T12:00:00').getTime()

function arrive() {
  let time = noon
  const chain = new Chain(() => time)
  const member = chain.members.find('13800000002')!
  return { chain, member, at: (moment: string) => (time = new Date(moment).getTime()) }
}

test.each<[string, cid: string, wish: Wish, code: string]>([
  ['nobody knows', 'toString', {}, '4153004'],
  ['is gone', 'gone', {}, '4153021'],
  ['is for the chat group', 'group', {}, '4153062'],
  ['is for students', 'students', {}, '4153035'],
  ['wants another phrase', 'phrase', { phrase: '芝麻' }, '4153044'],
  ['belongs to a place', 'nearby', {}, '4153057'],
  ['belongs to a place far away', 'nearby', { position: { latitude: 39, longitude: 116 } }, '4153057'],
  ['belongs to other stores', 'store', { storeCode: 'SHA004' }, '4153052'],
  ['has not begun today', 'tea', {}, '4153046'],
])('a campaign that %s gives nothing', (_case, cid, wish, code) => {
  const { chain, member } = arrive()
  const held = member.coupons.length
  expect(() => receive(chain, member, cid, wish)).toThrow(expect.objectContaining({ code }))
  expect(member.coupons).toHaveLength(held)
})

test.each([
  ['weekly', '2026-06-12T20:00', '2026-06-14T23:59', '2026-06-15T00:00', 'UserWeekNum'],
  ['group', '2026-06-14T20:00', '2026-06-14T23:59', '2026-06-15T00:00', 'UserWeekNum'],
  ['students', '2026-06-12T20:00', '2026-06-30T23:59', '2026-07-01T00:00', 'UserTotalNum'],
  ['feast', '2026-06-12T20:00', '2027-06-30T23:59', undefined, 'UserTotalNum'],
])('"%s" gives again with its next week or month', (cid, taken, last, next, noStockType) => {
  const { chain, member, at } = arrive()
  member.inChatGroup = true
  chain.identities.belongsToCampus = () => true
  at(taken)
  expect(receive(chain, member, cid, {})).not.toEqual([])
  at(last)
  expect(() => receive(chain, member, cid, {})).toThrow()
  expect(statusOf(chain, member, cid, {})).toMatchObject({ received: true, noStockType })
  if (!next) return
  at(next)
  expect(receive(chain, member, cid, {})).not.toEqual([])
})

test.each([
  ['the week', 'F1003', '2026-06-12T20:00', '2026-06-14T23:59', '2026-06-15T00:00'],
  ['the month', 'F1005', '2026-06-12T20:00', '2026-06-30T23:59', '2026-07-01T00:00'],
  ['the evening', 'L3003', '2026-06-12T20:05', '2026-06-12T23:59', '2026-06-13T20:00'],
  ['no time, until it has run out', 'F1004', '2026-06-12T20:00', '2026-06-17T23:59', '2026-06-18T00:00'],
])('a reward of %s is claimed once in it, and again in the next', (_case, activityId, taken, last, next) => {
  const { chain, member, at } = arrive()
  at(taken)
  const { coupon } = claim(chain, member, activityId)
  at(last)
  expect(claim(chain, member, activityId)).toEqual({ coupon })
  expect(heldCoupons(chain, member)).toContain(coupon)
  at(next)
  expect(claim(chain, member, activityId).coupon?.code).not.toBe(coupon?.code)
})

test('what another campaign has given uses up nothing', () => {
  const { chain, member } = arrive()
  for (const activityId of ['S1001', 'F1002']) issue(member, activityId, noon, { claimedAt: noon })
  expect(receive(chain, member, 'feast', {})).toHaveLength(3)
  expect(claim(chain, member, 'F1002').coupon).toBe(member.coupons.at(-1))
})

test('what was exchanged for V-gold is exchanged again once it is spent, also beside one that was won', () => {
  const { chain, member } = arrive()
  const before = member.points
  issue(member, 'V1001', noon, { claimedAt: noon })
  const first = claim(chain, member, 'V1001').coupon!
  expect(claim(chain, member, 'V1001').coupon).toBe(first)
  expect(member.points).toBe(before - 100)

  const order = seedOrder(chain, member, { kind: 'takeout', dishes: ['海陆至尊比萨'], age: 0 })
  order.bill.coupons.push(first)
  expect(claim(chain, member, 'V1001').coupon).not.toBe(first)
  expect(member.points).toBe(before - 200)
})
