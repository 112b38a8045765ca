/*
 * Gives each store request a method with typed parameters, and settles how visible it is to the
 * customer. All of them go through the inherited `call`, which adds the current scene and posts to
 * the host given here. Everyone shares the one instance at the end, so a scene set by a popup
 * applies to the requests of the whole app.
 */
import { env } from '@/common/base-core/env'
import type { StoreSearchQuery } from './calls'
import { type CallOptions, PlacesClient, quietly } from './PlacesClient'
import type { Whereabouts } from './wire'

type From = Partial<Whereabouts>
/**
 * Favourites belong to a customer, so their methods demand a token at compile time.
 */
type Signed = { token: string }

/** Lists have a waiting view of their own. */
const unmasked: CallOptions = { showBusy: false }

class StoresApi extends PlacesClient {
  /**
   * A function, so that the domain is read from the configuration when it is asked for and not
   * when the client is built.
   */
  protected host = () => env.configs.storesDomain

  getAllCities = (options?: CallOptions) => this.call('/api/v2/city/cities', {}, options)

  /**
   * Options from the caller replace the default as a whole: passing only a `timeout` also drops
   * `showBusy: false`. The same goes for the other two searches.
   */
  searchByLbs = (query: StoreSearchQuery, options = unmasked) =>
    this.call('/api/v2/store/searchByLbs', query, options)
  searchByKeyword = (query: StoreSearchQuery & { keyword: string }, options = unmasked) =>
    this.call('/api/v2/store/searchByCityCodeAndKeyword', query, options)
  /** The stores that have a product. */
  getStoresByLinkId = (query: StoreSearchQuery & { linkId: string }, options = unmasked) =>
    this.call('/api/v2/store/searchByLinkId', query, options)
  /**
   * These answers only add to a page, so neither waiting nor failure is shown.
   */
  getStoreTypesByGbCityCode = (query: { gbCityCode: string; activityId?: string; storeSource?: string }) =>
    this.call('/api/v2/store/getStoreTypes', query, quietly)
  searchIPConfig = (gbCityCode: string) => this.call('/api/v2/store/themeActivity', { gbCityCode }, quietly)

  /**
   * Without options the request layer's own defaults apply, unlike in the searches above.
   */
  validStore = (query: { storeCode: string } & From, options?: CallOptions) =>
    this.call('/api/v2/store/validStore', query, options)
  getStoreTip = (storeCode: string) => this.call('/api/v2/store/getStoreTip', { storeCode }, quietly)
  getFullBookingTimes = (storeCode: string, options?: CallOptions) =>
    this.call('/api/v2/store/getFullBookingTime', { storeCode }, options)

  queryStores = (query: Signed & From) => this.call('/api/v2/customer/queryStores', query, quietly)
  addStore = (query: Signed & { storeCode: string }) => this.call('/api/v2/customer/addStore', query, quietly)
  delStore = (query: Signed & { storeCode: string }) => this.call('/api/v2/customer/delStore', query, quietly)
}

export const storesApi = new StoresApi()
