import { sumOf } from '@/common/base-core/number'
import type { CartLine } from './carts'
import type { Chain } from './chain'
import type { Coupon } from './offers/couponCatalogue'
import { takeEarningsBack } from './offers/earnings'
import { isUndone, spentCoupons } from './offers/givingBack'
import type { Order, Refund } from './orders'
import { channels } from './payments'
import { isSpiceLevel } from './saleRules'

/** Cancelling and refunding. The restaurants here decide at once, and the money goes back at once. */

/** They agree to every refund and appeal but those that give this reason and say no more. */
export const NO_REASON = '其他原因'

/** How long after the request the customer reads that it is agreed, and that the money has arrived. */
export const refundPace = { agreed: 30_000, arrived: 60_000 }

const piecesRefunded = (order: Order, line: CartLine) =>
  sumOf(order.refunds, ({ pieces }) => pieces[line.id] ?? 0)

export const piecesLeft = (order: Order, line: CartLine) => line.quantity - piecesRefunded(order, line)

export const amountLeft = ({ bill, refunds }: Order) => bill.total - sumOf(refunds, ({ amount }) => amount)

/** Agreed or not, the oldest first. */
export const refundsAsked = (order: Order): Refund[] =>
  [...order.refunds, ...(order.refusedRefunds ?? [])].sort((one, other) => one.at - other.at)

export const isRefused = (order: Order, refund: Refund) => Boolean(order.refusedRefunds?.includes(refund))

export const isUnderWay = (refund: Refund, now: number) => now < refund.at + refundPace.arrived

/** One piece, less its share of what was taken off the whole order. */
export function refundPriceOf({ bill }: Order, { made }: CartLine): number {
  const forDishes = Math.max(0, bill.foodTotal - sumOf(bill.reductions, ({ amount }) => amount))
  return bill.foodTotal && Math.floor((made.unitPrice * forDishes) / bill.foodTotal)
}

/** With the last dish all that is left goes back, the fees too. */
export function refundPieces(chain: Chain, order: Order, asked: Pick<Refund, 'pieces' | 'reason' | 'at'>) {
  const { lines } = order.bill
  const count = (line: CartLine) => asked.pieces[line.id] ?? 0
  const isLast = lines.every(
    (line) => isSpiceLevel(line.made.product) || count(line) >= piecesLeft(order, line),
  )
  const due = isLast ? amountLeft(order) : sumOf(lines, (line) => refundPriceOf(order, line) * count(line))
  if (asked.reason === NO_REASON && !order.cancelled) {
    order.refusedRefunds = [...(order.refusedRefunds ?? []), { ...asked, isLast, amount: due }]
    return
  }
  if (isLast && order.paidAt !== undefined && !order.refunds.some((each) => each.isLast))
    takeEarningsBack(order)

  const { charges } = chain.payments
  const booked = charges.length
  // One that has ended meanwhile, or was taken back, is of no use to anybody.
  const isUsable = (coupon: Coupon) => coupon.validUntil > chain.now() && !coupon.isRecalled?.()
  const lasting = (coupons: Coupon[]) => coupons.filter(isUsable).length
  const spent = lasting(order.cancelled ? order.bill.coupons : spentCoupons(chain, order))
  const refund: Refund = { ...asked, isLast, amount: chain.payments.refund(order, due) }
  order.refunds.push(refund)
  refund.channels = charges.slice(booked).map(({ channel }) => channels[channel]?.name ?? channel)
  refund.returnsCoupons = lasting(spentCoupons(chain, order)) < spent
}

/** What was added to an order goes with it, paid or not. */
export function cancelOrder(chain: Chain, order: Order, reason: string, at = chain.now()) {
  for (const each of chain.orders.all())
    if (each.appendTo === order && !isUndone(chain, each)) cancelOrder(chain, each, reason, at)
  chain.orders.cancel(order, reason, at)
  if (order.payments.length === 0) return
  const pieces = Object.fromEntries(order.bill.lines.map((line) => [line.id, piecesLeft(order, line)]))
  refundPieces(chain, order, { pieces, reason, at })
}
