import type { Poi } from './wire'

/** A place as the address pages hand it to each other, until it is saved. */
export interface Place {
  id: string
  name: string
  /** Street and number. */
  address: string
  mainAddress: string
  latitude: number
  longitude: number
  cityCode: string
  cityName: string
  gbCityCode: string
  /** A street, whose position is known only with the house number. */
  isStreet: boolean
  provinceCityDistrictAddresses: string
  distance?: number
}

/** Nothing for a place of which nobody knows where it is. */
export function placeOf(poi: Poi): Place | undefined {
  const { id, name, address, location, typecode, pname, cityname, adname, cityCode, gbCityCode, distance } =
    poi
  if (!location) return
  const [longitude, latitude] = location.split(',').map(Number)
  return {
    id,
    name,
    address,
    mainAddress: name,
    latitude,
    longitude,
    cityCode,
    cityName: cityname,
    gbCityCode,
    isStreet: Boolean(typecode?.startsWith('19')),
    // A city that is a province is named once.
    provinceCityDistrictAddresses: [...new Set([pname, cityname, adname])].join(''),
    distance,
  }
}
