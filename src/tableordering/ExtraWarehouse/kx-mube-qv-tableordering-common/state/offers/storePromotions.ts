import { miscState } from '@table/state/misc/slice'
import { filterRelativePromotions } from '@table/state/orders/lines/description'
import { couponState } from './couponSlice'

/** The store's promotions for this diner: some are for those who have a coupon of theirs, of whichever kind. */
export function storePromotions() {
  const { couponList, bankCouponList, godCouponList } = couponState()
  const held = [...couponList, ...bankCouponList, ...godCouponList]
  return filterRelativePromotions(held, miscState().promoData?.promotionInfo?.promotions ?? [])
}
