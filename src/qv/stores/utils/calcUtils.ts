/*
 * Adds distance helpers to the shared calculations; being spread first, those give way to a member
 * of the same name here.
 */
import { calcUtils as times } from '@/common/storesModules/utils/calcUtils'
import { metresBetween, toLatLng } from '@/platform/geo'

type Degrees = number | string | undefined

export const calcUtils = {
  ...times,

  /** Metres; 0 when a value is missing. */
  distance(lat1: Degrees, lng1: Degrees, lat2: Degrees, lng2: Degrees): number {
    const [one, other] = [toLatLng(lat1, lng1), toLatLng(lat2, lng2)]
    return one && other ? Math.round(metresBetween(one, other) * 1e4) / 1e4 : 0
  },

  distanceInHans(metres = 0): string {
    // Rounded before comparing, so 1000.4 stays "1000m", while 1049 becomes "1.0km".
    const whole = Math.round(metres)
    if (whole > 1000) return `${(whole / 1000).toFixed(1)}km`
    return whole > 0 ? `${whole}m` : ''
  },
}
