/*
 * Finds where the phone is and which city that lies in, remembering enough to avoid needless
 * questions. A refusal is kept in storage, the last city answer in a module variable that callers
 * share. `getCurrentLatLon` turns a failure into null, whereas `getCityInfoWithLocation` passes
 * the rejection on.
 */
import { getLocationPermission } from '@/qv/stores/core/locationUtils'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import type { CityRecord, Position, Whereabouts } from '@/qv/stores/core/wire'
import { LOCATION_AUTH_REFUSED } from './constants'
import { addressStorage } from './storage'

/** A city with the position in it; empty where the position lies in none. */
export type GpsLocation = Partial<Omit<CityRecord, keyof Position> & Position & { cityName: string }>

interface LocatedCity extends Position {
  cityName?: string
  cityCode?: string
  gbCityCode?: string
  gpsLocation: GpsLocation
}

const getUserAuthSetting = async ({ fromSettingPage = false } = {}) => ({
  location: await getLocationPermission(fromSettingPage),
})

/** Never fails. A customer who has refused is not troubled again until the permission is there. */
async function getCurrentLatLon(): Promise<Position | null> {
  const { location: allowed } = await getUserAuthSetting()
  if (!allowed && addressStorage.getData(LOCATION_AUTH_REFUSED)) return null
  try {
    const position = await storesLocationService.getLocation()
    addressStorage.setData({ [LOCATION_AUTH_REFUSED]: false })
    return position
  } catch {
    // Where the permission was there, the failure has another cause and is not noted as a refusal.
    if (!allowed) addressStorage.setData({ [LOCATION_AUTH_REFUSED]: true })
    return null
  }
}

interface CityQuestion {
  gpsPosition?: Partial<Position> | null
  getCityInfo(position: Whereabouts): Promise<CityRecord | null | undefined>
}

function locatedIn(city: CityRecord | null | undefined, position: Position): LocatedCity {
  if (!city) return { ...position, gpsLocation: {} }
  const { cityNameZh: cityName, cityCode, gbCityCode } = city
  // `position` is spread after `city`, so the coordinates are those that were asked about and not
  // the city's own.
  return { ...position, cityName, cityCode, gbCityCode, gpsLocation: { ...city, ...position, cityName } }
}

/**
 * Holds the promise, not the result, so a second question that comes while the first is under way
 * shares its answer. `getCityInfo` is not part of the comparison.
 */
let last: (Position & { answer: Promise<LocatedCity> }) | undefined

/** The same position is asked about once, unless the question failed. */
async function getCityInfoWithLocation({ gpsPosition, getCityInfo }: CityQuestion) {
  const { latitude, longitude } = gpsPosition ?? {}
  if (!latitude || !longitude) return undefined
  if (last?.latitude === latitude && last.longitude === longitude) return last.answer
  const position = { latitude, longitude }
  const answer = getCityInfo({ mylat: latitude, mylng: longitude }).then((city) => locatedIn(city, position))
  last = { ...position, answer }
  answer.catch(() => {
    // A question about another position may have taken the place of this one meanwhile, and its
    // entry must stay.
    if (last?.answer === answer) last = undefined
  })
  return answer
}

export const addressLocation = { getUserAuthSetting, getCurrentLatLon, getCityInfoWithLocation }
