declare module '@/platform/events' {
  interface AppEvents {
    [EVENTS.GO_TO_DETAIL]: [order: { orderId?: string }]
    [EVENTS.MAP_BEGIN]: []
    [EVENTS.MAP_TOUCH_END]: []
  }
}

type ByType<Value> = Record<number, Value | undefined>
type ByName<Value> = Record<string, Value | undefined>

export const PAGE_SIZE = 20

/** The first three are also the types of their orders. */
export const TAB = { DELIVERY: 1, TAKEOUT: 2, TABLE: 3, MALL: 4, OTHER: 5 } as const

export const BUTTON = {
  LINK: 0,
  PAY: 1,
  INVOICE: 2,
  SCAN_AGAIN: 3,
  PAY_TABLE: 4,
  APPEND: 5,
  AS_IS: 6,
} as const

export const PROMISE = { GROUP_BUY: 5, REDELIVERY: 9 } as const

/** The `relationType` of an order that is brought with an earlier one. */
export const APPENDED = 2

export const UNPAID = 99
export const DELIVERING = 301

export const EVENTS = {
  GO_TO_DETAIL: 'QVNEWORDERLISTGOTODETAIL',
  MAP_BEGIN: 'ORDERLISTMAPBEGIN',
  MAP_TOUCH_END: 'ORDERLISTMAPTOUCHEND',
} as const

export const PAGE_GREY = '#f5f5f5'

export const bookingStatu: ByType<number[]> = { 1: [201, 103, 301], 2: [102] }
export const activeStatu: ByType<number[]> = { 1: [99, 201, 103, 301], 2: [99, 212, 214] }
export const endStatu: ByType<number[]> = { 1: [98, 503, 506, 509, 400, 401, 202], 2: [98, 503, 509, 215] }
export const appendStatu: ByType<number[]> = { 1: [100, 103, 200, 201] }

export const orderTypeDesc: ByType<string> = { 1: '外送', 2: '外带', 3: '堂食' }

/** The last two look swapped, but the reports rely on these words. */
export const tdMap: ByType<string> = { 1: 'delivery', 2: 'dinein', 3: 'carryout' }
export const kxMap: ByType<string> = { 1: 'delivery', 2: 'pack', 3: 'canteen', 4: 'vmall', 5: 'newretail' }

export const buttonMap: ByName<string> = { RN: 'APP', WEAPP: 'WX', ALIPAY: 'ZFB', WEB: 'H5', TT: 'TT' }

export const stypeMap: Record<string, string> = { 28: 'ZAP', 33: 'ZAP', 34: 'ZAP', 35: 'ZAP' }

export const qvPlatType = ['4', '5', '6', '8', '15']

export const newRetailJumpType: ByName<number> = { QVHS: 0, QVDI_CO: 1 }

export const newRetailOrderlink = {
  detail: 'qvapplinkurl://t1/qv_mube_newinfra/qvOrderDetailDetail',
  indexEntry: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=delivery',
}

export const defaultOrderDetailLink: ByName<string> = {
  QVHS: 'qvapplinkurl://t1/qv_mube_newinfra/qvOrderDetailDetail?type=0',
  QVDI_CO: 'qvapplinkurl://t1/qv_mube_newinfra/qvOrderDetailDetail?type=1',
  PREORDER: 'qvapplinkurl://t1/QV_Mube_Tableorder/qvOrderDetailDetail?storeCode={{storeCode}}&type=2',
}

/** Where a business line's buttons hold the link to its orders' page. */
export const DETAIL_KEY = '000'

const ofOrdersAndLines = {
  ORDER_PROCESSING: '已发货',
  ORDER_COMPLETED: '交易成功',
  ORDER_SEND_FAILED: '发货失败',
  ORDER_RETURNED: '退单中',
  ORDER_PARTIAL_PAID: '部分付款',
  ORDER_DELETED: '已取消',
  ORDER_PAID_SUCCESS: '支付成功',
  ORDER_FINISHED: '已退单',
}

export const orderStatusLists: ByName<string> = {
  ...ofOrdersAndLines,
  ORDER_CREATED: '待付款',
  ORDER_PRESALE_PAID_SUCCESS: '定金支付成功',
  ORDER_CHANGE_SUCCESS: '兑换成功',
}

export const itemStatusLists: ByName<string> = {
  ...ofOrdersAndLines,
  ITEM_RECEIVED: '已签收',
  ITEM_TO_PROCESS: '待发货',
  ITEM_PROCESSING: '已发货',
  ITEM_SEND_FAILED: '发货失败',
  ITEM_COMPLETED: '交易成功',
  ITEM_RETURNED: '退单中',
  ITEM_FINISHED: '已退单',
  ITEM_APPLY_RETURN: '审核中',
}
