/*
 * Turns the address book, store lookups and map searches into requests, pairing a path from
 * `SERVER_CONFIG` with its query and passing both to the inherited `call`. The methods return the
 * reply as it comes; unwrapping it and dealing with a failure are left to the callers. One
 * instance is exported, so its `sceneType` is shared by whoever uses it.
 */
import { env } from '@/common/base-core/env'
import { type CallOptions, PlacesClient, quietly } from '@/qv/stores/core/PlacesClient'
import { SERVER_CONFIG } from './calls'
import { placeTypesOf } from './placeTypes'
import type {
  AddressStoresQuery,
  EditedAddress,
  FullBookingQuery,
  NewAddress,
  StoreDetailKey,
  StoreQuery,
} from './wire'

type Degrees = number | string
type InCity = { gbCityCode?: string | number }

/**
 * The common part of the two map queries. Longitude goes first, so latitude 31.2 and longitude
 * 121.4 become "121.4,31.2". The kinds of places depend on the city, which may mean waiting for
 * the settings file.
 */
async function around(latitude: Degrees, longitude: Degrees, { gbCityCode }: InCity) {
  return { location: `${longitude},${latitude}`, types: await placeTypesOf(gbCityCode), radius: '2000' }
}

class AddressApi extends PlacesClient {
  /**
   * Starts as 'menu' and is overwritten whenever an address popup prepares its options, so later
   * requests run under that popup's scene.
   */
  override sceneType = 'menu'
  /** Who lives where travels encrypted. */
  readonly encodeList = ['address.name', 'address.phone', 'address.supplementalAddress', 'address.address']

  protected host = () => env.configs.addressDomain

  getNearestStore = (query: StoreQuery, options?: CallOptions) =>
    this.call(SERVER_CONFIG.getNearestStoreApi, query, options)
  /** Whether one store delivers to the address at that time. */
  checkAddressStores = (query: StoreQuery & { storeCode: string }) =>
    this.call(SERVER_CONFIG.checkAddressStores, query)
  validateCustomerAddress = (query: StoreQuery, options?: CallOptions) =>
    this.call(SERVER_CONFIG.validateCustomerAddressApi, query, options)
  getFullBookingTimes = (query: FullBookingQuery, options?: CallOptions) =>
    this.call(SERVER_CONFIG.getFullBookingTimes, query, options)

  /**
   * Quiet unless the caller passes options, which replace `quietly` altogether and are not merged
   * with it.
   */
  getStoresByAddress = (query: AddressStoresQuery, options = quietly) =>
    this.call(SERVER_CONFIG.getStoresByaddressApi, query, options)
  getStoresByLinkIdAndAddress = (query: AddressStoresQuery, options?: CallOptions) =>
    this.call(SERVER_CONFIG.getInstockStoresDeliveryApi, query, options)
  batchSearchStoreDatils = (query: AddressStoresQuery & { stores: StoreDetailKey[] }) =>
    this.call(SERVER_CONFIG.batchSearchStoreDatils, query, quietly)

  getAddressList = (token: string, options?: CallOptions) =>
    this.call(SERVER_CONFIG.getAddressListApi, { token }, options)
  /**
   * `options` is spread last, so `{ showError: false }` leaves the list of encrypted fields in
   * place, while an `encodeList` in it would win. The address goes in as a shallow copy, which
   * keeps the caller's object apart from changes to its top-level fields.
   */
  addAddress = (token: string, address: NewAddress, options?: CallOptions) =>
    this.call(
      SERVER_CONFIG.addAddressApi,
      { token, address: { ...address } },
      { encodeList: this.encodeList, ...options },
    )
  updateAddress = (token: string, address: EditedAddress, options?: CallOptions) =>
    this.call(
      SERVER_CONFIG.updateAddressApi,
      { token, address: { ...address } },
      { encodeList: this.encodeList, ...options },
    )
  deleteAddress = (token: string, addressId: string, options?: CallOptions) =>
    this.call(SERVER_CONFIG.deleteAddressApi, { token, addressId }, options)

  /** The places near a position, nearest first. */
  getPosListByLatLon = async (
    latitude: Degrees,
    longitude: Degrees,
    { offset = 20, page = 1 } = {},
    city: InCity = {},
    options?: CallOptions,
  ) => {
    const query = {
      ...(await around(latitude, longitude, city)),
      extensions: 'all',
      children: 1,
      offset,
      page,
    }
    return this.call(SERVER_CONFIG.getPlaceAround, query, options)
  }

  /** The place that best names a position. */
  getPointBubbleAddress = async (
    { latitude, longitude, ...city }: { latitude: Degrees; longitude: Degrees } & InCity,
    options?: CallOptions,
  ) => this.call(SERVER_CONFIG.getPointBubbleApi, await around(latitude, longitude, city), options)
}

export const addressApi = new AddressApi()
