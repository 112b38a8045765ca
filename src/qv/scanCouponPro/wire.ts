import type { ActivityInfo, BeginEndConfig } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'
import type { MktReply } from '@/common/marketing/MktApi'

/** The last two are coupons of payment services, which only a mini-program can give. */
type ActType = 'CommonCoupon' | 'LBSCoupon' | 'WxPayCoupon' | 'ZfbPayCoupon'

/** A coupon of the campaign, for who has not taken it yet. */
export interface OfferedCoupon {
  activityId: string
  name: string
  /** What it takes off, or costs. */
  price: string
  /** How long it can be used. */
  time: string
  picture?: string
  /** A line for each rule. */
  rules?: string
  /** The sibling brand gives it, in its own mini-program. */
  ofSibling?: boolean
}

/** A way to something else, below the coupons. */
export interface JumpEntry {
  text: string
  picture: string
  jumpLink: JumpLink
}

/** The campaign's file. */
export interface ScanCouponActivity extends ActivityInfo {
  baseData?: ActivityInfo['baseData'] & {
    activityId?: string
    actType?: ActType
    /** The campaign gives something anew in each week, or month. */
    period?: string
    /** It runs in a mini-program, and not in the app. */
    onlyIn?: 'weapp' | 'alipay'
    isForStudents?: boolean
    /** The coupon is given for a pass-phrase. */
    hasPhrase?: boolean
    /** The service wants to know the customer's account at the chat platform. */
    needUnionId?: boolean
  }
  pageData?: ActivityInfo['pageData'] &
    BeginEndConfig & {
      title?: string
      actRule?: string
      /** The ground of the whole page, and the poster on it. */
      bgImg?: string
      topImg?: string
      /** The ground's colour, in which the poster and the page end. */
      groundColour?: string
      coupons?: OfferedCoupon[]
      /** Where a coupon is used. */
      useLink?: JumpLink
      /** Shown with what was received. */
      successImg?: string
      /** Told when the service gives no reason. */
      failText?: string
      /** For who is not in the chat group that the campaign is for. */
      nonMember?: { title?: string; text?: string; btnText?: string; link?: JumpLink }
      jumpTitle?: string
      jumpList?: JumpEntry[]
      extObj?: { periodSubBtn?: { btnText?: string; jumpLink?: JumpLink } }
    }
}

export interface ReceivedCoupon {
  couponCode: string
  activityId: string
  title: string
}

/** How the member stands with the campaign. */
export interface CouponStatus {
  continueReceive?: boolean
  received?: boolean
  noStockType?: string
  /** The place that a campaign of places has found. */
  uName?: string
  /** What the member still holds of it, the newest first. */
  coupons?: ReceivedCoupon[]
}

export type StatusReply = MktReply<CouponStatus>
export type PlaceReply = MktReply<string>
export type ReceiveReply = MktReply<{ coupons: ReceivedCoupon[] }>
