import type { CartLine } from './carts'
import type { Chain } from './chain'
import { sumOf } from './dishLines'
import { takeEarningsBack } from './offers/earnings'
import type { Order, Refund } from './orders'

/** Cancelling and refunding. The restaurants here agree to everything, and the money goes back at once. */

/** How long after the request the customer reads that it is agreed, and that the money has arrived. */
export const refundPace = { agreed: 30_000, arrived: 60_000 }

export const piecesRefunded = (order: Order, line: CartLine) =>
  sumOf(order.refunds, ({ pieces }) => pieces[line.id] ?? 0)

export const piecesLeft = (order: Order, line: CartLine) => line.quantity - piecesRefunded(order, line)

export const isUnderWay = (refund: Refund, now: number) => now < refund.at + refundPace.arrived

/** One piece, less its share of what was taken off the whole order. */
export function refundPriceOf({ bill }: Order, { made }: CartLine): number {
  const forDishes = Math.max(0, bill.foodTotal - sumOf(bill.reductions, ({ amount }) => amount))
  return bill.foodTotal && Math.floor((made.unitPrice * forDishes) / bill.foodTotal)
}

/** With the last dish all that is left goes back, the fees too. */
export function refundPieces(chain: Chain, order: Order, asked: Pick<Refund, 'pieces' | 'reason' | 'at'>) {
  const { lines, total } = order.bill
  const count = (line: CartLine) => asked.pieces[line.id] ?? 0
  const isLast = lines.every((line) => count(line) >= piecesLeft(order, line))
  const due = isLast ? total : sumOf(lines, (line) => refundPriceOf(order, line) * count(line))
  if (isLast && order.paidAt !== undefined && !order.refunds.some((each) => each.isLast))
    takeEarningsBack(order)
  order.refunds.push({ ...asked, isLast, amount: chain.payments.refund(order, due) })
}

/** What was added to an order goes with it. */
export function cancelOrder(chain: Chain, order: Order, reason: string, at = chain.now()) {
  const addition = chain.orders.additionTo(order)
  if (addition) cancelOrder(chain, addition, reason, at)
  chain.orders.cancel(order, reason, at)
  if (order.payments.length === 0) return
  const pieces = Object.fromEntries(order.bill.lines.map((line) => [line.id, piecesLeft(order, line)]))
  refundPieces(chain, order, { pieces, reason, at })
}
