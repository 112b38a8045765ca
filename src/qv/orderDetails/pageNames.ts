export const ORDER_PAGES = {
  DETAIL: '@/qv/orderDetails/detail',
  MODIFY: '@/qv/orderDetails/modify',
  REASON: '@/qv/orderDetails/reason',
  STORE_GUIDE: '@/qv/orderDetails/store-guide',
  APPEAL: '@/qv/orderDetails/appeal',
  APPEAL_REQUEST: '@/qv/orderDetails/appealRequest',
  REFUND_REQUEST: '@/qv/orderDetails/refundRequest',
  REFUND_DETAILS: '@/qv/orderDetails/refundDetails',
  COMPLAINT: '@/qv/orderDetails/complaint',
  AFTER_SALES_DETAIL: '@/qv/orderDetails/afterSalesDetail',
} as const
