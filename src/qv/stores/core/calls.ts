import type { Call, NoParams } from '@/qv/ordering/wire/calls'
import type {
  CityList,
  CityRecord,
  FavoriteStores,
  StoreRecord,
  StoreSearch,
  ThemeActivity,
  TimesByDay,
  Whereabouts,
} from './wire'

/** Without a position the search starts from the named store, else from the middle of the city. */
export interface StoreSearchQuery extends Partial<Whereabouts> {
  gbCityCode?: string
  cityCode?: string
  storeCode?: string
  callScene?: string
  /** Store types, joined by commas. */
  includeStypes?: string
}

type StoreNamed = { storeCode: string } & Partial<Whereabouts>

declare module '@/qv/ordering/wire/calls' {
  interface OrderingCalls {
    '/api/v2/city/cities': Call<NoParams, CityList>
    /** No city where the brand has none. */
    '/api/v2/city/getCityByRgeoCode': Call<Whereabouts, { city?: CityRecord }>
    '/api/v2/store/searchByLbs': Call<StoreSearchQuery, StoreSearch>
    '/api/v2/store/searchByCityCodeAndKeyword': Call<StoreSearchQuery & { keyword: string }, StoreSearch>
    '/api/v2/store/searchByLinkId': Call<StoreSearchQuery & { linkId: string }, StoreSearch>
    /** The code of a counter is answered with its store; no store for an unknown code. */
    '/api/v2/store/validStore': Call<StoreNamed, { store?: StoreRecord }>
    '/api/v2/store/getStoreTip': Call<StoreNamed, { tip: string }>
    '/api/v2/store/getFullBookingTime': Call<StoreNamed, { fullBookingTime?: TimesByDay }>
    '/api/v2/store/getStoreTypes': Call<
      { gbCityCode: string; activityId?: string; storeSource?: string },
      { storeTypeFlags: string[] }
    >
    '/api/v2/store/themeActivity': Call<{ gbCityCode: string }, Partial<ThemeActivity>>
    '/api/v2/customer/queryStores': Call<Partial<Whereabouts>, FavoriteStores>
    '/api/v2/customer/addStore': Call<StoreNamed, NoParams>
    '/api/v2/customer/delStore': Call<StoreNamed, NoParams>
  }
}
