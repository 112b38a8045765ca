import { getCouponRulePopContent } from '@table/state/offers/coupons'
import type { CouponRuleLayerHandle } from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { delHtmlTag } from '@/qv/ordering-shared/commonUtils'
import type { ShownCoupon } from './couponCard'

/** Opens the sheet with a coupon's rules; they are fetched where the list came without them. */
export async function showCouponRule(sheet: CouponRuleLayerHandle | null, coupon: ShownCoupon) {
  const activityDesc = coupon.activityDesc || (await getCouponRulePopContent(coupon))?.activityDesc
  sheet?.openAction({
    activityName: coupon.useProductName || coupon.activityName,
    couponDesc: delHtmlTag(activityDesc),
    timePeriod: coupon.timePeriod,
    reusableCount: coupon.reuseableCount ?? 1,
  })
}
