import type { ComponentType, ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { Validity } from './useExpiry'

export const RED_PACKET = 6
export const COUNTER_BOX = 'COUNTER_BOX'

export interface CouponMotionProps {
  /** Marks the picture as the place where a claimed packet lands. */
  MotionTargetAnchor?: ComponentType<{ id: string; children?: ReactNode }>
  motionTargetId?: string
  claimedStampSource?: string
  claimedInBundleGroup?: boolean
}

/** Prices are yuan, as they are to be read. */
export interface CouponItemProps extends Validity, CouponMotionProps {
  /** 6 is a red packet. */
  type?: number
  icon?: string
  activityName?: string
  couponTagsList?: string[]
  /** The value, and its condition. */
  benefitPointA?: string | number
  benefitPointB?: string
  timePeriod?: string
  useLimitDesc?: string[]
  /** The badges at the upper left, of which the picture goes first, and at the upper right. */
  appCouponTag?: string
  statusTagText?: string
  salesChannelName?: string

  disable?: boolean
  unUseReason?: string[]
  /** The reasons are shown although the card takes taps. */
  isSelectAble?: boolean
  /** A special price, of which an order takes one. */
  isMutex?: boolean
  /** "COUNTER_BOX" has a stepper in place of the button. */
  buttonType?: string
  availableCount?: number | string
  usedCount?: number
  /** "Y": no further copy can be used. */
  moreCouponConflict?: string
  RemainderOfTodayNumber?: number
  isUnlimitedCoupon?: boolean

  /** Of an offer: "CLAIM_GOLD" costs `gold`, "CLAIM_COUPON" is free. Once claimed it has an `issueTime`. */
  displayGroupType?: string
  gold?: number | string
  issueTime?: unknown
  /** Takes the place of the button's text. */
  exchange_statu_name?: string | null

  salePrice?: number | string
  saleDiscount?: number | string
  animatePriceList?: (number | string)[]
  redPacketThresholdText?: string
  redPacketDiscountDescription?: string
  showRecommendText?: boolean
  isShowButton?: boolean
  /** A red packet does not grow, has grown, or may still grow to `deductionAmountMax`. */
  isNormal?: boolean
  isExpanded?: boolean
  isExpandable?: boolean
  deductionAmountMax?: number | string
  /** It is growing now. */
  showLoading?: boolean

  /** Only a tap on its button uses the coupon. */
  answersAtButton?: boolean
  /** "running" while the ground behind the card flashes. */
  animation_play_state?: string
  couponStyle?: StyleProp<ViewStyle>
  onPlus?(): void
  onMinus?(): void
  onSelect?(): void
  onClickImage?(): void
  onShowDetail?(): void
  onExpand?(): void
  onDirectSelect?(): void
  onAnimateEnd?(): void
}

export const isOffer = ({ displayGroupType }: CouponItemProps) =>
  displayGroupType === 'CLAIM_GOLD' || displayGroupType === 'CLAIM_COUPON'

export const costsGold = ({ displayGroupType, issueTime }: CouponItemProps) =>
  displayGroupType === 'CLAIM_GOLD' && !issueTime

export const hasRadio = ({ type, isShowButton, isNormal, isExpanded }: CouponItemProps) =>
  Boolean(type === RED_PACKET && isShowButton && (isNormal || isExpanded))

export const buttonTextOf = ({ exchange_statu_name, usedCount = 0 }: CouponItemProps) =>
  exchange_statu_name || (usedCount > 0 ? '取消使用' : '立即使用')
