/** One of the coupons that a member may choose from. */
export interface GiftCoupon {
  couponCode: string
  couponName: string
  /** JSON text that holds the coupon's activity. */
  originalCouponInfo?: string
  hintMessage?: string
  activityId?: string
}

export interface GiftReply {
  errCode?: number | string
  data?: {
    data?: {
      /** JSON text with the titles. */
      otherInfo?: string
      couponList?: GiftCoupon[]
      /** So many must be chosen. */
      getNum?: number
    }
  }
}

export interface DrawReply {
  errCode?: number | string
  data?: { success?: boolean; errorCode?: string | number; errorMessage?: string }
}

/** The looks of a gift, which the editors publish. */
export interface GiftFile {
  newcomerBg?: string
  giftGetBg?: string
  giftGetButtonBg?: string
  /** The types of stores, with "," between them, at whose tables the gift is not offered. */
  notShowStype?: string
}

export interface GiftOffer extends GiftFile {
  MainTitle: string
  SubTitle: string
  getNum: number
  couponList: GiftCoupon[]
}
