import { claimGroupOf } from '@table/state/offers/claims'
import type { CouponState } from '@table/state/offers/couponSlice'
import { couponPicture, getCouponExtandObj } from '@table/state/offers/couponView'
import type { BannerItem } from '@/qv/common-components/menu-list/menu-banner/bannerItem'
import { getClaimEntryViewModel, getFirstClaimActivity } from '@/qv/ordering-shared/claimActivities'

/** Of a coupon that the diner has paid for. */
const BOUGHT = '1'

/** One coupon at most leads the menu's banners: one that is paid for, else one to claim. */
export function getMenuTopCoupon({
  couponList,
  receiveCoupon,
}: Pick<CouponState, 'couponList' | 'receiveCoupon'>): BannerItem | undefined {
  const own = couponList.find(
    ({ couponFlag, promotion, used }) => String(couponFlag) === BOUGHT && (promotion?.available || used),
  )
  if (own)
    return {
      isCoupon: true,
      couponBannerType: 'prepaid',
      activityId: own.activityId,
      activityName: own.useProductName || own.activityName,
      icon: couponPicture(own) || own.icon,
      usedCount: own.usedCount,
    }
  const entry = getClaimEntryViewModel(getFirstClaimActivity(claimGroupOf(receiveCoupon)))
  if (!entry) return undefined
  const { isBundle, pendingCount, title, icon, couponViewModel } = entry
  return {
    isCoupon: true,
    couponBannerType: 'claim',
    activityId: couponViewModel.activityId,
    activityName: title,
    icon,
    isCouponPackage: isBundle,
    pendingCount,
    extendValue: getCouponExtandObj(couponViewModel),
  }
}
