/** What the wallet's services say. The backend's routes are typed by the same records. */

/** A brand of the maker's, and one of its lines; a tab of the wallet stands for such a pair. */
export interface BrandPair {
  brandId: string
  subBrandId: string
}

export interface TabConfigEntry {
  id: number | string
  title: string
  couponBrand: string
  couponSubBrand: string
  /** The brand's code at the login. */
  brand: string
  brandColor?: string
  /** A few words beside the title. */
  popTag?: string
  alwaysShow?: boolean
  hasNearestStore?: boolean
}

export interface FilterTag {
  tagKey: string
  tagName: string
}

export interface CouponCount extends BrandPair {
  brandName: string
  subBrandName: string
  couponCount: number
}

export interface BrandInfo extends CouponCount {
  filterTags?: FilterTag[]
}

/** One of several identical coupons on one card. */
export interface SameCoupon {
  couponCode: string
  realCouponCode: string
  validStartTime: number
  validEndTime: number
}

/** The values that an activity's editors have added. */
export interface ExtendedValues {
  AppExternalURL?: string
  ExternalURL?: string
  WechatMiniTag?: string
  WechatExternalURL?: string
  miniProgramType?: string | number | null
  ThirdPartyShowCode?: string
  /** More for the link into the menu at the table, of deliveries and of carry-out: query text. */
  MenuTargetTA?: string
  MenuTargetDE?: string
  MenuTargetCA?: string
}

export type Channel = 'Delivery' | 'CarryOut' | 'PreOrder' | 'CPOS' | 'DT' | 'ThirdPart'

export interface CouponRecord extends SameCoupon, BrandPair {
  activityId: string
  /** The activity's name. */
  activity: string
  LimitationDesc: string
  /** A picture of what it brings. */
  icon?: string
  couponUsedChannelsList?: Channel[]
  salesChannelName?: string
  /** "thirdpartb" is used by the steps of its own rules. */
  usecate?: string
  /** It carries a code that is shown or entered elsewhere. */
  redeemCodeShow?: boolean
  /** A record, or its JSON. */
  extandValue?: ExtendedValues | string
  isAvailable?: boolean
  /** Why it cannot be used now. */
  unUseReason?: string
  appOnly?: boolean
  /** An id and a name, with a comma between them. */
  statusTags?: string
  isPrimeCoupon?: 'YES' | 'NO'
  primeCouponTagName?: string
  /** Short words on what it holds for. */
  couponTags?: string[]

  /** What it takes off, in fen; one that does something else says it in `benefitText`. */
  discountAmount?: number
  benefitText?: string
  /** From how much food on it holds, in fen. */
  priceRule?: number

  /** How many identical coupons the card stands for, and all of them in order. */
  amount?: number
  sameCoupon?: SameCoupon[]
  /** How often this one coupon can still be used, when more than once. */
  availableCount?: number

  /** A red packet; those of one slot stand together. */
  isGodCoupon?: boolean
  slotId?: number | string
  slotViewSize?: number
  couponUseType?: string
  /** In fen. */
  salePrice?: number
  canExpand?: boolean
  isExpanded?: boolean
  /** Up to how much it can grow, in fen. */
  maxExpandAmount?: number
  /** `deductionAmountRange` in a record, or its JSON. */
  expandProfileInfo?: { deductionAmountRange?: number[] } | string

  /** For one that is not yet valid: whether the member will be reminded. 1 is reserved. */
  subscribeStatus?: number
  subscribeTemplateId?: string
  /** Of one that has been used. */
  usedTime?: number
}

export interface CouponQuery extends Partial<BrandPair> {
  token?: string
  filterTag?: string
  channelId?: string
  scenarioIds?: string
  /** Puts the coupons of this activity first. */
  activityId?: string
}

export interface AvailableCoupons {
  availableCoupons: CouponRecord[]
  brandInfos: BrandInfo[]
  /** The service could not ask all of its sources and answers with what it knew before. */
  cache?: boolean
}

/** As the service numbers them. */
export const COUPON_STATUS = { USED: '2', EXPIRED: '3' } as const
export type CouponStatus = (typeof COUPON_STATUS)[keyof typeof COUPON_STATUS]

export interface HistoryQuery extends BrandPair {
  couponStatus: CouponStatus
  brand: string
  token?: string
  channelId?: string
  scenarioIds?: string
}

export interface SummaryQuery {
  queryUsers: BrandPair[]
  /** By the brands' codes at the login. */
  tokens: Record<string, string>
}

export interface ReminderRequest {
  token: string
  activityId: string
  activity?: unknown
  activitedtime?: number
  recentAvaliableTime?: number
  /** 1 reserves, 0 cancels. */
  subscribeStatus: 0 | 1
  subscribeTemplateId?: string
}
