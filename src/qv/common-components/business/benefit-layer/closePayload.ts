/*
 * Works out what changed for the customer between the opening of the layer and its closing. A
 * snapshot taken at the opening holds the keys of won prizes and two badge counts. At the closing,
 * prizes are compared by key and badges by number, while claims come in as a ready list. The
 * differences decide whether the host should play an animation and which coupons it shows.
 */
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import type { BenefitData } from '@/qv/common-components/business/benefit/benefitDataModel'
import { type BenefitTabKey, LOTTERY_STATUS } from '@/qv/common-components/business/benefit/constants'
import type { ClaimEntry, CouponKeys } from '@/qv/common-components/business/benefit/superBanner'

/**
 * The first key that is not empty counts. Snapshot and payload both have to use this same order,
 * or an old prize would look new.
 */
const keyOf = (coupon: CouponKeys) =>
  coupon.couponCode || coupon.displayCode || coupon.benefitKey || coupon.couponActivityId || ''

const prizesOf = ({ lotteryTab }: BenefitData) =>
  lotteryTab.coupons.filter(({ campaignStatus }) => campaignStatus === LOTTERY_STATUS.WON)

/** What the customer had when the layer opened. */
export const createBenefitLayerSnapshot = (benefitData: BenefitData) => ({
  lotterySuccessKeys: prizesOf(benefitData).map(keyOf).filter(Boolean),
  acquiredBadgeCount: benefitData.acquiredTab.badgeCount,
  pendingBadgeCount: benefitData.pendingTab.badgeCount,
})

export type OpenSnapshot = ReturnType<typeof createBenefitLayerSnapshot>

/**
 * Fills gaps so that the host gets strings throughout: a claim entry without a title takes its
 * activity name, then its product name, then an empty string.
 */
const summariesOf = (coupons: (ClaimEntry & Partial<BenefitCoupon>)[], sourceTab: BenefitTabKey) =>
  coupons.map(({ couponCode = '', displayCode = '', ...coupon }) => ({
    couponCode,
    displayCode,
    title: coupon.title || coupon.activityName || coupon.useProductName || '',
    imageUrl: coupon.imageUrl || coupon.icon || '',
    sourceTab,
  }))

interface Closing {
  orderId?: string
  activeTab: BenefitTabKey
  openSnapshot?: OpenSnapshot
  currentBenefitData: BenefitData
  claimSuccessCoupons: ClaimEntry[]
}

/** What the customer has gained while the layer was open, for the host to show on the order's card. */
export function buildBenefitLayerClosePayload(closing: Closing) {
  const { orderId = '', activeTab, openSnapshot, currentBenefitData } = closing
  // Without a snapshot the customer is taken to have started with nothing, so all present prizes
  // and badges count as gained.
  const { lotterySuccessKeys = [], acquiredBadgeCount = 0, pendingBadgeCount = 0 } = openSnapshot ?? {}
  const { acquiredTab, pendingTab } = currentBenefitData
  // Only prizes won since the opening stay: with A in the snapshot and A and B won now, B is left.
  const newPrizes = prizesOf(currentBenefitData).filter((prize) => !lotterySuccessKeys.includes(keyOf(prize)))
  const coupons = {
    claim: summariesOf(closing.claimSuccessCoupons, 'claim'),
    lottery: summariesOf(newPrizes, 'lottery'),
    acquired: summariesOf(acquiredTab.coupons, 'acquired'),
    pending: summariesOf(pendingTab.coupons, 'pending'),
  }
  // Can be negative: pending going from 3 to 1 gives -2.
  const acquiredDelta = acquiredTab.badgeCount - acquiredBadgeCount
  const pendingDelta = pendingTab.badgeCount - pendingBadgeCount
  // A drop counts as a change just as a rise does, since only zero is filtered out.
  const changes = (
    [
      { tab: 'claim', reason: 'claimSuccess', by: coupons.claim.length },
      { tab: 'lottery', reason: 'lotterySuccess', by: coupons.lottery.length },
      { tab: 'acquired', reason: 'acquiredChanged', by: acquiredDelta },
      { tab: 'pending', reason: 'pendingChanged', by: pendingDelta },
    ] as const
  ).filter(({ by }) => by !== 0)
  const sourceTabs = changes.map(({ tab }) => tab)
  // The order here is a ranking and differs from that of changes. If acquired goes from 2 to 3 and
  // pending from 1 to 0, sourceTabs is acquired then pending, yet the target is pending.
  const target = (['claim', 'lottery', 'pending', 'acquired'] as const).find((tab) =>
    sourceTabs.includes(tab),
  )

  // The acquired and pending lists hold all that is in those tabs now, not just what is new, and
  // so does targetCoupons when one of them is the target. With no change it is empty.
  return {
    reason: 'user-close',
    orderId,
    activeTab,
    claimSuccessCoupons: coupons.claim,
    lotterySuccessCoupons: coupons.lottery,
    acquiredCoupons: coupons.acquired,
    pendingCoupons: coupons.pending,
    animationSummary: {
      shouldPlay: changes.length > 0,
      triggerReasons: changes.map(({ reason }) => reason),
      sourceTabs,
      targetCoupons: target ? coupons[target] : [],
      claimSuccessCount: coupons.claim.length,
      lotterySuccessCount: coupons.lottery.length,
      acquiredCountBefore: acquiredBadgeCount,
      acquiredCountAfter: acquiredTab.badgeCount,
      acquiredDelta,
      pendingCountBefore: pendingBadgeCount,
      pendingCountAfter: pendingTab.badgeCount,
      pendingDelta,
    },
  }
}

/**
 * Derived from the function, so a field added to the payload reaches the host's onClose type by
 * itself.
 */
export type ClosePayload = ReturnType<typeof buildBenefitLayerClosePayload>
