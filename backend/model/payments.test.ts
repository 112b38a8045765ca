/*
 * Takes one seeded takeout order through begin, end and refund on a whole chain, with a clock that
 * stands still until a test moves it. Reading the balance is a step of its own here, because
 * wallet() first gives back what expired or cancelled orders still hold.
 */
import { expect, test } from 'vitest'
import { Chain } from './chain'
import type { Order } from './orders'
import { seedOrder } from './seedOrders'
import { spentOn } from './spending'

function unpaidOrder() {
  const clock = { now: new Date(2026, 5, 10, 12).getTime() }
  const chain = new Chain(() => clock.now)
  const { payments, orders } = chain
  const member = chain.members.find('13800000001')!
  const order = seedOrder(chain, member, { kind: 'takeout', dishes: ['海陆至尊比萨'], age: 0, unpaid: true })
  // The default amount is worked out at each call, so an attempt begun after a part payment asks
  // for just the rest.
  const begin = (channel: string, amount = orders.due(order)) =>
    payments.begin(payments.purchaseOf(order), channel, amount).paymentNum
  return { clock, orders, payments, order, begin, balance: () => payments.wallet(member).balance }
}

test('only the newest attempt can take money, and only once', () => {
  const { payments, begin } = unpaidOrder()
  // The second begin replaces the first under the same order id, so end no longer finds the first
  // number.
  const [first, second] = [begin('ALIPAY'), begin('WXPAY')]
  expect([first, second, second].map((each) => payments.end(each, true))).toEqual([false, true, false])
})

test('a donation earns nothing, and neither does what is refunded', () => {
  const { orders, payments, order, begin } = unpaidOrder()
  const food = order.bill.total
  orders.setDonation(order, 500)
  payments.end(begin('WXPAY'), true)
  expect(spentOn(order)).toBe(food)
  order.refunds.push({ amount: food + 500 } as Order['refunds'][number])
  expect(spentOn(order)).toBe(0)
})

test('a refund goes back the way it came, and ends at what was paid', () => {
  const { payments, order, begin, balance } = unpaidOrder()
  payments.end(begin('EQVHSPAY', 3000), true)
  payments.end(begin('WXPAY'), true)
  // WXPAY paid the total less 3000 and gets that back first, so 2000 goes to the balance. Of the
  // 3000 taken there 1000 is left, which caps the next refund.
  payments.refund(order, order.bill.total - 1000)
  expect(balance()).toBe(2000)
  expect(payments.refund(order, 5000)).toBe(1000)
  expect(balance()).toBe(3000)
})

test('money that comes after the order was cancelled goes back', () => {
  const { orders, payments, order, begin, balance } = unpaidOrder()
  const [arrive, amount] = [orders.pay.bind(orders), orders.due(order)]
  // With pay emptied, end books the charge but the order hears nothing; arrive, bound beforehand,
  // delivers the payment after the cancellation.
  orders.pay = () => {}
  payments.wallet(order.member).balance = amount
  payments.end(begin('EQVHSPAY'), true)
  orders.cancel(order, '')
  arrive(order, { payType: 'EQVHSPAY', name: '账户余额', amount })
  expect([balance(), balance(), order.paidAt]).toEqual([amount, amount, undefined])
})

test('an order that runs out takes no more money and gives its stored value back', () => {
  const { clock, payments, order, begin, balance } = unpaidOrder()
  payments.end(begin('EQVHSPAY', 3000), true)
  const rest = begin('WXPAY')
  expect(balance()).toBe(0)
  clock.now = order.expiresAt
  expect(payments.end(rest, true)).toBe(false)
  // The first read records the refund; by the second, refunds equal payments and nothing is
  // returned twice.
  expect([balance(), balance()]).toEqual([3000, 3000])
})
