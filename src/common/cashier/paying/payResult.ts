/** What a channel makes of a payment. */
export interface PayResult {
  /** "pending": its page has closed. "background": its app is open, and will call back. */
  status: 'success' | 'pending' | 'failed' | 'error' | 'background' | 'unknown'
  /** The channel knows that no money has left; of any other failure it may still arrive. */
  isUnpaid?: boolean
  /** The customer may stay and try again. */
  retry?: boolean
  /** The caller hears of the failure a moment later, so that the message can be read. */
  delay?: boolean
  /** For the customer, once the order is known to be unpaid. */
  message?: string
}

export interface ChannelPayInfo {
  channel: string
  orderId: string
  payAmount: number
}

export type Runner = (content: string, info: ChannelPayInfo) => Promise<PayResult>
