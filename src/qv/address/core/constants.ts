/*
 * Holds the names that the address module shares: its events with the types of what they carry, a
 * storage key and the module's prefix. `moduleName` goes into event names and is also the prefix
 * of `addressStorage`, so a change to it reaches both.
 */
import { systemInfo } from '@/common/base-core/metrics'
import type { Place } from './placeOf'
import type { SaveOutcome } from './wire'

declare module '@/platform/events' {
  interface AppEvents {
    [EventNames.onSaveAddressSuccess]: [outcome: SaveOutcome]
    [EventNames.onAddressSelect]: [place: Place]
    [EventNames.onSearchResultSelect]: [place: Place]
    [EventNames.onBulkDeliveryChangePreferredRestaurant]: [store: { storeName?: string; storeCode: string }]
  }
}

export const moduleName = 'address'
export const WIDTH = systemInfo.screenWidth
export const LOCATION_AUTH_REFUSED = 'LOCATION_AUTH_REFUSED'

/**
 * `as const` makes the names literal types, without which they could not serve as keys in
 * `AppEvents`.
 */
export const EventNames = {
  onSaveAddressSuccess: `__${moduleName}_onSaveAddressSuccess`,
  onAddressSelect: `__${moduleName}_onAddressSelect`,
  mapShowByCity: `__${moduleName}_mapShowByCity`,
  addressSearchHistory: `__${moduleName}_addressSearchHistory`,
  onSearchResultSelect: `__${moduleName}_onSearchResultSelect`,
  orderDetailEditAddress: 'orderdetail-edit-address',
  onBulkDeliveryChangePreferredRestaurant: `__${moduleName}_onBulkDeliveryChangePreferredRestaurant`,
} as const
