import type { PayTypeSortEntry } from '@/common/cashier/channels'
import type { GoodsLine, OrderInfo, PayLine, PayNo } from '@/common/cashier/params'

/** What the payment system is asked and answers. Amounts are fen. */

export interface ChannelListRequest {
  orderId: string
  businessApp: string
  storeCode: string
  payDetail: [{ portalType: string }]
  goodsDetail: GoodsLine[]
}

export interface PaymentChannel {
  channel: string
  productCode: string
  /** Available when absent. */
  isAvailable?: number | string
  /** 20 for some goods, 50 for some finance departments, 30 not to be shown. */
  unavailableReasonCode?: number | string
  /** Their ids or codes, with commas between. */
  unavailableReason?: string
}

export interface UnifiedPayRequest {
  orderInfo: Omit<OrderInfo, 'mobile' | 'userCode' | 'orderExpireTime'> & {
    payDetail: PayLine[]
    /** JSON text for the channel. */
    payload?: string
    primeAutoRenew?: boolean
  }
  transactionNum: string
  /** Which of the pay lines is paid now. */
  payNo?: PayNo
  bizData?: unknown
  channelId?: string
}

export interface UnifiedPayAnswer {
  /** What the channel's app is given. */
  paymentContent?: string
  /** 1: the stored value has been taken already, without a password. */
  userPayType?: number
  paymentNum?: string
}

export interface BalanceAnswer {
  balance?: { balance?: number | string }
  oruBalance?: { balance?: number | string }
}

export interface EnterpriseAnswer {
  authenticated?: boolean
  balance?: number
}

export interface OrderItem {
  nameCN?: string
  couponCode?: string
  /** 6 for a payment. */
  promotionType?: number
  /** A payment's channel. */
  itemDesc?: string
  /** There once the payment went through. */
  systemId?: string
  realPrice?: number
}

/** As much of an order as tells whether it is paid. */
export interface OrderPayState {
  items?: OrderItem[]
  status?: number
  /** Newest first. */
  statusList?: { status: number }[]
  /** Table orders have this in place of the rest. */
  order?: {
    /** 1 when the diners pay after the meal. */
    postFlag?: number
    status?: { iosStatus?: number; newOrderStatus?: number; ocStatus?: number; posStatus?: number }
    orderPaymentModes?: { payChannel: string; isSuccess?: boolean; payMoney?: number }[]
  }
}

export interface PriorityPayRule {
  businessApp?: string
  /** The platform; empty for all. */
  payChannel?: string
  priorityPayType?: string
  /** "applyConfig" goes before what the customer chose last time. */
  priorityType?: 'applyCache' | 'applyConfig'
}

export interface CashierConfig {
  paymentChannelSort?: (Partial<PayTypeSortEntry> & { code: string })[]
}

export interface PriorityPayConfig {
  priorityPayList?: PriorityPayRule[]
}
