import { metresBetween } from '@/platform/geo'
import { selectionStorage } from '@/qv/stores/core/storage'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import type { CityRecord, Position } from '@/qv/stores/core/wire'
import { cityService } from './cityService'
import { SHANGHAI } from './constants'

interface LookUpOptions {
  skipCache?: boolean
  disabledErrTip?: boolean
}

/** A phone that is farther from where its city was looked up may be in another one. */
const sameCityMetres = 5000

/** The city that the phone is in, and the one that the customer has chosen. */
export class CityData {
  private lookedUpAt?: Position

  /** The city of a position, or of the phone; null when that cannot be told. */
  async getCityByRgeoCode(
    { skipCache, disabledErrTip }: LookUpOptions = {},
    given?: Position,
  ): Promise<CityRecord | null> {
    const position = given ?? (await storesLocationService.getLocation({ skipCache }).catch(() => undefined))
    if (!position) return null
    const isThere = this.lookedUpAt && metresBetween(position, this.lookedUpAt) < sameCityMetres
    const known = !given && !skipCache && isThere && this.getGpsCitySync()
    if (known) return known
    try {
      const from = { mylat: position.latitude, mylng: position.longitude }
      const city = (await cityService.getCityByRgeoCode(from, { disabledErrTip })).data?.city
      if (city && !given) {
        this.setGpsCity(city)
        this.lookedUpAt = position
      }
      return city ?? null
    } catch (error) {
      console.log('cityData getCityByRgeoCode', (error as Error | undefined)?.message)
      return null
    }
  }

  getGpsCitySync = () => selectionStorage.getData('gpsCity')
  getDefaultCity = () => SHANGHAI
  getCurrentCitySync = () =>
    selectionStorage.getData('selectedCity') ?? this.getGpsCitySync() ?? this.getDefaultCity()

  setGpsCity = (gpsCity: CityRecord) => selectionStorage.setData({ gpsCity })
  /** Null drops the choice. */
  setSelectedCity = (selectedCity: CityRecord | null) => selectionStorage.setData({ selectedCity })
}

export default new CityData()
