import type { CouponRecord, ExtendedValues } from './wire'

export interface LeftTag {
  type: 'appOnly' | 'new' | 'custom' | 'channel'
  text: string
  bgColor: string
  textColor: string
  /** The next tag's colour, which shows behind this one's round corner. */
  bgColor1: string
}

/** One coupon as the wallet shows it. */
export interface WalletCoupon extends Omit<CouponRecord, 'statusTags' | 'extandValue'> {
  couponUsedChannelsList: NonNullable<CouponRecord['couponUsedChannelsList']>
  extandValue: ExtendedValues
  statusTags?: { id: string; name?: string }
  leftTags: LeftTag[]
  amount: number
  /** Yuan; nothing when `benefitText` says what it brings. */
  DiscountPrice?: number
  /** It has just come: the card slides in and blinks. */
  isAnimate?: boolean
  /** How often it has come in above the list: each time its card is a new one, and slides in. */
  comings?: number

  /** On the first of a slot's coupons: there are more than are shown. */
  showSlotExpand?: boolean

  // Growing
  /** 1 on the card that has grown. */
  exType?: number
  /** What it takes off now and from how much food on, in fen. */
  expandedSaleAmount?: number
  expandedThreshold?: number
  /** From before it grew; what is left of a card with several goes back to these. */
  oldActivityId?: string
  oldActivity?: string
  oldLimitationDesc?: string
  /** Marks what is left of such a card, once. */
  animate?: boolean
}

/** Coupons in their order; those of one slot are a list of their own. */
export type ListedCoupons = (WalletCoupon | WalletCoupon[])[]
