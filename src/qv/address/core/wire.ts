import type { FormChanges } from '@/common/base-core/utilities/changedFields'
import type {
  BookingExt,
  BookingMerge,
  BookingOffList,
  StoreRecord,
  StoreReminders,
  Whereabouts,
} from '@/qv/stores/core/wire'

export interface DeliveryAddress {
  id: string
  name: string
  phone: string
  /** 0 not said, 1 a man, 2 a woman. */
  gender: number
  /** The place or street. */
  mainAddress: string
  /** House, floor and room. */
  supplementalAddress: string
  /** The two above in one. */
  address: string
  houseNumber?: number
  label?: string
  addrType?: number | string
  cityCode?: string
  cityName?: string
  gbCityCode: string
  longitude: number | string
  latitude: number | string
  modifyDate?: number
  /** Whether a store delivers there. */
  inRange?: boolean
}

export type NewAddress = Omit<DeliveryAddress, 'id'>

export type EditedAddress = DeliveryAddress & FormChanges

export interface AddressBook {
  customerId: string
  phone?: string
  addressList: DeliveryAddress[]
  addressMaxNumber?: number
  isCustomerApiDemotion?: boolean
}

export interface SavedAddress {
  addressId: string
  /** The book held it already. */
  exist: boolean
}

/** What the edit page tells whoever opened it. */
export interface SaveOutcome {
  /** It was left without saving. */
  editBack?: boolean
  address?: DeliveryAddress
  isExist?: boolean
  isFrom?: 'addEdit'
}

/** The store that serves an address. Where none does, only `reminders` is there and says why. */
export interface NearestStore {
  storeCode?: string
  store?: StoreRecord
  reminders?: StoreReminders
  bookingExt?: BookingExt
  bookingMerge?: BookingMerge
  bookingOffList?: BookingOffList
  bookingInterval?: number
  /** Minutes until an order is at the door. */
  deliveryTime?: number
  storePublicSign?: string
  /** A ZAP store that serves the address as well. */
  zapStore?: NearestStore
}

export interface StoreQuery extends Whereabouts {
  bookingTime?: number | string
  mainAddress?: string
  supplementalAddress?: string
  addressId?: string
  addrType?: number | string
  /** This store and no other. */
  filterStoreCode?: string
  /** This store if it can. */
  addressAndStoreEarly?: { storeCode?: string }
}

export interface AddressStoresQuery extends StoreQuery {
  /** Only stores that have this product. */
  linkId?: string
  linkIdAppoint?: string
  bookingDate?: number
  mylngPhone?: number | string
  mylatPhone?: number | string
  stypeClassIdConfig?: unknown
}

export type StoreDetailKey = Pick<
  StoreRecord,
  'typeCode' | 'storeCode' | 'stype' | 'marketcode' | 'gbCityCode' | 'dayParts'
>

/** What a store's card shows beyond the store itself; prices in fen. */
export interface StoreDetail {
  deliveryTime: number
  products: { linkId: string; showNameCn: string; imageUrl: string; price: number }[]
}

export interface StoreCheck {
  store?: StoreRecord
  /** 0 it delivers at that time; 2 not now, 3 not at the booked time, but it can be booked; else not at all. */
  checkResult: number
  checkMsg?: string
}

export interface FullBookingQuery extends Whereabouts {
  stype?: number | string
  /** Whether the store is of `stype`, or of any other. */
  stypeInclude?: boolean
  filterStoreCode?: string
}

/** A place as the map service names it. */
export interface Poi {
  id: string
  name: string
  address: string
  /** "longitude,latitude". */
  location?: string
  /** Those that begin with "19" are streets and house numbers. */
  typecode?: string
  /** Province, city and district. */
  pname: string
  cityname: string
  adname: string
  cityCode: string
  gbCityCode: string
  /** Metres from the position that was asked about. */
  distance?: number
}

/** The map service's replies; their status is 1 when something was found. */
export interface PlaceSearch {
  status: number | string
  pois?: Poi[]
}
export interface Geocodes {
  status: number | string
  geocodes?: { location: string }[]
}
export interface ReverseGeocode {
  status: number | string
  /** "10000" when all went well. */
  infocode?: string
  regeocode?: {
    formatted_address: string
    pois: Poi[]
    /** The four municipalities are provinces without a city. */
    addressComponent?: { province?: string; city?: string }
  }
}
