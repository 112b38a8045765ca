import { ORDER_TYPE, type OrderKind, type OrderType } from '@/qv/orderDetails/model/constants'

/** Everything on the order page goes by a key: 81xx delivery, 91xx carry-out, 71xx at the table. */

type RawStatus = number | string

/** The keys that rules name; the table below has them all. */
export const ORDER_KEY = {
  DELIVERY_ACCEPTED: 8103,
  DELIVERY_COOKING: 8104,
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

interface Status {
  key: number
  name?: string
  /** The server's numbers for it. That of a table order is the `iosStatus` of the order list and of its payment. */
  raw: readonly number[]
}

/** The page goes by the phase. What is under way, or made, has a place in the line of steps. */
type Standing =
  | { phase: 'paid' | 'ordered' | 'making' | 'onTheWay' | 'made'; step: string }
  | { phase: 'unpaid' | 'cancelling' | 'over' | 'refunded' | 'other'; step?: string }

type Phase = Standing['phase']

const statuses = {
  delivery: [
    { key: 8101, phase: 'unpaid', name: '待支付', raw: [99] },
    { key: 8102, phase: 'paid', name: '已支付', step: '已支付', raw: [90, 91, 92] },
    { key: 8103, phase: 'making', name: '待制作', step: '已接单', raw: [100, 101, 102, 103, 200] },
    { key: 8104, phase: 'making', name: '制作中', step: '制作中', raw: [1, 201] },
    { key: 8105, phase: 'onTheWay', name: '派送中', step: '配送中', raw: [301, 402] },
    { key: 8107, phase: 'made', name: '已送达', step: '已完成', raw: [400, 401] },
    { key: 8108, phase: 'over', name: '超时已取消', raw: [98] },
    { key: 8109, phase: 'over', name: '已取消', raw: [5, 104, 213, 217, 503, 504, 506, 509] },
    { key: 8110, phase: 'over', raw: [500] },
  ],
  takeout: [
    { key: 9101, phase: 'unpaid', name: '待支付', raw: [99] },
    { key: 9102, phase: 'paid', name: '已下单', step: '已支付', raw: [90, 91, 92] },
    { key: 9103, phase: 'making', name: '待制作', step: '已接单', raw: [102] },
    { key: 9104, phase: 'making', name: '制作中', step: '制作中', raw: [212] },
    { key: 9106, phase: 'made', name: '待取餐', step: '可取餐', raw: [214] },
    { key: 9107, phase: 'made', name: '已取餐', step: '已完成', raw: [215] },
    { key: 9108, phase: 'over', name: '超时已取消', raw: [98] },
    { key: 9109, phase: 'over', name: '已取消', raw: [5, 104, 213, 216, 503, 504, 506, 509] },
    { key: 9110, phase: 'cancelling', name: '取消中', raw: [510, 520] },
    { key: 9111, phase: 'over', raw: [500] },
  ],
  digital: [
    { key: 7102, phase: 'unpaid', name: '待支付', step: '待支付', raw: [99] },
    { key: 7101, phase: 'other', name: '正在下单', step: '正在下单', raw: [97, 98] },
    { key: 7103, phase: 'ordered', name: '已下单', step: '已下单', raw: [2] },
    { key: 7104, phase: 'made', name: '已完成', step: '已完成', raw: [1] },
    { key: 7105, phase: 'other', name: '退款中', raw: [6] },
    { key: 7106, phase: 'refunded', name: '已退款', raw: [7] },
    { key: 7107, phase: 'other', name: '已清桌', raw: [4] },
    { key: 7108, phase: 'over', name: '未支付已关闭', raw: [5] },
  ],
} as const satisfies Record<OrderKind, readonly (Status & Standing)[]>

export type OrderKey = (typeof statuses)[OrderKind][number]['key']

export const orderStatuses: Record<OrderKind, readonly (Status & Standing)[]> = statuses
const { delivery, takeout, digital } = orderStatuses
const all = [...delivery, ...takeout, ...digital]

const keyAmong = (rows: typeof delivery) => (status: RawStatus) =>
  rows.find(({ raw }) => raw.includes(Number(status)))?.key

export const getDeliveryKey = keyAmong(delivery)
export const getTakeoutKey = keyAmong(takeout)
export const getDigitalKey = keyAmong(digital)

export function getOrderKey(status: RawStatus, type: OrderType): number | undefined {
  if (type === ORDER_TYPE.DELIVERY) return getDeliveryKey(status)
  return type === ORDER_TYPE.TAKEOUT ? getTakeoutKey(status) : getDigitalKey(status)
}

export const orderStatusNames: Record<number, string | undefined> = {
  6001: '支付中',
  8400: '支付失败',
  8401: '下单失败',
  9400: '支付失败',
  9401: '下单失败',
  7400: '下单失败',
  ...Object.fromEntries(all.map(({ key, name }) => [key, name])),
}

const keysIn = (rows: typeof delivery, ...phases: Phase[]) =>
  rows.flatMap(({ key, phase }) => (phases.includes(phase) ? key : []))

export const cancelOrderState: Record<OrderType, number[]> = {
  0: keysIn(delivery, 'over'),
  1: keysIn(takeout, 'over'),
  2: [],
}

/** No food is coming, or not yet: nothing is offered that celebrates an order. */
export const cancelStateList = keysIn(all, 'unpaid', 'cancelling', 'over', 'refunded')

export const hideDrActivityState = keysIn(all, 'cancelling', 'over')

function isIn(...phases: Phase[]) {
  const keys = keysIn(all, ...phases)
  return (key = 0): boolean => keys.includes(key)
}

export const isUnpaid = isIn('unpaid')

/** Paid, and neither delivered nor ready to be picked up. */
export const isComing = isIn('paid', 'making', 'onTheWay')

/** A rider has it. */
export const isOnTheWay = isIn('onTheWay')

/** The restaurant has the order, and it stands. */
export const isAccepted = isIn('ordered', 'making', 'onTheWay', 'made')
