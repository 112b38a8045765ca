import { miscState } from '@table/state/misc/slice'
import { filterRelativePromotions } from '@table/state/orders/lines/description'
import { couponState } from './couponSlice'

/** The store's promotions for this diner: some are for those who have a coupon of theirs. */
export const storePromotions = () =>
  filterRelativePromotions(couponState().couponList, miscState().promoData?.promotionInfo?.promotions ?? [])
