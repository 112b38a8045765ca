import type { TableCoupon } from '@table/wire/couponCalls'
import {
  CLAIM_GROUP_TYPE,
  type ClaimActivity,
  type ClaimGroup,
  hasMeaningfulClaimData,
  itemsOfClaimActivity,
  normalizeClaimActivityGroups,
  type RawClaimGroup,
} from '@/qv/ordering-shared/claimActivities'
import { type CouponView, couponView, getCouponExtandObj, type UsedCoupon } from './couponView'

/** Coupons that can be claimed at the table, for V-gold or for nothing, in the form of the diner's own ones. */

export const CLAIM_COUPON_TYPE = {
  CLAIM_VIP_GOLD: 'CLAIM_VIP_GOLD',
  CLAIM_VIP_COUPON: 'CLAIM_VIP_COUPON',
  CLAIM_PRIME_COUPON: 'CLAIM_PRIME_COUPON',
  CLAIM_CROWD_COUPON: 'CLAIM_CROWD_COUPON',
} as const

interface ClaimMeta {
  /** It is still to be claimed, and the V-gold is enough for it. */
  canClaim: boolean
  isPending: boolean
  hasEnoughGold: boolean
  /** It can be claimed, or used on this order. */
  available: boolean
  gold?: number
  goldBalance?: number
  memberLevel?: string
}

export interface ClaimCouponView extends CouponView {
  displayCode?: string
  displayNumber?: number | string
  displayType?: string
  claimMeta: ClaimMeta
}

export type ScanGroup = ClaimGroup<TableCoupon, ClaimCouponView> & { title?: string }
type Activity = ClaimActivity<TableCoupon, ClaimCouponView>

/** What the service says of the groups, limited to so many of each. */
export function scanClaimGroups(
  groups: RawClaimGroup<TableCoupon>[],
  { usedCoupons, limit }: { usedCoupons: UsedCoupon[]; limit: number },
): ScanGroup[] {
  const normalized = normalizeClaimActivityGroups<TableCoupon, ClaimCouponView>(groups, {
    buildCouponViewModel({ couponInfo, displayContent, award }, { group, display, subItem, displayType }) {
      const isGold = group.displayGroupType === CLAIM_GROUP_TYPE.GOLD
      const couponCode = award?.couponCode ?? couponInfo.couponCode ?? ''
      const coupon = couponView({ ...couponInfo, couponCode, realCouponCode: couponCode }, { usedCoupons })
      const { goldBalance = 0 } = group
      const { gold } = displayContent ?? {}
      const hasEnoughGold = !isGold || Number(goldBalance) >= Number(gold ?? 0)
      const isPending = Boolean(displayContent)
      const canClaim = isPending && hasEnoughGold
      return {
        ...coupon,
        displayCode: subItem.displayCode,
        displayNumber: (isGold ? display : subItem).displayNumber,
        displayType,
        claimMeta: {
          canClaim,
          isPending,
          hasEnoughGold,
          available: award ? Boolean(coupon.promotion?.available) || coupon.used : canClaim,
          gold,
          goldBalance,
          memberLevel: displayContent?.level ?? award?.level,
        },
      }
    },
    isCouponAvailable: ({ claimMeta }) => claimMeta.available,
  })
  return normalized.map((group) => limited({ ...group, title: group.raw.title }, limit))
}

/** A free bundle is claimed as one, so whole activities stay or go; of the coupons for V-gold each stands for itself. */
function limited(group: ScanGroup, limit: number): ScanGroup {
  const activities =
    group.displayGroupType === CLAIM_GROUP_TYPE.GOLD
      ? group.activities
          .flatMap((activity) => itemsOfClaimActivity(activity).map((item) => withOnly(activity, item)))
          .sort((one, other) => weightOf(one) - weightOf(other))
          .slice(0, limit)
      : group.activities.slice(0, limit)
  return {
    ...group,
    activities,
    pendingCount: activities.reduce((sum, { pendingCount }) => sum + pendingCount, 0),
  }
}

