import type { ActivityInfo } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'
import type { PeopleType } from './constants'

export interface PictureItem {
  /** The address of the picture. */
  imgUrl: string
  /** What it shows, for who cannot see it. */
  title?: string
  jumpLinkObj?: JumpLink
}

interface PicturesConfig {
  imgObj?: PictureItem[]
  /** 1: the pictures keep their own proportions; otherwise they share the width, two by two. */
  uiMode?: number
}

export interface CouponConfig {
  /** What stands on the picture, for who cannot see it. */
  title?: string
  /** The claim window. */
  startTime?: number
  endTime?: number
  notReceiveBgImg?: string
  notReceiveBtnText?: string
  receivedBgImg?: string
  receivedBtnText?: string
  /** Where the coupon is used. */
  jumpLinkObj?: JumpLink
  /** The scan-coupon campaign whose file says when in the day it can be claimed. */
  scanCouponId?: string
}

export interface Product {
  name: string
  imgUrl: string
  /** V-gold that it costs beside the price. */
  gold?: number
  /** Fen. */
  price: number
  listPrice?: number
  jumpLinkObj?: JumpLink
}

/** What each kind of block is made of. */
export interface BlockConfigs {
  BannerSwiper: PicturesConfig & {
    /** Milliseconds that a picture stays. */
    interval?: number
    /** Of the carousel, in design units. */
    height?: number
  }
  Graphic: PicturesConfig
  Decoration: { heightInterval?: number }
  NormalCoupon: CouponConfig
  VerifyCoupon: CouponConfig
  MultiCoupon: { left?: CouponConfig; right?: CouponConfig }
  ProductList: { products?: Product[]; jumpLinkObj?: JumpLink }
  Verify: { btnText?: string }
  MediaVideo: { videoUrl?: string; poster?: string }
  AudioPlayer: { audioUrl?: string; bgImg?: string; title?: string }
  TimeLimited: {
    title?: string
    imgUrl?: string
    startTime?: number
    endTime?: number
    jumpLinkObj?: JumpLink
  }
}

export type BlockType = keyof BlockConfigs

export interface Block<Config extends object = object> {
  componentId: string
  componentType: string
  sortNo: number
  /** "0" for all cities, else their national codes with commas between them. */
  putCityCodes?: string
  /** Which half of a block with two coupons. */
  areaType?: 'LEFT' | 'RIGHT'
  areaIndex?: number
  configObj: Config & {
    /** Whom the block is for; they prove it first. */
    featurePerson?: PeopleType
  }
}

export interface BlockProps<Type extends BlockType> {
  data: Block<BlockConfigs[Type]>
}

/** The activity's file. */
export interface ChannelActivity extends ActivityInfo {
  baseData?: ActivityInfo['baseData'] & {
    activityId?: string
    title?: string
    putCityCodes?: string
    notCityAreaBgImg?: string
    marketExtObj?: {
      /** A link of the app, or a web address. */
      actRule?: string
      bgImg?: string
      bgColor?: string
      actEndImg?: string
      endJumpLink?: JumpLink
      notStartImg?: string
      /** What the coupons' reminders are about. */
      scene?: string
    }
  }
  components?: Block[]
}

/** Whether a coupon was claimed, still can be, and if not, why. */
export interface ClaimStatus {
  continueReceive?: boolean
  received?: boolean
  noStockType?: string
  /** The claimed one, while it can still be used. */
  coupon?: { couponCode: string; activityId: string }
  /** Why it cannot be used any more. */
  spent?: 'used' | 'expired'
}

/** The whole block's, or that of its halves. */
export interface BlockStatus {
  commonStatus?: ClaimStatus
  leftStatus?: ClaimStatus
  rightStatus?: ClaimStatus
}

/** How a member stands with an activity. */
export interface VerifyInfo {
  /** What the member has proved to be. */
  type?: PeopleType
  compoentsCheckInfo?: Record<string, BlockStatus | undefined>
  nickName?: string
  headImg?: string
  /** With its middle hidden. */
  phone?: string
}

export interface ClaimReply {
  error?: string | number | null
  error_description?: string
  error_data?: unknown
  body?: { checkRes?: ClaimStatus }
}

/** The file of a city for codes that lead to whatever is on there. */
export interface ActivityLand {
  data?: { jumpLinkObj?: JumpLink }
}
