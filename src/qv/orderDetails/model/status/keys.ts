import { ORDER_TYPE, type OrderType } from '@/qv/orderDetails/model/constants'

/** Everything on the order page goes by a key: 81xx delivery, 91xx carry-out, 71xx at the table. */

type RawStatus = number | string

/** The keys that rules name; the tables below have them all. */
export const ORDER_KEY = {
  DELIVERY_ACCEPTED: 8103,
  DELIVERY_COOKING: 8104,
  ON_THE_WAY: 8105,
  DELIVERED: 8107,
  DELIVERY_FAILED: 8401,
  TAKEOUT_ACCEPTED: 9103,
  TAKEOUT_COOKING: 9104,
  READY: 9106,
  PICKED_UP: 9107,
  TAKEOUT_EXPIRED: 9108,
  TAKEOUT_CANCELLED: 9109,
  TABLE_UNPAID: 7102,
  TABLE_ORDERED: 7103,
  TABLE_DONE: 7104,
  TABLE_REFUNDED: 7106,
  TABLE_FAILED: 7400,
} as const

/** Keys that no order has: they say how asking for it went. */
export const PAGE_KEYS = { PAYING: 6001, QUERY_FAILED: 1001, LOGIN_OVER: 1002 } as const

const keysBy = (statuses: Record<number, number[]>) => (status: RawStatus) => {
  const row = Object.entries(statuses).find(([, raw]) => raw.includes(Number(status)))
  return row && Number(row[0])
}

export const getDeliveryKey = keysBy({
  8101: [99],
  8102: [90, 91, 92],
  8103: [100, 101, 102, 103, 200],
  8104: [1, 201],
  8105: [301, 402],
  8107: [400, 401],
  8108: [98],
  8109: [5, 104, 213, 217, 503, 504, 506, 509],
  8110: [500],
})

export const getTakeoutKey = keysBy({
  9101: [99],
  9102: [90, 91, 92],
  9103: [102],
  9104: [212],
  9106: [214],
  9107: [215],
  9108: [98],
  9109: [5, 104, 213, 216, 503, 504, 506, 509],
  9110: [510, 520],
  9111: [500],
})

/** A table order's status is the `iosStatus` of the order list and of the table's payment. */
export const getDigitalKey = keysBy({
  7101: [97, 98],
  7102: [99],
  7103: [2],
  7104: [1],
  7105: [6],
  7106: [7],
  7107: [4],
  7108: [5],
})

export function getOrderKey(status: RawStatus, type: OrderType): number | undefined {
  if (type === ORDER_TYPE.DELIVERY) return getDeliveryKey(status)
  return type === ORDER_TYPE.TAKEOUT ? getTakeoutKey(status) : getDigitalKey(status)
}

export const orderStatusNames: Record<number, string | undefined> = {
  6001: '支付中',
  8400: '支付失败',
  8401: '下单失败',
  8101: '待支付',
  8102: '已支付',
  8103: '待制作',
  8104: '制作中',
  8105: '派送中',
  8107: '已送达',
  8108: '超时已取消',
  8109: '已取消',
  9400: '支付失败',
  9401: '下单失败',
  9101: '待支付',
  9102: '已下单',
  9103: '待制作',
  9104: '制作中',
  9106: '待取餐',
  9107: '已取餐',
  9108: '超时已取消',
  9109: '已取消',
  9110: '取消中',
  7400: '下单失败',
  7101: '正在下单',
  7102: '待支付',
  7103: '已下单',
  7104: '已完成',
  7105: '退款中',
  7106: '已退款',
  7107: '已清桌',
  7108: '未支付已关闭',
}

export const cancelOrderState: Record<OrderType, number[]> = {
  0: [8108, 8109, 8110],
  1: [9108, 9109, 9111],
  2: [],
}

/** No food is coming, or not yet: nothing is offered that celebrates an order. */
export const cancelStateList = [7102, 7106, 7108, 9101, 9111, 9110, 9109, 9108, 8101, 8110, 8108, 8109]

export const hideDrActivityState = [9111, 9110, 9109, 9108, 8110, 8109, 8108, 7108]

export const isUnpaid = (key?: number): boolean => key === 8101 || key === 9101 || key === 7102

/** Paid, and neither delivered nor ready to be picked up. */
export const isComing = (key = 0): boolean => (key > 8101 && key < 8106) || (key > 9101 && key < 9106)
