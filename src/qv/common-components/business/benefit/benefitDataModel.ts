import { listOf } from '@/common/base-core/utilities/listOf'
import { type BenefitCoupon, isCouponRecalled, toBenefitCoupon } from './benefitCoupon'
import { applyClaimSessionToCoupons, type BenefitSession } from './claimSession'
import { BENEFIT_TAB_ORDER, type BenefitTabKey, LOTTERY_STATUS } from './constants'
import type { RawBenefitCoupon, SuperBannerData } from './superBanner'

export interface BenefitTab {
  visible: boolean
  coupons: BenefitCoupon[]
  badgeCount: number
}

export type BenefitData = Record<`${BenefitTabKey}Tab`, BenefitTab>

const couponsIn = (list?: RawBenefitCoupon[]) => listOf(list).filter(Boolean)

function tabOf(coupons: BenefitCoupon[], { counted = false } = {}): BenefitTab {
  const live = coupons.filter((coupon) => !isCouponRecalled(coupon))
  return {
    visible: coupons.length > 0,
    coupons: [...live, ...coupons.filter(isCouponRecalled)],
    badgeCount: counted ? live.length : 0,
  }
}

function claimCoupons(data: SuperBannerData, session: BenefitSession) {
  const retained = session.retainedClaimTab ? Object.values(session.snapshotCouponMap ?? {}) : []
  const offered = couponsIn(data.superBannerBanner).map((raw) => toBenefitCoupon(raw, 'claim'))
  const held = couponsIn(data.superBannerData).map((raw) => toBenefitCoupon(raw, 'acquired'))
  // What was claimed may have been used or taken back since.
  return applyClaimSessionToCoupons(retained.length > 0 ? retained : offered, session).map((coupon) => {
    const now = held.find(({ couponCode }) => couponCode && couponCode === coupon.couponCode)
    if (!now) return coupon
    const { useStatus, disable, unUseReason } = now
    return { ...coupon, useStatus, disable, unUseReason }
  })
}

export const isDrawn = ({ campaignStatus, isMiss }: Pick<RawBenefitCoupon, 'campaignStatus' | 'isMiss'>) =>
  isMiss || [LOTTERY_STATUS.WON, LOTTERY_STATUS.MISSED].some((status) => status === String(campaignStatus))

/** The lotteries that are open; for a customer who went to draw, those that were open then, as they are now. */
function lotteryCoupons(data: SuperBannerData, session: BenefitSession) {
  const { superBannerlotteryContextConfig, superBannerlotteryCampaignPageLinkObj } = data
  const withShared = (raw: RawBenefitCoupon) => ({
    ...raw,
    superBannerlotteryContextConfig: raw.superBannerlotteryContextConfig ?? superBannerlotteryContextConfig,
    superBannerlotteryCampaignPageLinkObj:
      raw.superBannerlotteryCampaignPageLinkObj ?? superBannerlotteryCampaignPageLinkObj,
  })
  const convert = (raw: RawBenefitCoupon, earlier?: BenefitCoupon) =>
    toBenefitCoupon(withShared(raw), 'lottery', earlier)
  const listed = couponsIn(data.superBannerLottery)
  if (!session.retainedLotteryTab) return listed.filter((raw) => !isDrawn(raw)).map((raw) => convert(raw))

  const snapshot = Object.values(session.lotterySnapshotCouponMap ?? {})
  const current = listed.flatMap((raw) => {
    const earlier = snapshot.find(({ displayCode }) => displayCode && displayCode === String(raw.displayCode))
    return earlier ? [convert(raw, earlier)] : []
  })
  // What was won is among the customer's coupons, also when a refund has ended the lottery.
  const known = [...current, ...couponsIn(data.superBannerData)].map(({ displayCode }) => String(displayCode))
  return [...current, ...snapshot.filter(({ displayCode }) => !known.includes(displayCode))]
}

/** Sorts an order's benefits into the layer's four tabs. */
export function convertSuperBannerData(
  data: SuperBannerData = {},
  session: BenefitSession = {},
): BenefitData {
  const countedTab = (list: RawBenefitCoupon[] | undefined, tab: BenefitTabKey) =>
    tabOf(
      couponsIn(list).map((raw) => toBenefitCoupon(raw, tab)),
      { counted: true },
    )
  return {
    claimTab: tabOf(claimCoupons(data, session)),
    lotteryTab: tabOf(lotteryCoupons(data, session)),
    acquiredTab: countedTab(data.superBannerData, 'acquired'),
    pendingTab: countedTab(data.superBannerOrder, 'pending'),
  }
}

export const getVisibleTabs = (benefitData: BenefitData) =>
  BENEFIT_TAB_ORDER.map((key) => ({ ...benefitData[`${key}Tab`], key })).filter(({ visible }) => visible)
