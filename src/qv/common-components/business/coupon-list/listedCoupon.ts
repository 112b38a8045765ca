import { unpacked } from '@/common/network/unpacked'
import {
  COUNTER_BOX,
  type CouponItemProps,
} from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { VIP_LEVEL_NAME } from '@/qv/common-components/common/commonComponentsConstants'
import { delHtmlTag } from '@/qv/ordering-shared/commonUtils'

type AsOnTheCard =
  | 'activityName'
  | 'icon'
  | 'timePeriod'
  | 'validStartTime'
  | 'validEndTime'
  | 'useLimitDesc'
  | 'unUseReason'
  | 'availableCount'
  | 'usedCount'
  | 'buttonType'
  | 'disable'
  | 'exchange_statu_name'
  | 'displayGroupType'
  | 'gold'
  | 'issueTime'
  | 'moreCouponConflict'
  | 'isMutex'

/** A coupon as a list reads it. */
export interface ListedCoupon extends Omit<Pick<CouponItemProps, AsOnTheCard>, 'unUseReason'> {
  activityId?: string
  couponCode?: string
  activityDesc?: string
  unUseReason?: string | string[]
  /** How often it can be used; -1 is without limit. */
  reusableCount?: number | string
  isAppCoupon?: boolean
  vipLevel?: string | number
  /** The second of its comma-separated parts is the badge. */
  statusTags?: string
  /** A list, or a list as JSON. */
  couponTags?: unknown
  extendValue?: Record<string, string | undefined>
}

export const couponLabelOf = ({ activityName, activityId }: ListedCoupon) => `${activityName}_${activityId}`

export const pageTypeOf = (pageFrom?: string) => (pageFrom === 'MENU' ? 'menu' : 'confirmorder')

function tagsOf(couponTags: unknown): string[] {
  const tags = unpacked(couponTags)
  return Array.isArray(tags) ? tags.map(String) : []
}

export function cardOf(coupon: ListedCoupon, appCouponTag?: string): CouponItemProps {
  const { extendValue = {}, availableCount, usedCount = 0, reusableCount = 0, vipLevel } = coupon
  const tier = VIP_LEVEL_NAME[Number(vipLevel)]
  const channel = tier ? `${tier}享` : extendValue.salesChannelName
  return {
    ...coupon,
    type: 2,
    // The record's prices are fen, and an ordinary card says its value in words.
    salePrice: undefined,
    salesChannelName: extendValue.primeCouponTagName || channel?.slice(0, 6),
    statusTagText: coupon.statusTags?.split(',')[1],
    couponTagsList: tagsOf(coupon.couponTags),
    unUseReason: [coupon.unUseReason || []].flat(),
    appCouponTag: coupon.isAppCoupon ? appCouponTag : '',
    benefitPointA: extendValue.DiscountPrice,
    benefitPointB: extendValue.LimitationDesc,
    RemainderOfTodayNumber: Number(availableCount) - usedCount,
    isUnlimitedCoupon:
      coupon.buttonType === COUNTER_BOX && Number(availableCount) === -1 && Number(reusableCount) <= 1,
  }
}

export const rulesOf = ({ activityDesc, timePeriod, reusableCount = 0, activityName }: ListedCoupon) => ({
  couponDesc: delHtmlTag(activityDesc),
  timePeriod,
  reusableCount,
  activityName,
})
