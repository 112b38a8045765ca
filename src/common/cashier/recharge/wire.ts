/** What the campaign service and the mall are asked and answer. Amounts are fen. */

export interface CardFace {
  skinId: string
  skinUrl: string
  skinExpirationDate?: number | string
}

/** A prepaid card, whose value goes to the account's balance. */
export interface RechargeProduct {
  activityId: string
  name: string
  price: number
  /** 0 when there is none. */
  originalPrice?: number
  productSkinList?: CardFace[]
}

export interface Campaign {
  activityId: string
  activityTitle: string
  campaignCode?: string
  ruleId?: string
  /** The highest comes first. */
  priority: number
  discountId?: string
  /** Said when the credit arrives. */
  rechargeToast?: string
  /** Sort 2 is for a half card, 3 for a whole one. */
  positionImgList?: { sort: number; positionImg: string }[]
  product: RechargeProduct
}

export interface JoinReply {
  errCode?: number | string
  errorCode?: string
  data?: { campaignList?: Campaign[] }
}

export interface CashOrderRequest {
  categoryName: string
  promInfoList?: { promCode: string }[]
  prods: { activityId: string; count: number; name: string; price: number; skinId: string; credit: number }[]
  /** 1 Alipay, 2 WeChat. */
  payType: number
  payChannel: number
  openid: string
}

export interface CreatedCashOrder {
  orderId: string
  subTotal: number | string
}

export interface CashOrder {
  orderNo?: string
  sellDate?: number | string
  grandTotal?: number
  orderStatus?: 'ORDER_CREATED' | 'ORDER_PAID_SUCCESS' | 'ORDER_DELETED'
}
