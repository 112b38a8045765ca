/** What a flow that takes a payment hands to the cashier, and what it hears back. Amounts are fen. */

/** 0 a single payment, 1 the first part of a combination, 99 the second. */
export type PayNo = 0 | 1 | 99

export interface PayLine {
  channel?: string
  payAmount?: number
  payNo?: PayNo
  productCode?: string
  portalType?: string
  payUserId?: string
}

export interface GoodsLine {
  goodsId?: string
  goodsName?: string
  goodsImg?: string
  goodsDesc?: string
  promotionFlag?: string
  financeDepartmentCode?: string
}

export interface OrderInfo {
  /** The business line: "QVHS" delivery, "QVDI_CO" carry-out, "QVDI" at the table. */
  businessApp: string
  orderId: string
  storeCode: string
  /** With a donation that is in the order already. */
  orderAmount: number
  orderNumber?: string
  transactionNum?: string
  gbCityCode?: string
  /** Milliseconds, also as a text, or the local time as "YYYYMMDDHHmmss". */
  orderExpireTime?: number | string
  orderTime?: number | string
  orderSendTime?: number | string
  bookingDate?: number | string
  promiseTime?: number | string
  isAnotherDay?: number | string | boolean
  donation?: number
  /** In yuan. */
  discountAmount?: number | string
  promotionFlag?: string
  goodsDetail?: GoodsLine[]
  /** Payments already made or prescribed. */
  payDetail?: PayLine[]
  /** Who the customer is to the benefits platform. */
  openId?: string
  mobile?: string
  userCode?: string
}

export interface CashierResult {
  opener: string
  /** 1 paid, 0 failed, -1 given up. */
  paystatus: 1 | 0 | -1
}

export interface PaySummary {
  payNo?: PayNo
  payTypes?: { code: string }[]
  comboPayFlag: PayNo
  /** The stored value that was spent before the second payment. */
  comboPayBalance?: PayLine
  donation?: number
  /** The server's refusal of the pay request. */
  reason?: { type: 1; error: { code?: string | number; desc?: string }; delay: boolean }
}

/** A move to make in place of a call; the page it opens gets the result among its parameters. */
export interface RouteRecord {
  method?: 'navigateBack' | 'navigateTo' | 'redirectTo'
  page?: string
  params?: Record<string, unknown>
}

export type CashierListener = ((result: CashierResult, summary: PaySummary) => unknown) | RouteRecord

export const CALLBACK_NAMES = ['onSuccess', 'onFailed', 'onCancel', 'onUnexpectedBack'] as const
export type CallbackName = (typeof CALLBACK_NAMES)[number]

export interface CashierParams extends Partial<Record<CallbackName, CashierListener>> {
  orderInfo: OrderInfo
  /** "settlement", "orderDetail" or "orderList"; it comes back in the result. */
  opener?: string
  transactionNum?: string
  /** What the give-up dialog reminds of: "1" the V-gold, "2" the discount. */
  abVersion?: string
  /** Refusals of the pay request that the caller explains itself. */
  disabledErrorCodes?: string | (string | number)[]
  bizData?: unknown
  channelId?: string
  statusBarTranslucent?: boolean
  goodsImgBaseUrl?: string
  donationFlag?: boolean
  /** The table order, for the offers to top up stored value. */
  order?: unknown
}
