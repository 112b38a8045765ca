/*
 * Fetches the rules of a coupon's activity and opens the rule layer with them, the HTML tags taken
 * out of the text. If the request fails or brings no usable answer, no layer opens and the
 * caller's promise still resolves.
 */
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import type { CouponRuleLayerHandle } from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { delHtmlTag } from '@/qv/ordering-shared/commonUtils'
import type { BenefitLayerProps } from './layerProps'

export async function openOrderExclusiveCouponRule(
  { activityId, title, timePeriod, reusableCount }: BenefitCoupon,
  ruleLayer: CouponRuleLayerHandle | null,
  { apiConfig, channelId }: BenefitLayerProps,
) {
  if (!activityId) return
  try {
    // An undefined answer becomes an empty object; its code is then not 0, and the check below
    // ends the call.
    const { code, data } = (await apiConfig.queryCouponRule({ activityId, channelId })) ?? {}
    if (code !== 0 || !data) return
    ruleLayer?.openAction({
      activityName: title,
      couponDesc: delHtmlTag(data.activityDesc),
      timePeriod,
      reusableCount: reusableCount ?? '',
    })
  } catch (error) {
    console.warn('[OrderExclusiveBenefit] 查询规则说明失败', error)
  }
}
