/*
 * Loads what can be claimed, writes the intent and opens the menu's discount centre, in that
 * order.
 */
import { queryVGoldAndCouponList } from '@table/state/offers/claims'
import { couponActions, couponState } from '@table/state/offers/couponSlice'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { discountCenterIntent } from './discountCenterIntent'

/** Opens the menu's discount centre, on what can be claimed if there is anything. Answers whether there is. */
export async function openMenuReceiveCouponCenter(): Promise<boolean> {
  // Awaited because the count below is read from the store that this call fills.
  await queryVGoldAndCouponList()
  const hasCoupons = Number(couponState().receiveCoupon.pendingCount) > 0
  store.dispatch(couponActions.updateIsMenuCoupon(true))
  // Written before the centre is shown, since the panel reads the intent on its first render. With
  // nothing to claim, the blank values also clear an older wish.
  Object.assign(discountCenterIntent, {
    openToReceiveCouponTab: hasCoupons,
    couponType: hasCoupons ? 'getCoupon' : '',
  })
  store.dispatch(vjinActions.showDiscountCenter(true))
  return hasCoupons
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCouponOpenReceiveCouponCenter', {
  openMenuReceiveCouponCenter,
})
