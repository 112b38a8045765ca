import { expect, test } from 'vitest'
import { DRAW_CODE } from '@/common/marketing/lottery/wire'
import { createBackend } from '../../../server'
import { seedOrderAt } from '../../seedOrders'
import { vGoldBalance } from '../vGoldBalance'

const coupon = { id: 'p1', name: '满减券', image: '', prizeSmallImage: '', activityId: 'C1001', weight: 1 }

function setUp(more: object = {}) {
  const { model: chain } = createBackend({ now: () => Date.UTC(2026, 5, 1, 4) })
  const member = chain.members.find('13800000001')!
  chain.lotteries.add({ id: 'L1', prizes: [coupon], ...more })
  const draw = (wish = {}) => chain.lotteries.draw(member, 'L1', wish)
  return { chain, member, draw }
}

test('what is drawn lies in the wallet, and the same tap asked again draws nothing more', () => {
  const { member, draw, chain } = setUp({ chances: 2, cost: 100 })
  const [coupons, gold] = [member.coupons.length, vGoldBalance(chain, member)]
  const prize = draw({ requestId: 'tap' })
  expect(draw({ requestId: 'tap' })).toEqual(prize)
  expect(member.coupons).toHaveLength(coupons + 1)
  expect(member.coupons.at(-1)?.code).toBe(prize.couponCode)
  expect(vGoldBalance(chain, member)).toBe(gold - 100)
  expect(prize.canDrawCount).toBe(1)

  // Since then a share has brought another one.
  chain.lotteries.find('L1')!.chancesForShare = 1
  expect(chain.lotteries.share(member, 'L1', 'sent')).toBe(1)
  expect(chain.lotteries.share(member, 'L1', 'sent')).toBe(1)
  expect(chain.lotteries.share(member, 'L1', 'again')).toBe(0)
  expect(draw({ requestId: 'tap' }).canDrawCount).toBe(2)
})

test.each<[string, object, string, object?]>([
  ['no chance is left', { chances: 0 }, DRAW_CODE.NO_CHANCE],
  ['it has not begun', { startAt: Date.UTC(2027, 0) }, DRAW_CODE.NOT_BEGUN],
  ['it is over', { endAt: Date.UTC(2026, 0) }, DRAW_CODE.OVER],
  ['the prizes are gone', { prizes: [{ ...coupon, stock: 0 }] }, DRAW_CODE.PRIZES_GONE],
  ['the V-gold does not suffice', { cost: 1e9 }, DRAW_CODE.TOLD],
  ['it costs more than the member was told', { cost: 200 }, DRAW_CODE.COST_CHANGED, { cost: 100 }],
  ['it needs a paid order', { forOrders: true }, DRAW_CODE.TOLD, { orderId: 'unknown' }],
])('nothing is drawn when %s', (_case, lottery, code, wish = {}) => {
  const { member, draw } = setUp(lottery)
  const before = member.coupons.length
  expect(() => draw(wish)).toThrow(expect.objectContaining({ code }))
  expect(member.coupons).toHaveLength(before)
})

test('who names no order draws with those that were paid lately, each once', () => {
  const { chain, member, draw } = setUp({ forOrders: true })
  const left = () => chain.lotteries.chancesOf(member, chain.lotteries.find('L1')!)
  const before = left()
  const paid = () => seedOrderAt(chain, member.phone, 'delivery', 'paid')
  const [one, other] = [paid(), paid()]
  expect(left()).toBe(before + 2)
  expect(draw({ requestId: 'tap' }).canDrawCount).toBe(before + 1)
  expect(draw({ requestId: 'tap' }).canDrawCount).toBe(before + 1)
  const drawn = [one, other].filter(({ id }) => chain.lotteries.hasDrawn('L1', id))
  expect(drawn).toHaveLength(1)

  const rest = one === drawn[0] ? other : one
  const stranger = chain.members.find('13800000002')!
  expect(() => chain.lotteries.draw(stranger, 'L1', { orderId: rest.id })).toThrow('这是别人的订单')
  rest.cancelled = { at: chain.now() } as never
  expect(left()).toBe(before)
  expect(() => draw({ orderId: rest.id })).toThrow('订单已取消或退款')
})

test('a saved poster brings draws when a friend opens its code', () => {
  const { chain, member } = setUp({ chances: 0, chancesForShare: 1 })
  const chances = () => chain.lotteries.chancesOf(member, chain.lotteries.find('L1')!)
  expect(chain.lotteries.awaitFriend(member, 'L1')).toBe(true)
  expect(chances()).toBe(0)
  chain.lotteries.friendCame('L1')
  expect(chances()).toBe(1)
  expect(chain.lotteries.awaitFriend(member, 'L1')).toBe(false)
})

test('a share that was sent brings draws, once a day', () => {
  const { chain, member, draw } = setUp({ chances: 0, chancesForShare: 1 })
  expect([chain.lotteries.share(member, 'L1'), chain.lotteries.share(member, 'L1')]).toEqual([1, 0])
  draw()
  expect(draw).toThrow()
})
