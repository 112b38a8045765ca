import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { StoreRecord } from '@/qv/stores/core/wire'
import type { CartReply, RememberedLine } from './cart'
import type { MenuReply } from './menu'

export interface LoginData {
  user?: { ticket: string[]; phoneDescription: string; userCode: string; id: string }
}

/** Where a cart goes or is fetched, when, and how it is packed. */
export interface CartPlace {
  storeCode?: string
  /** Of a delivery to a saved address. */
  addressId?: string
  bookingDate?: number
  packType?: string
  /** The customer has asked for this store, which can be booked when it is closed now. */
  isNamed?: boolean
  /** It has been ordered for a booked time, and may not be meant for now. */
  wasForLater?: boolean
}

/** Positions travel as text. */
export interface StartParams {
  body: { geoLocation: { lng?: string; lat?: string; addressId?: string }; callScene?: string }
  includeStypes?: string
  retentionAddressId?: string
  primeStoreCode?: string
  /** Goes before what lies nearest to the position, as far as it can still be had. */
  place?: CartPlace
  /** The remembered cart; what of it can still be had is in the new one. */
  cartItems?: RememberedLine[]
}

/** Where a delivery goes, and who brings it. */
export interface DeliveryPlace {
  /** The member's address that was asked for or lies at the position; else the position itself, without `id`. */
  addressCombine: Partial<DeliveryAddress>
  webNearestStore: NearestStore
  tipType?: string
}

interface TakeoutPlace {
  storeRecommend?: StoreRecord
  /** The nearest ones, the recommended one among them. */
  stores?: StoreRecord[]
}

/** Everything that the first screen needs. Cart and menu come only with a store that takes orders now. */
export interface StartReply extends CartReply {
  dataAddr?: DeliveryPlace
  dataRecommend?: TakeoutPlace
  dataMenu?: MenuReply
}
