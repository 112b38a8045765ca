import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import type { Geocodes, PlaceSearch, Poi, ReverseGeocode } from '@/qv/address/core/wire'
import { json, type Site } from '../http'
import { findCity } from '../model/cities'
import { type Place, placeOfAddress, placesAround, searchPlaces } from '../model/places'

const locationOf = ({ longitude, latitude }: LatLng) => `${longitude},${latitude}`

function poi(place: Place, from?: LatLng): Poi {
  const { id, name, address, kind, district, city } = place
  return {
    id,
    name,
    address,
    location: locationOf(place),
    typecode: kind,
    pname: city.province,
    cityname: `${city.name}市`,
    adname: district,
    cityCode: city.code,
    gbCityCode: city.gbCode,
    distance: from && Math.round(metresBetween(place, from)),
  }
}

/** Around "longitude,latitude". */
export function poisAround(location: unknown, radius: unknown): Poi[] {
  const [longitude, latitude] = String(location).split(',')
  const position = toLatLng(latitude, longitude)
  return position ? placesAround(position, Number(radius)).map((place) => poi(place, position)) : []
}

type Query = Record<string, string | undefined>

const questions: Record<string, (query: Query) => PlaceSearch | Geocodes | ReverseGeocode> = {
  'place/text': ({ keywords = '', city: name, offset }) => {
    const city = findCity(name)
    const found = city ? searchPlaces(city, keywords) : []
    return { status: '1', pois: found.slice(0, Number(offset) || 20).map((place) => poi(place)) }
  },
  'geocode/geo': ({ address = '' }) => {
    const place = placeOfAddress(address)
    return place ? { status: '1', geocodes: [{ location: locationOf(place) }] } : { status: '0' }
  },
  'geocode/regeo': ({ location, radius }) => {
    const pois = poisAround(location, radius)
    if (pois.length === 0) return { status: '0' }
    const { pname: province, cityname, adname, address, name } = pois[0]
    const addressComponent = { province, city: province === cityname ? '' : cityname }
    const formatted_address = cityname + adname + address + name
    return { status: '1', infocode: '10000', regeocode: { formatted_address, pois, addressComponent } }
  },
}

/** The proxy of the map service; it asks for no signature. */
export const geocoderSite: Site = ({ path, query }) => {
  const question = /^\/hosts\/geo\/_amap\/qv\/restapi\/v3\/(\w+\/\w+)$/.exec(path)?.[1]
  const answer = question && questions[question]?.(Object.fromEntries(new URLSearchParams(query)))
  return answer ? json(answer) : undefined
}
