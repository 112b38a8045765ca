export const BENEFIT_TAB_KEYS = {
  CLAIM: 'claim',
  LOTTERY: 'lottery',
  ACQUIRED: 'acquired',
  PENDING: 'pending',
} as const

export const BENEFIT_TAB_ORDER = Object.values(BENEFIT_TAB_KEYS)
export type BenefitTabKey = (typeof BENEFIT_TAB_ORDER)[number]

export const BENEFIT_TAB_LABELS: Record<BenefitTabKey, string> = {
  claim: '领券',
  lottery: '抽奖',
  acquired: '已获得',
  pending: '待发放',
}

export const COUPON_STATUS = {
  CLAIMABLE: 'claimable',
  CLAIMED: 'claimed',
  DISABLED: 'disabled',
  PENDING: 'pending',
  ACQUIRED: 'acquired',
  RECALLED: 'recalled',
} as const
export type CouponStatus = (typeof COUPON_STATUS)[keyof typeof COUPON_STATUS]

export const VIP_LEVEL_NAME: Record<string, string | undefined> = { 3: '白金会员', 4: '黑金会员' }

export const CAMPAIGN_TYPE_DICT: Record<string, string | undefined> = {
  qvTimeoutCoupon: '超时赔付',
  paymentCoupon: '满额返',
}

/** Tags that say how a coupon was earned; all others name a membership. */
export const BUSINESS_CHANNEL_TAGS = ['抽奖', '超时赔付', '满额返']

export const LOTTERY_STATUS = { AVAILABLE: '1', PROCESSING: '10', WON: '13', MISSED: '14' } as const
export const LOTTERY_UNDRAWN_STATUS_LIST: string[] = [LOTTERY_STATUS.AVAILABLE, LOTTERY_STATUS.PROCESSING]
export const LOTTERY_MISSED_TEXT = '差一点就中奖了，下次再来～'

export const BENEFIT_USE_CHANNEL = {
  DELIVERY: 'Delivery',
  CARRY_OUT: 'CarryOut',
  PRE_ORDER: 'PreOrder',
} as const

export const BENEFIT_USE_CHANNEL_OPTIONS = [
  { channel: BENEFIT_USE_CHANNEL.DELIVERY, channelName: '外送到家' },
  { channel: BENEFIT_USE_CHANNEL.CARRY_OUT, channelName: '到店自取' },
  { channel: BENEFIT_USE_CHANNEL.PRE_ORDER, channelName: '堂食扫码' },
] as const
export type ChannelOption = (typeof BENEFIT_USE_CHANNEL_OPTIONS)[number]
