/*
 * Names the routes of the store pages and the events they send each other; the declaration types
 * their arguments, so citySelected carries the picked city and favoritedChanged carries nothing.
 */
import type { CityRecord } from '@/qv/stores/core/wire'

declare module '@/platform/events' {
  interface AppEvents {
    [CustomEventNames.favoritedChanged]: []
    [CustomEventNames.citySelected]: [city: CityRecord]
  }
}

export const StorePageNames = {
  list: '@/common/storesModules/pages/list',
  search: '@/common/storesModules/pages/search',
  cities: '@/common/storesModules/pages/cities',
  map: '@/common/storesModules/pages/map',
} as const

export const CustomEventNames = {
  favoritedChanged: '__storesModule_favoritedChanged',
  citySelected: '__storesModule_citySelected',
} as const
