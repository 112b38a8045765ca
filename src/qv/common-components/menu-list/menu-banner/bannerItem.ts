import { env } from '@/common/base-core/env'
import { trackingOf } from '@/qv/common-components/menu-list/menuTracking'

/** A coupon, else a points activity, else a picture. The page gets the whole record back when it is tapped. */
export interface BannerItem {
  titleCn?: string
  futureImgUrl?: string

  isPointsActivity?: boolean
  pageTitle?: string
  menuBannerImg?: string
  campaignRuleCode?: string

  isCoupon?: boolean
  /** "claim": still to be claimed; otherwise the customer holds it. */
  couponBannerType?: string
  activityId?: string
  activityName?: string
  icon?: string
  salesChannelName?: string
  extendValue?: { DiscountPrice?: unknown }
  isCouponPackage?: boolean
  pendingCount?: number
  /** How often the cart uses it. */
  usedCount?: number
}

export const isToClaim = (coupon: BannerItem) => coupon.couponBannerType === 'claim'

export function actionLabelOf(coupon: BannerItem) {
  if (isToClaim(coupon)) return '去领券'
  return coupon.usedCount ? '取消使用' : '去使用'
}

export const pictureOf = (item: BannerItem) =>
  (item.isPointsActivity && item.menuBannerImg) || item.futureImgUrl

export const titleOf = ({ isPointsActivity, pageTitle, titleCn = '' }: BannerItem) =>
  isPointsActivity ? pageTitle || titleCn || '积点活动' : titleCn

export function pictureTracking(item: BannerItem, index: number, storecode?: string) {
  const params = { banner: `${index}_${titleOf(item)}`, storecode }
  return item.isPointsActivity
    ? trackingOf('menu_accumulatepointsbanner', item.campaignRuleCode || `points_banner_${index}`, params)
    : trackingOf('menu_bannerpicture', `banner_${index}`, params)
}

export const couponTracking = (coupon: BannerItem) => ({
  params: {
    coupon: `${coupon.activityName}_${coupon.activityId}`,
    type: isToClaim(coupon) ? 'receive' : 'prepaid',
  },
  options: { bl: env.configs.bl },
})
