import type { MallEntry, OrderEntry, ScanEntry } from '@/qv/newOrderList/wire'

/** What the cards draw. */

interface Listed {
  tabType: number
  /** The position in the whole list. */
  renderItemIndex: number
  evaluationLink?: string
}

export interface OrderListItem
  extends Listed,
    Omit<OrderEntry, 'deliveryAddress' | 'storeName' | 'orderPromiseTime' | 'estimatedPickupTime'> {
  renderType: 'order' | 'newRetail'
  orderType: number
  status: number
  promiseType?: number
  /** Where it is brought, or the store. */
  orderAddress: string
  /** The mark of the store's format, such as "ZAP". */
  stypeMap: string
  /** The time at which it is expected stands in place of its status. */
  isBooking: boolean
  isActive: boolean
  isEnd: boolean
  /** What the customer says at the counter. */
  posNumber: string
  showAppend: boolean
}

export interface ScanListItem extends Listed, ScanEntry {
  renderType: 'scan'
  orderType: number
  brand: 'PREORDER'
  orderAddress: string
  stypeMap?: string
}

export interface MallLine {
  prodName?: string
  itemKgold?: number
  totalPrice?: number
  /** A gift. */
  isProm: boolean
  productImgUrl: string
  itemOrderId: string
  quantity: number
}

export interface MallListItem extends Listed, Omit<MallEntry, 'orderItems' | 'remote'> {
  renderType: 'vmall'
  orderItems: MallLine[]
  /** Something is on its way. */
  dispatchBill: boolean
  commentBtn: boolean
  isCouponsToBuy: boolean
  showReceipt: boolean
}

export type ListedOrder = OrderListItem | ScanListItem | MallListItem

/** Of a reply or a stored copy, what can be an order at all. */
export const ordersIn = <Entry extends { orderId: string }>(list: Entry[] | undefined): Entry[] =>
  Array.isArray(list) ? list.filter((entry) => entry?.orderId) : []
