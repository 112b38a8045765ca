import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { Chain } from '../chain'
import { seedOrderAt } from '../seedOrders'
import { usesLeft } from './coupons'
import { canFetch, draw, give, PAID_BACK } from './orderGifts'

const member = '13800000003'

test.each(['unpaid', 'expired', 'cancelled'] as const)(
  'an order that is %s has nothing to claim',
  (stage) => {
    const chain = new Chain(Date.now)
    expect(canFetch(chain, seedOrderAt(chain, member, 'delivery', stage), 'G1001')).toBe(false)
  },
)

test('a gift is given once, and goes with what earned it', () => {
  const chain = new Chain(Date.now)
  const order = seedOrderAt(chain, member, 'delivery', 'done')
  const gifts = ['G1001', PAID_BACK].map((activityId) => give(chain, order, activityId))
  const uses = () => gifts.map((coupon) => usesLeft(chain, order.member, coupon))
  expect(give(chain, order, 'G1001')).toBe(gifts[0])
  expect(uses()).toEqual([1, 1])
  order.refunds.push({
    amount: order.bill.total - 1000,
    reason: '',
    at: chain.now(),
    pieces: {},
    isLast: false,
  })
  expect(uses()).toEqual([1, 0])
  chain.orders.cancel(order, '')
  expect(uses()).toEqual([0, 0])
})

test('the coupon that a paid order promises is there once the food has come, however late the member looks', () => {
  let now = Date.now()
  const chain = new Chain(() => now)
  const { token } = chain.signIn(member).session
  const order = seedOrderAt(chain, member, 'delivery', 'paid')
  const held = () => {
    chain.sessions.find(token)
    return order.member.coupons.filter(({ giftOf }) => giftOf === order.id).length
  }
  expect(held()).toBe(0)
  now += 8 * day
  expect([held(), held()]).toEqual([1, 1])
})

test('drawing again changes nothing', () => {
  const chain = new Chain(Date.now)
  const order = seedOrderAt(chain, member, 'delivery', 'done')
  const lottery = { ticket: 'ticket' }
  const held = order.member.coupons.length
  draw(chain, order, lottery)
  draw(chain, order, lottery)
  expect([lottery, order.member.coupons.length]).toMatchObject([{ outcome: 'won' }, held + 1])
})
