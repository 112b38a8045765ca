/** What the power-bank service answers. The backend's routes are typed by the same records. */

export const BORROW_STATUS = { OUT: '1', FINISHED: '3' } as const

export interface BorrowOrder {
  orderId: string
  /** One of BORROW_STATUS; the service may know others. */
  status: string | number
  storeName: string
  /** Milliseconds. */
  startTime: number
  endTime?: number
  /** V-gold: what it has cost, or would cost now. */
  credit: number
  /** Charging coupons that it has used, or would use now. */
  coupons: number
}

export interface BatteryRecord {
  lastOrder?: BorrowOrder
  /** A power bank is still out. */
  hasUnCompletedOrder: boolean
  /** The V-gold that the member can spend. */
  vGold?: number
  /** V-gold for an hour, and the most for a day. */
  hourPrice?: number
  dayPrice?: number
  /** By which request the member last bought charging coupons. */
  lastExchange?: string
}

export interface ChargingCoupon {
  couponCode: string
  couponName: string
  validEndTime: number
}

/** A charging coupon that V-gold buys. */
export interface CouponForSale {
  categoryName: string
  activityId: string
  couponName: string
  /** V-gold for one. */
  credit: number
}

export interface BatteryConfig {
  monsterChargingDetailArray?: {
    /** False hides what has to do with V-gold. */
    couponSwitch?: boolean
    exchangeExplainDesc?: string
    coupons?: CouponForSale[]
  }[]
}

export interface ExchangeRequest {
  token: string
  categoryName: string
  activityId: string
  count: number
  /** V-gold for all of them. */
  credit: number
  customPayParams: { channelId: string }
  prods: { activityId: string; count: number; price: number; name: string; credit: number }[]
  /** The same wish asked again has the same one, and is met once. */
  requestId: string
}

export interface ExchangeReply {
  /** "0" when it was accepted. */
  code?: unknown
  desc?: string
  data?: { orderId?: string; orderStatus?: string } | null
}

export const ORDER_COMPLETED = 'ORDER_COMPLETED'

export interface BorrowWish {
  /** The charging device's id, and that of its restaurant. */
  cid: string
  storeId?: string
  latitude?: number
  longitude?: number
}
