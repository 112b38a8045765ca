import type { MenuBanner } from '@/qv/ordering/state/menu/records'
import type { UsedCoupon } from '@/qv/ordering/wire/cart'
import {
  CLAIM_GROUP_TYPE,
  getClaimActivityGroup,
  getClaimEntryViewModel,
  getFirstClaimActivity,
} from '@/qv/ordering-shared/claimActivities'
import type { CartClaimGroup } from './claimGroups'
import { type CartCoupon, type CouponInfo, getCouponUsedCount } from './coupons'

function prepaidBanner(coupons: CartCoupon[]): MenuBanner | undefined {
  const coupon = coupons.find(({ isAvailable, couponFlag }) => isAvailable && couponFlag === '1')
  if (!coupon) return undefined
  const { activityId, couponCode, activityName, icon, usedCount } = coupon
  const { salesChannelName } = coupon.extendValue
  return {
    isCoupon: true,
    couponBannerType: 'prepaid',
    activityId,
    couponCode,
    activityName,
    icon,
    salesChannelName,
    usedCount,
  }
}

function claimBanner(free: CartCoupon[], groups: CartClaimGroup[]): MenuBanner | undefined {
  const entry = getClaimEntryViewModel(
    getFirstClaimActivity(getClaimActivityGroup(groups, CLAIM_GROUP_TYPE.COUPON)),
  )
  const coupon = entry?.couponViewModel ?? free.find(({ issueTime, disable }) => !issueTime && !disable)
  if (!coupon) return undefined
  return {
    isCoupon: true,
    couponBannerType: 'claim',
    activityId: coupon.activityId || coupon.couponActivityId || entry?.bundleCode,
    couponActivityId: coupon.couponActivityId,
    couponCode: coupon.couponCode,
    displayCode: coupon.displayCode,
    activityName: entry?.title || coupon.activityName,
    icon: entry?.icon || coupon.icon,
    extendValue: {
      ...coupon.extendValue,
      ...(entry?.isBundle && { DiscountPrice: `${entry.pendingCount}张券待领取` }),
    },
    isCouponPackage: Boolean(entry?.isBundle),
    pendingCount: entry?.pendingCount,
    bundleCode: entry?.bundleCode,
    bundleName: entry?.activity.bundleName,
    bundleIcon: entry?.activity.bundleIcon,
    claimActivityKey: entry?.activity.activityKey,
  }
}

/** One coupon at most leads the menu's banners: one that is paid for, else one to claim. */
export function buildCouponBanners(
  banners: MenuBanner[],
  info: CouponInfo,
  groups: CartClaimGroup[],
): MenuBanner[] {
  const first = prepaidBanner(info.coupons) ?? claimBanner(info.receiveCertificateList, groups)
  return [...(first ? [first] : []), ...banners.filter(({ isCoupon }) => !isCoupon)]
}

/** The banners with the prepaid coupon's use brought up to date; undefined when they need no change. */
export function dealCouponBanner(
  [first, ...others]: MenuBanner[],
  used?: UsedCoupon[],
): MenuBanner[] | undefined {
  if (!first?.isCoupon || first.couponBannerType === 'claim') return undefined
  const usedCount = getCouponUsedCount(first, used)
  return usedCount === first.usedCount ? undefined : [{ ...first, usedCount }, ...others]
}