function withOnly(activity: Activity, item: Activity['pendingItems'][number]): Activity {
  const only = (items: Activity['pendingItems']) => items.filter((each) => each === item)
  const pendingItems = only(activity.pendingItems)
  return {
    ...activity,
    activityKey: `${activity.activityKey}:${item.displayCode ?? ''}`,
    pendingItems,
    claimedAvailableItems: only(activity.claimedAvailableItems),
    claimedUnavailableItems: only(activity.claimedUnavailableItems),
    claimedItems: only(activity.claimedItems),
    pendingCount: pendingItems.length,
  }
}

const weightOf = (activity: Activity) =>
  getCouponClaimSortWeight(itemsOfClaimActivity(activity)[0]?.couponViewModel)

export const isPrimeCouponExtValue = (value: unknown) =>
  value === true || value === 1 || /^yes$/i.test(String(value))

export const isPrimeCoupon = (coupon: Pick<ClaimCouponView, 'extandValue' | 'displayType'>) =>
  coupon.displayType === CLAIM_COUPON_TYPE.CLAIM_PRIME_COUPON ||
  isPrimeCouponExtValue(getCouponExtandObj(coupon).isPrimeCoupon)

/** The card's coupons come first, then those that many have claimed. */
export function getCouponClaimSortWeight(
  coupon?: Pick<ClaimCouponView, 'extandValue' | 'displayType'>,
): number {
  if (!coupon) return 99
  if (isPrimeCoupon(coupon)) return 0
  if (coupon.displayType === CLAIM_COUPON_TYPE.CLAIM_CROWD_COUPON) return 1
  return coupon.displayType === CLAIM_COUPON_TYPE.CLAIM_VIP_GOLD ? 2 : 3
}

/** Why a group is offered, by its `title`. */
const tiers = ['', '普通', '白银', 'Torva白金', 'Torva黑金', '生日礼', '升级礼']
const BY_CARD = '9'
const BY_EDITORS = '7'

export function getClaimGroupTrackTip({ title = '' }: { title?: string } = {}): string {
  if (title === BY_EDITORS) return '运营配置'
  return ['1', '2', '3', '4'].includes(title) ? 'VIP标识' : (tiers[Number(title)] ?? '')
}

/** The words at the group's tab. */
export function getClaimGroupBubbleName(
  { title = '', couponViewModels = [] }: { title?: string; couponViewModels?: CouponView[] } = {},
  configured = '',
): string {
  if (title === BY_EDITORS) return configured
  if (title !== BY_CARD) return tiers[Number(title)] ?? ''
  const coupon = couponViewModels.find(isPrimeCoupon)
  return (coupon && getCouponExtandObj(coupon).primeCouponTagName) ?? ''
}

/** After a claim: a fresh answer holds everything that was claimed. */
export function areSuccessfulClaimAwardsReflected({
  groups,
  successSubResults,
}: {
  groups: RawClaimGroup<TableCoupon>[]
  successSubResults: { displayCode?: string; bundleCode?: string; campaignCode?: string }[]
}): boolean {
  const awards = groups
    .filter(({ displayGroupType }) => displayGroupType === CLAIM_GROUP_TYPE.COUPON)
    .flatMap(({ displays = [] }) => displays)
    .flatMap(({ campaignCode, bundle }) =>
      (bundle?.subItems ?? [])
        .filter(({ display }) => hasMeaningfulClaimData(display?.award))
        .map(({ displayCode }) => ({ displayCode, campaignCode, bundleCode: bundle?.bundleCode })),
    )
  return successSubResults.every(
    ({ displayCode, bundleCode, campaignCode }) =>
      !displayCode ||
      awards.some(
        (award) =>
          String(award.displayCode) === String(displayCode) &&
          (!bundleCode || award.bundleCode === bundleCode) &&
          (!campaignCode || award.campaignCode === campaignCode),
      ),
  )
}
