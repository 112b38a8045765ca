export interface CancelReason {
  code: string
  text: string
}

export interface RefundInfo {
  refundNo: string
  /** 1 and 2 under way, 3 refused, 4 decided. */
  refundStatus: number
  /** "1": the restaurant agreed. */
  restaurantConfirmResultCode?: string
  refundAmount: number
  reason: string
  /** Where the money goes, in the customer's words. */
  refundChannel: string
  products?: { id: string; nameCN: string; imageName?: string; quantity?: number }[]
  /** How the refund goes on; only a step that it has reached has a time. */
  steps?: { title: string; desc: string; time?: number }[]
}

export interface RefundRequest {
  cancelReason: string
  cancelReasonCode: string
  refundType: string
  refundProducts: { id: string; quantity: number }[]
}

export interface Refundable {
  id: string
  confirmQuantity: number
  /** What one piece brings back: its price less its share of the order's discounts. */
  refundPrice?: number
}

export interface AfterSalesRecord {
  key: 'complaint' | 'refund' | 'replenish'
  title: string
  stateText: string
  content: string
  /** The restaurant's answer. */
  reply?: string
  refund?: RefundInfo
  createTime: number
  updateTime: number
}

export interface AppealStatus {
  /** "0" being handled, "1" and "99" passed, "2" rejected. */
  messageState: string
  createTime?: string
  updateTime?: string
}
