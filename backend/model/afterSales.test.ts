import { expect, test } from 'vitest'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { cancelOrder, NO_REASON, refundPieces } from './afterSales'
import { type CartLine, changedCart, emptyCart } from './carts'
import { Chain } from './chain'
import { withCoupon } from './offers/cartCoupons'
import type { Coupon } from './offers/couponCatalogue'
import { usesLeft, walletOf } from './offers/coupons'
import { vGoldBalance, vGoldOf } from './offers/vGoldBalance'
import { priceCart } from './pricing'
import { dishNamed } from './products'
import { seedOrderAt } from './seedOrders'

const phone = '13800000001'
const dish = (name: string, quantity = 1) => ({ linkId: dishNamed(name), quantity })

/** A delivery with a red packet, a product coupon and V-gold, of which balance and gift card have paid a part. */
function spendingEverything() {
  const clock = { now: new Date('2026-06-10T12:00:00').getTime() }
  const chain = new Chain(() => clock.now)
  const { payments } = chain
  const [store] = chain.stores
  const member = chain.members.find(phone)!
  const coupon = (id: string) => member.coupons.find(({ activityId }) => activityId === id)!
  const holdings = () => ({
    ...payments.wallet(member),
    vGold: vGoldBalance(chain, member),
    coupons: walletOf(chain, member)
      .filter((coupon) => usesLeft(chain, member, coupon) > 0)
      .map(({ activityId }) => activityId),
  })
  const before = holdings()

  const empty = emptyCart(chain, { store, saleMode: SALE_MODE.DELIVERY, bookingDate: 0, packType: '1' })
  let cart = changedCart(chain, empty, [dish('凯撒沙拉', 3)])
  cart = withCoupon({ chain, member, cart }, coupon('R1002'))
  cart = withCoupon({ chain, member, cart }, coupon('C1007'), [dish('照烧鸡肉比萨'), dish('香辣鸡翅')])
  cart = { ...cart, vGoldCode: 'VG500' }
  const order = chain.orders.place(cart, priceCart(chain, cart, member), member)
  const pay = (channel: string, amount = chain.orders.due(order)) =>
    payments.end(payments.begin(payments.purchaseOf(order), channel, amount).paymentNum, true)
  pay('EQVHSPAY', 3000)
  pay('EGIFTPAY', 2000)

  function refund(lines: CartLine[], reason = '餐品撒漏') {
    const pieces = Object.fromEntries(lines.map(({ id, quantity }) => [id, quantity]))
    refundPieces(chain, order, { pieces, reason, at: clock.now })
  }
  return { clock, chain, order, before, holdings, pay, refund, lines: order.bill.lines }
}

type Scene = ReturnType<typeof spendingEverything>

test.each<[string, boolean, (scene: Scene) => void]>([
  ['lapses unpaid', false, ({ clock, order }) => Object.assign(clock, { now: order.expiresAt })],
  ['is cancelled unpaid', false, ({ chain, order }) => cancelOrder(chain, order, '')],
  ['is cancelled paid', true, ({ chain, order }) => cancelOrder(chain, order, NO_REASON)],
  ['is refunded whole', true, ({ refund, lines }) => refund(lines)],
  ['is refunded dish by dish', true, ({ refund, lines }) => lines.map((line) => refund([line]))],
])('money, coupons and V-gold come back when an order %s', (_end, isPaid, end) => {
  const scene = spendingEverything()
  const { chain, before, holdings } = scene
  if (isPaid) scene.pay('WXPAY')
  expect(holdings()).toMatchObject({ balance: 0, giftCard: 8000, vGold: before.vGold - 500 })
  expect(before.coupons.filter((id) => !holdings().coupons.includes(id))).toEqual(['C1007', 'R1002'])
  end(scene)
  expect(holdings()).toEqual(before)
  expect(chain.payments.charges.reduce((sum, { amount }) => sum + amount, 0)).toBe(0)
})

test('a product coupon comes back with the last of its dishes, and a red packet not with a part', () => {
  const { order, before, holdings, pay, refund, lines } = spendingEverything()
  const spent = () => before.coupons.filter((id) => !holdings().coupons.includes(id))
  const [, pizza, wings] = lines
  pay('WXPAY')
  refund([pizza])
  expect(spent()).toEqual(['C1007', 'R1002'])
  refund([wings])
  expect(spent()).toEqual(['R1002'])
  expect(order.refunds).toMatchObject([
    { channels: ['微信支付'], returnsCoupons: false },
    { channels: ['微信支付'], returnsCoupons: true },
  ])
})

test.each<[string, Partial<Coupon>]>([
  ['has ended', { validUntil: 0 }],
  ['was taken back', { isRecalled: () => true }],
])('a coupon that %s meanwhile is not said to be back', (_case, change) => {
  const { order, pay, refund, lines } = spendingEverything()
  pay('WXPAY')
  for (const coupon of order.bill.coupons) Object.assign(coupon, change)
  refund(lines)
  expect(order.refunds).toMatchObject([{ isLast: true, returnsCoupons: false }])
})

test('an order brings its V-gold when the food is there, and takes it back with a whole refund', () => {
  const { clock, chain, order, holdings, pay, refund, lines } = spendingEverything()
  pay('WXPAY')
  const before = holdings().vGold
  clock.now = chain.orders.timeline(order)!.done
  expect(vGoldOf(order)).toBeGreaterThan(0)
  expect(holdings().vGold).toBe(before + vGoldOf(order))
  refund(lines)
  expect(holdings().vGold).toBe(before + 500)
})

test('an addition that is not paid yet goes with its order', () => {
  const chain = new Chain(Date.now)
  const order = seedOrderAt(chain, phone, 'delivery', 'paid')
  const addition = Object.assign(seedOrderAt(chain, phone, 'delivery', 'unpaid'), { appendTo: order })
  cancelOrder(chain, order, '')
  expect(chain.orders.stage(addition)).toBe('cancelled')
})
