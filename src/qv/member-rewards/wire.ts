/** The rewards of a member's level, as the coupon service tells of them. The backend's routes are typed by the same records. */

/** A coupon that a reward gives. */
export interface RewardOffer {
  offerCode: string
  activityId: string
  /** Once it is claimed. */
  couponCode?: string
}

export interface RewardRecord {
  itemType?: 'BUNDLE' | 'REWARD'
  /** "CLAIM_VIP_GOLD" is exchanged for V-gold; anything else is free. */
  displayType?: string
  /** Missing counts as 1, which can be claimed. */
  status?: number
  rewardCode?: string
  /** Of the campaign that the reward belongs to. */
  campaignRuleCode?: string
  benefitCode?: string
  rewardSystem?: string
  rewardTitle?: string
  rewardTag?: string
  rewardIcon?: string
  offerList?: Partial<RewardOffer>[]
  /** What is left, for everybody together. */
  totalInventory?: number
  dailyInventory?: number | string
  /** The time of day from which it can be claimed, as "20:00". */
  startTime?: string
  /** The price in V-gold. */
  gold?: number

  // Of a bundle
  bundleName?: string
  bundleTag?: string
  bundleIcon?: string
  rewards?: RewardRecord[]
}

export interface ClaimItem {
  rewardCode?: string
  /** What the customer saw that it costs: at another price it is refused. */
  gold?: number
}

export interface ClaimRequest {
  token: string
  campaignRuleCode?: string
  claimMode: 'SPECIFIED'
  displayType?: string
  benefitCode?: string
  rewardSystem?: string
  claimItems: ClaimItem[]
  /** Which page asks. */
  extParam: { sceneKey: string }
}

export interface ClaimResult {
  /** 1 all of it was given, 2 a part; anything else gave nothing. */
  status: number
  /** Why something was not given, in words for the customer. */
  statusDesc?: string
  awardList?: { offerList?: RewardOffer[] }[]
}

export interface ClaimReply {
  /** Only when the request has failed. */
  code?: number | string
  data?: { claimResult?: ClaimResult[] }
}
