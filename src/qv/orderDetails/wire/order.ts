import type { FormChanges } from '@/common/base-core/utilities/changedFields'
import type { RefundInfo } from '@/qv/orderDetails/wire/afterSales'
import type { OrderLine, UsedPromotion } from '@/qv/orderDetails/wire/lines'
import type { TotalDiscountInfo } from '@/qv/ordering/wire/cart'

/** The reply's fields that travel encrypted. */
export const personalFields = [
  'ilinkman',
  'phone',
  'address2',
  'supplementAddress',
  'addressDescription',
  'riderInfo.riderPhone',
]

export interface RiderInfo {
  riderId: string
  riderName?: string
  riderPhone: string
  /** Longitude and latitude. */
  xy: [number | string, number | string]
  /** Metres to the customer. */
  distance?: number
}

export interface OrderRecord {
  orderId: string
  status: number | string
  statusHistory?: { status: number | string; updateDate: number }[]
  storeCode: string
  /** The store's type. */
  stype?: string
  storeName?: string
  storeAddress?: string
  storePhone?: string
  store?: { storename?: string; storeName?: string; address?: string; storeTypeCode?: string }
  store_x?: number | string
  store_y?: number | string
  gbCityCode?: string
  channelId?: string
  channelName?: string
  /** The member who ordered. */
  crmId?: string
  usercode?: string
  /** The progress is not to be shown. */
  orderHideNode?: boolean

  items: OrderLine[]
  /** What the customer had chosen at the table, and nobody had placed when it was paid. */
  leftOut?: string[]
  itemCount: number
  usedPromotions?: UsedPromotion[]
  totalDiscountInfo?: TotalDiscountInfo
  totalFee: number
  donation?: number
  /** Only of an order that came through a benefits platform: its business line, and who the customer is there. */
  businessApp?: string
  openId?: string
  payType?: number
  transactionNum?: string
  /** Until when it can be paid. */
  orderExpireTime?: number
  /** A payment has been started and its outcome is open. */
  paying?: boolean

  orderDate: number
  orderTime: number
  booking?: boolean
  bookingDate?: number
  promiseTime?: number
  promiseTimeFrom?: number
  promiseTimeTo?: number
  estimatedPickupTime?: number
  pickUpTime?: number
  completeTime?: number
  /** It came later than promised. */
  orderTimeoutFlag?: boolean
  timeoutType?: string
  lightTakeType?: string

  /** 1 delivery, 2 carry-out, 3 at the table. */
  orderType?: number
  /** 2: handed over at the counter, unpacked. */
  packType?: number
  posOrderNumber?: string
  /** The customer has said to be at the store. */
  arrived?: boolean
  /** With it a friend can look at the order and pick it up. */
  friendTakeCode?: string
  iremark?: string
  dinnerwareComment?: string
  /** Contact or address have been changed, which can be done once. */
  modified?: boolean
  /** The numbers of the changes that the customer has made, by which a lost answer is found. */
  changesMade?: string[]
  cancelReason?: string

  ilinkman?: string
  /** 0 a man. */
  gender?: number
  phone?: string
  addressId?: string
  /** The street, the house number, and the two in one. */
  addressDescription?: string
  supplementAddress?: string
  address2?: string
  coordinate_x?: number | string
  coordinate_y?: number | string
  riderInfo?: RiderInfo
  /** The first entry holds the rider's safety statements, with "|" between them. */
  healthInfo?: { info: string }[]

  /** The order that is delivered together with this one. */
  relationOrderId?: string
  /** 1: more was added to this order; 2: this is the addition. */
  relationType?: number
  relationOrderInfo?: {
    orderDate: number
    itemCount: number
    items: { linkId: string; imageName?: string }[]
  }

  fullRefundInfo?: RefundInfo
  partialRefundInfo?: RefundInfo

  // Of a table order.
  id?: string
  orderNo?: string
  seatNumber?: string
  /** Its customer waits for a table still. */
  isPreOrdering?: boolean
  /** 0: paid before it is made. */
  postFlag?: number
  posOrderType?: number
  orderPaymentModes?: { payChannelName: string; transactionNo: string }[]
}

export interface ModifyFields extends FormChanges {
  linkman: string
  phone: string
  remark: string
  dinnerwareComment: string
  streetName?: string
  address1?: string
  address2?: string
  houseNumber?: string
  latitude?: number | string
  longitude?: number | string
}
