import { isOnPage, pageFlag } from '@table/config/pages'
import { paysFirst } from '@table/state/orders/paysFirst'
import { tableOrder } from '@table/state/orders/slice'

/**
 * Where one pays later, a coupon is for the dishes that were served: on the bill, and on the confirm page once nothing is
 * left to place.
 */
export function isForServed(): boolean {
  const order = tableOrder()
  if (!order || paysFirst(order)) return false
  return (
    isOnPage('settlement') ||
    (isOnPage('confirmOrder') && order.items.every(({ isPlacedItem }) => isPlacedItem))
  )
}

/** 1 has the server measure and use coupons on the bill. */
export const couponPage = (): 0 | 1 => (isForServed() ? 1 : pageFlag())
