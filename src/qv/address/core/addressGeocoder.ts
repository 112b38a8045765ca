/*
 * Looks up places and positions with GET requests and gives back the service's reply unparsed, or
 * null. The three lookups differ in path and query; `ask` builds the URL, sends it and turns a
 * rejection into null, so callers have a value to test and no exception to catch.
 */
import { hostAddress } from '@/common/network/deployment'
import { fetchWithErrCode } from '@/common/network/fetchJSON'
import { placeTypesOf } from './placeTypes'
import type { Geocodes, PlaceSearch, ReverseGeocode } from './wire'

const options = {
  method: 'GET',
  headers: { Accept: 'application/json', 'Content-Type': 'application/x-www-form-urlencoded;charset=UTF-8' },
}

/** Null for a failure, which the request layer shows. */
function ask<Reply>(path: string, query: Record<string, string | number | boolean>): Promise<Reply | null> {
  // Values are escaped, keys are not: a `location` of "121.4,31.2" goes out as
  // `location=121.4%2C31.2`. An undefined value would be sent as the word "undefined", which the
  // conditional spread of `brand` below avoids.
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
  const url = `${hostAddress('geo')}_amap/qv/restapi/v3/${path}?${pairs.join('&')}`
  return fetchWithErrCode<Reply>(url, options, 5000, () => null, undefined, true, false).catch(() => null)
}

/** The map service, through the maker's proxy. */
export const addressGeocoder = {
  getPosInfoByLatLon: (latitude: number | string, longitude: number | string) =>
    ask<ReverseGeocode>('geocode/regeo', { location: `${longitude},${latitude}`, radius: '1000' }),

  getAddressByKeyWord: async (keywords: string, city: string, gbCityCode?: string, brand?: string) =>
    ask<PlaceSearch>('place/text', {
      keywords,
      city,
      types: await placeTypesOf(gbCityCode),
      offset: 20,
      citylimit: true,
      extensions: 'all',
      children: 1,
      ...(brand && { brand }),
    }),

  getPositionByAddress: (address: string) => ask<Geocodes>('geocode/geo', { address }),
}
