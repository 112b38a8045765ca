export interface RewardTask {
  /** 3: the reward has been given. */
  rewardStatus: number | string
  taskDetail?: { textMessage?: string; campaignTag?: number }
}

export interface RedPacket {
  showModule: boolean
  data?: { body?: { id: string; title: string; description: string; icon: string } }
}

export interface CampaignCoupon {
  redeemCode?: string
  activityId?: string
  couponName?: string
  couponImage?: string
  hintMessage?: string
  /** The customer has it already. */
  received?: boolean
}

export interface SecondCouponReply {
  dataList?: {
    campaignCode?: string
    hitRuleName?: string
    data?: {
      eventModel?: string | number
      eventType?: string
      couponList?: CampaignCoupon[]
      displayImageUrl?: string
      obtainMessage?: string
    }
  }[]
  aiDataList?: { campaignCode?: string; data?: { eventModel?: string | number; result?: CampaignCoupon } }[]
}
