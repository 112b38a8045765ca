import type { LinkRecord } from '@/platform/host/contract'

/** What the order service, the mall and the content files tell the order list. Amounts are fen. */

export type Time = number | string

export interface TabRecord {
  tabName: string
  tabType: number
  brand?: string
  channelId?: string
  ignoreChannelId?: string
}

export interface ButtonRecord {
  buttonDesc?: string
  buttonType?: number
  buttonLink?: LinkRecord
  /** `isRed` and `solidRed` are set by the text "true". */
  isRed?: string
  solidRed?: string
}

export interface TabFile {
  tab?: TabRecord[]
  /** By business line, then by raw status, then by platform. */
  button?: Record<string, Record<string, Record<string, ButtonRecord[] | undefined>>>
}

export interface AppendFile {
  timeLimit?: number | string
  storeCodes?: string
  storeSwitch?: string
}

export interface OrderEntry {
  orderId: string
  /** Holds "ENTERPRISE" for a company's order. */
  channelName?: string
  orderType?: number
  brand?: string
  status?: number | string
  statusName?: string
  deliveryAddress?: string
  addressId?: string
  storeName?: string
  storeCode?: string
  stype?: string
  orderDate?: number
  bookingDate?: Time
  orderPromiseTime?: number
  estimatedPickupTime?: number
  promiseTime?: number
  promiseTimeFrom?: Time
  promiseTimeTo?: Time
  promiseType?: number | string
  posOrderNumber?: string
  /** The end of the phone number that the order has now, by which some stores call it out. */
  phoneEnd?: string
  longitude?: number | string
  latitude?: number | string
  longitudeOfStore?: number | string
  latitudeOfStore?: number | string
  itemCount?: number
  items?: { name?: string; imageName?: string }[]
  totalFee?: number
  /** What is left of it after refunds. */
  invoiceAmount?: number
  /** Of an order that is paid in part. */
  amountDue?: number
  vipType?: number
  memberLevel?: number | string
  relationType?: number
  relationOrderId?: string
}

export interface OrderPage {
  datas?: OrderEntry[]
  hasMore?: boolean
  pageNo?: number
  pageSize?: number
  totalNum?: number
  totalPage?: number
}

export interface ScanEntry {
  orderId: string
  orderNo?: string
  orderNumber?: string
  status?: number
  statusName?: string
  iosStatus?: number
  seatNumber?: string
  memberLevel?: number | string
  totalFee?: number
  amountDue?: number
  itemCount?: number
  orderDate?: Time
  /** The order's own page. */
  orderurl?: string
  storeName?: string
  storeCode?: string
  storeTypeCode?: string
  historyOrderDataFlag?: boolean | string
  refillOrderNumbers?: string[]
}

export interface ScanPage {
  list?: ScanEntry[]
  hasMore?: boolean
}

export interface MallEntry {
  orderId: string
  orderType?: string
  orderStatus?: string
  orderTime?: Time
  kgold?: number
  subTotal?: number
  orderItems?: {
    orderId?: string
    prodName?: string
    orderStatus?: string
    kgold?: number
    prodPoint?: number
    totalPrice?: number
    quantity?: string
  }[]
  /** More of each line, at the same position. */
  remote?: {
    orderItems?: {
      isProm?: string
      productChannelType?: string
      productPojo?: { productId?: string; couponType?: string }
    }[]
  }
}

export interface MallPage {
  orders?: MallEntry[]
  total?: number
}

export interface Questionnaire {
  orderId: string
  linkUrl?: string
  isShow?: boolean
}

export interface RiderPosition {
  riderPhone?: string
  lat?: number | string
  lng?: number | string
}

export interface DetailLine {
  linkId?: string
  nameCN?: string
  nameEN?: string
  nameEn?: string
  price?: number
  realPrice?: number
  quantity?: number
  primeCardName?: string
  promotionCode?: string
  couponCode?: string
  promotionType?: number
  specialProductFlag?: number | string
  sizeName?: string
  baseName?: string
  itemDesc?: string
  imageName?: string
  mealFlag?: boolean
  mealItems?: { nameCN?: string; baseName?: string; imageName?: string }[]
}

export interface OrderDetail {
  orderId?: string
  id?: string
  orderNo?: string
  status?: number | string
  businessApp?: string
  /** Who the customer is to the benefits platform that the order came through. */
  openId?: string
  storeCode?: string
  systemId?: string
  itemCount?: number
  items?: DetailLine[]
  donation?: number
  totalFee?: number
  orderTotal?: number
  orderValue?: number
  orderDate?: Time
  orderTime?: Time
  orderExpireTime?: Time
  bookingDate?: Time
}

export interface InvoiceStatus {
  resultCode?: string
  error?: string
  data?: {
    invoiceStatus?: string
    invoiceAmount?: number | string | null
    orderNumber?: string
    contactPhone?: string
    /** The restaurant may be called. */
    isJoin?: boolean
  }
}
