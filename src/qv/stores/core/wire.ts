/** What the store services say. Times of the day are "HH:mm", distances metres. */

export interface Position {
  latitude: number
  longitude: number
}

/** Where a question is asked from. */
export interface Whereabouts {
  mylat: number | string
  mylng: number | string
}

export interface DayPart {
  /** 1 and 8 are breakfast. */
  dayPartCode: number | string
  daypart_from?: string
  daypart_to?: string
}

/** One entry for each day from today: the ranges in which it can be booked, as "11:00-14:30". */
export type BookingRanges = string[][]

/** One entry for each day from today: what is closed for booking. */
export type BookingOffList = { offDay?: boolean; off?: string[] }[]

/** From a day, "YYYY-MM-DD", to some of its times. */
export type TimesByDay = Record<string, string[]>

export interface BookingExt {
  /** Takes orders for now. */
  boolImmediate?: boolean
  boolToday?: boolean
  boolTomorrow?: boolean
  /** For carry-out. */
  bookingArr?: BookingRanges
  /** The server's clock. */
  timeCur?: number | string
  storePublicSign?: string
}

export interface BookingMerge {
  /** The place is suspended. */
  disable?: boolean
  bookingNextStarttime?: string
  /** For delivery. */
  bookingArr?: BookingRanges
  /** Minutes by which a delivery may be early or late. */
  range?: number
}

export interface StoreReminders {
  boolCloseTag?: boolean
  /** What to say while the store is not open. */
  storeStatus?: string
  boolBreakfast?: boolean
  boolOutHours?: boolean
  nearEndRemind?: boolean
  nearEndForbid?: boolean
  /** Other stores lie close by. */
  dense?: boolean
  /** 1 all is well, 11 out of range, 21 no store in the city, 22 closed but bookable, 24 suspended. */
  tipType?: number | string
  /** As `tipType`, and 25 for a store that is closed and cannot be booked either. */
  tipTypeV2?: number
  /** Which of the reminder texts "tipState1" to "tipState7" the store bears, and the date in it. */
  tipState?: number
  tipDate?: string
}

/** Type 1 blocks orders for now. */
export interface StoreNotice {
  type: number
  message?: string
}

export interface StoreLabel {
  labelCode: string
  labelName: string
  stype: string
}

export interface StoreRecord {
  storecode: string
  /** The delivery flow's spelling of the code. */
  storeCode?: string
  storename: string
  address?: string
  phone?: string
  lat?: number | string
  lng?: number | string
  /** From the position that was asked about. */
  distance?: number
  /** The format: "1" an ordinary restaurant, "28" ZAP, "39" burgers, "40" skewers. Compared as text. */
  stype?: number | string
  storeType?: number | string
  /** One of `StoreTypeCodes`. */
  typeCode?: string
  marketcode?: string
  cityCode?: string
  gbCityCode?: string
  cityName?: string
  /** 1 in business, 3 suspended. */
  status?: number
  /** An end before the start lies on the next day; equal times mean all day. */
  starttime?: string
  endtime?: string
  /** From then on no food is sold that is fetched at once. */
  pickupsEnd?: string
  dayParts?: DayPart[]
  bookingFlag?: number | string
  /** Minutes between two slots. */
  bookingInterval?: number
  avaibileBookingDays?: number | string
  bookingStarttime?: string
  bookingEndtime?: string
  bookingNextStarttime?: string
  bookingNextEndtime?: string
  bookingExt?: BookingExt
  bookingMerge?: BookingMerge
  bookingOffList?: BookingOffList
  /** For each day the fixed times of a store that cannot be booked freely ("mode E"). */
  listEstoreArr?: string[][]
  /** Minutes until an order is at the door. */
  deliveryTime?: number
  /** Which amends the store promises for a late order. */
  timeoutType?: string
  reminders?: StoreReminders
  /** Type 2 is a kitchen that is behind. */
  busyInfo?: { busyType: number; showMenuBtn: boolean }
  /** "1" a favourite, "2" often visited. */
  favType?: string
  labelCodes?: string[]
  storePic?: { storeEnvirPic?: { url: string; title?: string }[] }
  /** Further places to fetch a meal; their codes are the store's with "_" and more. */
  subStores?: StoreRecord[]
  nearByStoreObj?: StoreRecord[]
  /** The member bundle adds these three to what it is told. */
  _reminder?: StoreNotice
  breakfastStart?: string
  breakfastEnd?: string
}

export interface StoreSearch {
  stores?: StoreRecord[]
  dessertStores?: StoreRecord[]
  storeReminders?: Record<string, StoreNotice>
  labels?: StoreLabel[]
}

export interface FavoriteStores {
  stores: StoreRecord[]
  storecodes: string[]
  oftencodes: string[]
  /** The customer service runs in a reduced mode. */
  isCustomerApiDemotion?: boolean
}

export interface CityRecord {
  cityCode: string
  cityNameEn: string
  cityNameZh: string
  districtCode: string
  districtName: string
  gbCityCode: string
  latitude: string
  longitude: string
}

export interface CityList {
  allCities: CityRecord[]
  hotCities: CityRecord[]
}

/** A campaign that has a tab of its own in the store lists of a city. */
export interface ThemeActivity {
  activityId: string
  tabImg: string
}

export interface ServiceReply<Data = undefined> {
  code: number
  msg?: string
  data: Data
}
