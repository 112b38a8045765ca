import type { JumpLink } from '@/common/marketing/jumpLinks'
import type { SecondCouponReply } from '@/qv/orderDetails/wire/activities'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'

/** The offer that a paid order brings, as the marketing service and the app tell each other of it. */

/** A delivery, a carry-out, an order at the table. */
export type FishingScene = 'QV_D' | 'QV_CO' | 'QV_P'

export interface FishingOrderLine
  extends Pick<
    OrderLine,
    'itemType' | 'linkId' | 'quantity' | 'price' | 'promotionType' | 'promotionCode' | 'activityType'
  > {
  productName: string
  nameCn: string
  couponCode: string
  unitPrice: number
  discountPrice: number
  totalPrice: number
  realPrice: number
  subItemList?: OrderLine[]
  /** Of a gift: its picture is where the last two lead when they are joined. */
  baseName?: string
  imagePath?: string
  imageName?: string
}

export interface FishingOrderInfo {
  isBooking?: boolean
  orderTime?: number
  storeCode?: string
  orderId: string
  mobile?: string
  storeName?: string
  cityId?: string
  cityName?: string
  orderStatus: '2'
  amount?: number
  transTime?: number
  payType?: number
  orderDetailList: FishingOrderLine[]
  channelId?: string
  onlineType: string
}

export interface FishingCheckRequest {
  userInfo: { token: string }
  transId: string
  scene: FishingScene
  orderInfo: FishingOrderInfo
  brand: 'QV'
}

/** How an offer is shown: on a sheet, or, where it begins with "Full", in the middle of the screen. */
export type PageKind =
  | 'Lottery'
  | 'LotteryPage'
  | 'RedirectPage'
  | 'SimplePage'
  | 'MultiplePage'
  | 'FullLottery'
  | 'FullRedirect'
  | 'FullSimple'
  | 'FullMultiple'
  | 'FullPopupSimple'
  | 'FullSurprise'

export interface OfferedCoupon {
  redeemCode: string
  couponName: string
  couponImage?: string
  /** It lies in the wallet already. */
  received?: boolean
}

export interface PageData {
  pageKind: PageKind
  /** "RESULT_RECORD": a draw without a campaign's own picture behind the card. */
  campaignType?: string
  campaignCode?: string
  /** The order. */
  transId?: string
  /** Of the customer, for links; the app adds it. */
  token?: string
  data?: {
    lotteryCode?: string
    /** "1": the address is that of an animation. */
    displayImageType?: string
    displayImageUrl?: string
    /** What is shown after the first picture. */
    nextImageType?: string
    nextImageUrl?: string
    /** The button, drawn. */
    linkImage?: string
    couponList?: OfferedCoupon[]
    /** What is rubbed away. */
    maskImageUrl?: string
    extLinkObj?: JumpLink
    /** 4: the button leads nowhere, it closes the offer. */
    eventModel?: string | number
    /** Of a card that turns: its front when there is nothing left to win. */
    failImageUrl?: string
  }
}

/** Without a body the order brings nothing. */
export interface FishingCheckReply {
  error?: string | null
  error_description?: string
  body?: PageData | null
}

/** The coupons for the next order that a paid one brings. */
export interface SecondCouponCheck {
  error?: string | null
  body?: SecondCouponReply
}

export interface RedeemRequest {
  token: string
  transId: string
  activityId?: string
  redeemCode?: string
}

export interface ClaimRequest {
  token: string
  transId: string
  campaignCode: string
  redeemCodes: string[]
}

export interface ClaimReply {
  error?: string | null
  error_description?: string
  error_data?: string
}

export interface LotteryRequest {
  token: string
  transId: string
  activityId: string
}

export interface LotteryReply {
  error?: string | null
  body?: {
    prizeName: string
    prizeSmallImage: string
    /** Where the prizes lead; the first that leads somewhere counts. */
    prizes?: { appUrl?: string }[]
  }
}
