import { tableOrder } from '@table/state/orders/slice'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { TableOrder, TableOrderItem, UsedPromotion } from '@table/wire/order'

const COUPON_CATEGORY = '3'

const isPlainCoupon = ({ discountCategory, promotionMarkers = [] }: UsedPromotion) =>
  discountCategory === COUPON_CATEGORY &&
  promotionMarkers.includes(PROMOTION_MARKER.COUPON) &&
  !promotionMarkers.includes(PROMOTION_MARKER.PRIME)

/** Set when the dish was bought with a coupon that only the app gives. */
export function getLineAppCoupon(
  { discountGuid, discountRelFlag }: Partial<TableOrderItem>,
  promotions: UsedPromotion[] = [],
) {
  if (!discountGuid || discountRelFlag === 0) return
  const own = promotions.find((each) => each.discountGuid === discountGuid && !isPlainCoupon(each))
  return own?.useCouponInfo?.extend?.appCoupon
}

const events = {
  1: { first: 'shoppingbox_plus_click', more: 'shoppingbox_adddishplus_click' },
  [-1]: { first: 'shoppingbox_reduce_click', more: 'shoppingbox_adddishreduce_click' },
}

/** Reports a plus or a minus in the cart; those after the kitchen has begun have names of their own. */
export function doTdsdk(linkId?: string, step?: number, order: Partial<TableOrder> | null = tableOrder()) {
  const names = events[step as keyof typeof events]
  if (!linkId || !names) return
  const hasPlaced = order?.items?.some(({ isPlacedItem }) => isPlacedItem === 1)
  Tdsdk.onEvent(hasPlaced ? names.more : names.first, '', { productsid: String(linkId) })
}
