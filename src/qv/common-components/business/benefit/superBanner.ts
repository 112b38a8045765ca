/** What the marketing service says of the benefits that come with one order. */

export interface CampaignPageLink {
  appLinkUrl?: string
}

interface LotteryPictures {
  superBannerLotteryAvailableImg?: string
  superBannerLotteryProcessingImg?: string
}

/** The names that a coupon goes by: the first three are its own, the others those of its activity. */
export interface CouponKeys {
  benefitKey?: string
  couponCode?: string
  /** The code that a claim sends. */
  displayCode?: string
  activityId?: string
  couponActivityId?: string
}

export interface CouponExtension {
  primeCouponTagName?: string
  vipLevel?: string | number
  salesChannelName?: string
  AppCoupon?: string
  DiscountPrice?: unknown
  LimitationDesc?: unknown
}

export interface RawBenefitCoupon extends CouponKeys {
  couponType?: string | number
  useProductName?: string
  activityName?: string
  activityDesc?: string
  salePrice?: number
  icon?: string
  validStartTime?: string | number
  validEndTime?: string | number
  /** A list, or its JSON text. */
  couponTags?: string[] | string
  salesChannelName?: string
  campaignTypeDict?: string
  displayType?: string
  /** 2 for a coupon that was taken back. */
  useStatus?: number | string
  /** Separated by commas. */
  couponUsedChannels?: string
  available?: boolean
  unUseReason?: string[]
  useLimitDesc?: string[]
  /** A row of flags; the fourth says that an order takes only one such coupon. */
  isExcluded?: string | number
  availableCount?: number
  usedCount?: number
  reusableCount?: number
  couponReusable?: boolean
  campaignStatus?: string | number
  /** Nothing was won, whatever the status says. */
  isMiss?: boolean
  superBannerlotteryContextConfig?: LotteryPictures
  superBannerlotteryCampaignPageLinkObj?: CampaignPageLink
  /** A record, or its JSON text. */
  extandValue?: CouponExtension | string
}

export interface SuperBannerData {
  /** To be claimed. */
  superBannerBanner?: RawBenefitCoupon[]
  superBannerLottery?: RawBenefitCoupon[]
  /** The customer's already. */
  superBannerData?: RawBenefitCoupon[]
  /** To be issued later. */
  superBannerOrder?: RawBenefitCoupon[]
  superBannerlotteryContextConfig?: LotteryPictures
  superBannerlotteryCampaignPageLinkObj?: CampaignPageLink
}

export const CLAIM_RESULT = { DISABLED: 0, SUCCESS: 1, RETRYABLE: 2 } as const

export interface ClaimEntry extends CouponKeys {
  result?: number | string
  activityName?: string
  useProductName?: string
  icon?: string
}

type ListName = 'coupon' | 'result' | 'success' | 'retryable' | 'failed' | 'disabled'
type ClaimLists = Partial<Record<`${ListName}List` | 'successCoupons' | 'failedCoupons', ClaimEntry[]>>

/** The services answer a claim in several forms. */
export type ClaimResponse = ClaimEntry[] | (ClaimLists & { data?: ClaimLists | ClaimEntry[] | null })
