import type { ActivityInfo, BeginEndConfig } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'

/** The way into the brand's chat group. */
interface CommunityData {
  linkConfigBO?: JumpLink
  bgImg?: string
  btnImg?: string
}

export interface PointsSection {
  title?: string
  activityIds: string[]
  /** Shown already, but nothing of it can be exchanged yet. */
  isAhead?: boolean
}

/** The campaign's file. One without sections only invites into the chat group. */
export interface PointsCouponActivity extends ActivityInfo {
  pageData: ActivityInfo['pageData'] &
    BeginEndConfig & {
      title?: string
      picture?: string
      rules?: string
      poster?: string
      sections?: PointsSection[]
      /** Where a coupon is used, and where the member's coupons are. */
      useLink?: JumpLink
      walletLink?: JumpLink
      communityLink?: JumpLink
    }
  communityData?: CommunityData
}

/** A coupon and its price. */
export interface PointsOffer {
  activityId: string
  title: string
  rule: string
  icon: string
  gold: number
  isGone: boolean
}

export interface ExchangeRecord {
  couponCode: string
  activityId: string
  title: string
  description: string
  gold: number
}

/** What the member can spend, and what came of it so far. */
export interface PointsAccount {
  gold: number
  /** The newest first. */
  exchanges: ExchangeRecord[]
  /** Of these the member holds a coupon that still runs. */
  held: string[]
}

export interface PointsReply<Data> {
  errCode?: string
  errMsg?: string
  errData?: unknown
  data: Data
}
