import type { CartLine } from '../carts'
import type { Chain } from '../chain'
import type { Order } from '../orders'
import type { Coupon } from './couponCatalogue'

/** What an order has taken from the member beside the money, and when that is given back. */

/** Cancelled, never paid, or refunded whole: it has spent nothing and earned nothing. */
export const isUndone = (chain: Chain, order: Order) =>
  ['cancelled', 'expired'].includes(chain.orders.stage(order)) || order.refunds.some(({ isLast }) => isLast)

/** Its food has come. What earlier orders had brought, the members held when the chain opened. */
export const isRewarded = (chain: Chain, order: Order) =>
  chain.orders.stage(order) === 'done' &&
  Number(chain.orders.timeline(order)?.done) >= chain.openedAt &&
  !isUndone(chain, order)

/** With the dishes that it brought; one on the whole order has none. */
export interface CouponUse {
  coupon: Coupon
  lines: CartLine[]
}

export function couponUsesOf({ bill }: Pick<Order, 'bill'>): CouponUse[] {
  return bill.coupons.map((coupon, place) => {
    const { code, goods } = coupon
    const size = goods ? (goods.main?.count ?? 0) + goods.rounds.length : 0
    const start = size * bill.coupons.slice(0, place).filter((each) => each.code === code).length
    return {
      coupon,
      lines: bill.lines.filter(({ couponCode }) => couponCode === code).slice(start, start + size),
    }
  })
}

/** A product coupon comes back with all of its dishes, any other only with the whole order. */
export function spentCoupons(chain: Chain, order: Order): Coupon[] {
  if (isUndone(chain, order)) return []
  const isKept = ({ id }: CartLine) => !order.refunds.some(({ pieces }) => pieces[id])
  return couponUsesOf(order)
    .filter(({ lines }) => lines.length === 0 || lines.some(isKept))
    .map(({ coupon }) => coupon)
}
