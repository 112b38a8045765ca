/** What the services around the nearest store say. The backend's routes are typed by the same records. */

export interface NearStoreRecord {
  storeCode: string
  storeName: string
  address: string
  phone?: string
  /** The city's national code and its name. */
  gbCityCode: string
  cityName?: string
  lat?: number
  lng?: number
  /** The address of a picture of it. */
  path?: string
  /** Times of the day; the same twice for one that never closes. */
  starttime?: string
  endtime?: string
  /** Metres from the customer; missing when that is not known. */
  distance?: number
  /** The guests' rating; missing when nobody has rated it. */
  score?: number
  reviewCount?: number
}

export interface NearStoreReply {
  /** Missing when there is no store. */
  data?: NearStoreRecord
}

/** The answer of the chat's service, in the wrapping of the gateway before it. */
export interface ChatCodeReply {
  error: number | null
  body?: { body?: { qrCode?: string } }
}

/** What a city's restaurants have to say at present. */
export interface CityNews {
  notice?: string
}
