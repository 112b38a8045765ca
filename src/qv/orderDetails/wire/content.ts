import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'

export interface ButtonConfig {
  /** Region A, then region B; "name:1" is highlighted. */
  [statusKey: number]: { icons?: [string[], string[]] } | undefined
  btnNameMap?: Record<string, string>
  choiceTip?: string
}

export interface AppendOrderConfig {
  /** Minutes. */
  timeLimit?: string
  storeCodes?: string
  /** "0" all stores, "1" those in `storeCodes`, anything else none. */
  storeSwitch?: string
}

/** What the brand's editors set for the order page. */
export interface OrderPageContent {
  testAISwitch?: { qvAiTest?: boolean }[]
  reachStore?: { qvReachStore?: boolean }[]
  cancelOrder?: { qvCancelOrder?: boolean }[]
  refundSwitch?: { refund_switch?: boolean }[]
  complaintSwitch?: { complaintHistorySwitch?: boolean }[]
  orderDetailAppeal?: { isShowAppeal?: boolean }[]
  orderDetailBottomBtn?: { orderDetailBottomBtn?: ButtonConfig }[]
  orderDetailCUSLink?: { orderDetailCUSLink?: Record<string, string> }[]
  detailCommonConfig?: { detailCommonConfig?: { systemNumberSupportStype?: string[] } }[]
  appendOrderConfig?: AppendOrderConfig
  /** JSON: a list of {q: the kind of order, a: the prefix of its pictures}. */
  picDomainOrderDetail?: { value: string }
  donationicon?: { title?: string; value?: { path?: string } }
  /** The small print at the end of the page; a part in square brackets leads to `h5`. */
  orderDetailTips?: { title?: string; largeText?: string; action?: { body?: { h5?: string } } }[]
  refundRule?: string
  refundReasons?: CancelReason[]
  appealReasons?: CancelReason[]
  brandColorConfig?: { color1: string; storeType: string[] }[]
}

export interface OtherContent {
  qvComConfig: { appSubX?: { appSubXIcon?: unknown }[] }
  qvInitialData: { qvCommonData?: { appCouponTag?: string }[] }
  appearanceConfigDC: object
  dinnerSkinPro: object
}
