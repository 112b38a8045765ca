/*
 * Lists the server paths of the address module and ties them to the types of what is sent and what
 * comes back. `SERVER_CONFIG` gives callers a name for a path, and the block at the end adds paths
 * as keys to `OrderingCalls`, where the query and reply types are found. Apart from the path table
 * nothing here exists at run time.
 */
import type { Call, NoParams } from '@/qv/ordering/wire/calls'
import type { StoreRecord, TimesByDay } from '@/qv/stores/core/wire'
import type {
  AddressBook,
  AddressStoresQuery,
  EditedAddress,
  FullBookingQuery,
  NearestStore,
  NewAddress,
  Poi,
  SavedAddress,
  StoreCheck,
  StoreDetail,
  StoreDetailKey,
  StoreQuery,
} from './wire'

/**
 * `as const` keeps the paths as literal types, which can match the keys of `OrderingCalls`;
 * widened to `string` they would match none. A path that changes here has to change there too, odd
 * spelling included.
 */
export const SERVER_CONFIG = {
  checkAddressStores: '/api/v2/misc/checkByAddressStores',
  getStoresByaddressApi: '/api/v2/misc/getStoresByAddress',
  getInstockStoresDeliveryApi: '/api/v3/menuStore/getInstockStoresDelivery',
  batchSearchStoreDatils: '/api/v3/misc/batchSearchStoreDatils',
  getNearestStoreApi: '/api/v2/misc/getNearestStore',
  getAddressListApi: '/api/v2/customer/getCustomerByUserId',
  updateAddressApi: '/api/v2/customer/updateAddress',
  deleteAddressApi: '/api/v2/customer/deleteAddress',
  addAddressApi: '/api/v2/customer/addAddress',
  validateCustomerAddressApi: '/api/v2/misc/validateCustomerAddress',
  lbsStoreApi: '/api/v2/misc/lbsStore',
  batchAddAddress: '/api/v2/customer/batchAddAddress',
  getFullBookingTimes: '/api/v2/general/getFullBookingTimeByPosition',
  getPlaceAround: '/api/v2/city/getPlaceAround',
  getPointBubbleApi: '/api/v2/city/pointBubble',
} as const

/**
 * What both map calls send, as `around` in `addressApi` builds it.
 */
interface Around {
  /** "longitude,latitude". */
  location: string
  types: string
  radius: string
}

declare module '@/qv/ordering/wire/calls' {
  // Merged into the interface that the other module declares, so entries from there stay valid.
  // The token that `AddressApi` sends along does not appear in these types.
  interface OrderingCalls {
    '/api/v2/misc/checkByAddressStores': Call<StoreQuery & { storeCode: string }, StoreCheck>
    '/api/v2/misc/getStoresByAddress': Call<AddressStoresQuery, { stores: StoreRecord[] }>
    '/api/v3/menuStore/getInstockStoresDelivery': Call<AddressStoresQuery, { stores: StoreRecord[] }>
    /** By store code. */
    '/api/v3/misc/batchSearchStoreDatils': Call<
      AddressStoresQuery & { stores: StoreDetailKey[] },
      Record<string, StoreDetail>
    >
    '/api/v2/misc/getNearestStore': Call<StoreQuery, NearestStore>
    /** Refuses a place that no store delivers to. */
    '/api/v2/misc/validateCustomerAddress': Call<StoreQuery, NoParams>
    '/api/v2/general/getFullBookingTimeByPosition': Call<FullBookingQuery, { fullBookingTime?: TimesByDay }>
    '/api/v2/customer/getCustomerByUserId': Call<NoParams, AddressBook>
    '/api/v2/customer/addAddress': Call<{ address: NewAddress }, SavedAddress>
    '/api/v2/customer/updateAddress': Call<{ address: EditedAddress }, SavedAddress>
    '/api/v2/customer/deleteAddress': Call<{ addressId: string }, NoParams>
    /** `offset` is the size of a page. */
    '/api/v2/city/getPlaceAround': Call<
      Around & { extensions: string; children: number; offset: number; page: number },
      { pois: Poi[] }
    >
    '/api/v2/city/pointBubble': Call<Around, { poi?: Poi }>
  }
}
