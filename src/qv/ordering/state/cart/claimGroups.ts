import type { UsedCoupon } from '@/qv/ordering/wire/cart'
import type { WireCoupon } from '@/qv/ordering/wire/offers'
import {
  CLAIM_GROUP_TYPE,
  type ClaimGroup,
  displayRank,
  flattenClaimActivityCoupons,
  itemsOfClaimActivity,
  normalizeClaimActivityGroups,
  type RawClaimGroup,
} from '@/qv/ordering-shared/claimActivities'
import { type CartCoupon, normalizeCoupon, withUsage } from './coupons'

export type CartClaimGroup = ClaimGroup<WireCoupon, CartCoupon>

/** Without a sensible limit nothing is cut. */
const limitOf = (configured?: number) => (Number(configured) > 0 ? Number(configured) : undefined)

export function formatClaimActivityGroups({
  data,
  usedCouponDetails,
}: {
  data: RawClaimGroup<WireCoupon>[]
  usedCouponDetails?: UsedCoupon[]
}): CartClaimGroup[] {
  return normalizeClaimActivityGroups(data, {
    buildCouponViewModel({ couponInfo, award }, { group, display, subItem, sourceData, displayType }) {
      const isGold = group.displayGroupType === CLAIM_GROUP_TYPE.GOLD
      const coupon = normalizeCoupon({
        ...couponInfo,
        gold: sourceData.gold,
        couponActivityId: sourceData.couponActivityId ?? couponInfo.couponActivityId,
        couponCode: award?.couponCode ?? couponInfo.couponCode,
        issueTime: award?.issueTime,
        goldBalance: group.goldBalance,
        displayGroupType: group.displayGroupType,
        displayGroupCode: group.displayGroupCode,
        displayCode: subItem.displayCode,
        displayNumber: (isGold ? display : subItem).displayNumber,
        displayType,
        ...(award && { exchange_statu_name: null }),
      })
      return withUsage(coupon, isGold ? 'vCertificateList' : 'receiveCertificateList', usedCouponDetails)
    },
  })
}

/** Whole activities are kept or left out: a bundle is claimed as one. */
export function limitClaimActivityGroup(group: CartClaimGroup, max?: number): CartClaimGroup {
  const activities = group.activities.slice(0, limitOf(max))
  return { ...group, activities, pendingCount: activities.reduce((sum, each) => sum + each.pendingCount, 0) }
}

/** Of the coupons for V-gold, those that the member can afford come first, and among them the paid card's. */
export function getClaimActivityCouponViewModels(
  group: CartClaimGroup | null,
  maxForGold?: number,
): CartCoupon[] {
  if (group?.displayGroupType !== CLAIM_GROUP_TYPE.GOLD) return flattenClaimActivityCoupons(group)
  return group.activities
    .flatMap((activity) =>
      itemsOfClaimActivity(activity).map(({ displayContent, displayType, couponViewModel }) => ({
        couponViewModel,
        tooDear: Number(
          Boolean(displayContent) && !(Number(group.goldBalance) >= Number(displayContent?.gold)),
        ),
        ordinary: Number(displayType !== 'CLAIM_PRIME_COUPON'),
        rank: displayRank(activity),
      })),
    )
    .sort((a, b) => a.tooDear - b.tooDear || a.ordinary - b.ordinary || a.rank - b.rank)
    .slice(0, limitOf(maxForGold))
    .map(({ couponViewModel }) => couponViewModel)
}
