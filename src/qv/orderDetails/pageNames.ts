export const ORDER_PAGES = {
  DETAIL: '@/qv/orderDetails/detail',
  MODIFY: '@/qv/orderDetails/modify',
  REASON: '@/qv/orderDetails/reason',
  STORE_GUIDE: '@/qv/orderDetails/store-guide',
  APPEAL: '@/qv/orderDetails/appeal',
  COMPLAINT: '@/qv/orderDetails/complaint',
  AFTER_SALES_DETAIL: '@/qv/orderDetails/afterSalesDetail',
} as const
