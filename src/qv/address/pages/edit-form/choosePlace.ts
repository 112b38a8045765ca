import { showLoadingIfLate } from '@/platform/feedback'
import { actions } from '@/qv/address/core'
import { addressApi } from '@/qv/address/core/addressApi'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { type Place, placeOf } from '@/qv/address/core/placeOf'
import { confirmService } from '@/qv/address/services/ConfirmService'
import { searchService } from '@/qv/address/services/SearchService'
import { quietly } from '@/qv/stores/core/PlacesClient'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import type { AddressForm } from './addressForm'

/**
 * On the map where the phone has a position, else by typing. To find it and its city may take seconds, and nothing
 * opens for a customer who has left the form meanwhile.
 */
export async function choosePlace(hasLeft: () => boolean): Promise<Place | undefined> {
  const hideLoading = showLoadingIfLate({ title: '定位中' })
  const gpsPosition = await addressLocation.getCurrentLatLon()
  const city = await addressLocation
    .getCityInfoWithLocation({ gpsPosition, getCityInfo: actions.getCityInfo })
    .catch(() => undefined)
  hideLoading()
  if (hasLeft()) return
  if (!gpsPosition) return searchService.selectSearchResult({ source: 'edit' })
  if (city?.gbCityCode) actions.selectCityCode(city)
  return confirmService.selectAddress({ source: 'edit', ...gpsPosition })
}

/** On the map, from where the address lies now. */
export const movePlace = ({ latitude, longitude, cityCode, cityName, gbCityCode }: AddressForm) =>
  confirmService.selectAddress({ source: 'edit', latitude, longitude, cityCode, city: cityName, gbCityCode })

/** The place where the phone is. For a new address the place where it last was will do. */
export async function suggestPlace(isNew: boolean): Promise<Place | undefined> {
  const position =
    (await addressLocation.getCurrentLatLon()) ?? (isNew ? storesLocationService.getLocationSync() : null)
  if (!position) return
  // Nobody has asked for it, so nobody misses it.
  const reply = await addressApi.getPointBubbleAddress(position, quietly).catch(() => undefined)
  return reply?.data?.poi && placeOf(reply.data.poi)
}
