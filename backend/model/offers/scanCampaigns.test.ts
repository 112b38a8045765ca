import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { Chain } from '../chain'
import { seedOrder } from '../seedOrders'
import { claim } from './claims'
import { issue } from './issue'
import { receive, statusOf, type Wish } from './scanCampaigns'

const noon = new Date('2026-06-10T12:00:00').getTime()

function arrive() {
  let time = noon
  const chain = new Chain(() => time)
  const member = chain.members.find('13800000002')!
  return { chain, member, wait: (span: number) => (time += span) }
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

test('a weekly coupon is given once a week', () => {
  const { chain, member, wait } = arrive()
  receive(chain, member, 'weekly', {})
  expect(() => receive(chain, member, 'weekly', {})).toThrow()
  expect(statusOf(chain, member, 'weekly', {})).toMatchObject({ received: true, noStockType: 'UserWeekNum' })
  wait(8 * day)
  expect(receive(chain, member, 'weekly', {})).toHaveLength(1)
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
