/*
 * Gives the phone's position, either asked for anew or taken from the host's memory, in one
 * checked form. Whatever goes wrong on the way is logged and reaches the caller as a rejection.
 */
import { appService } from '@/common/base-core/hostServices'
import { oru } from '@/common/base-core/oru'
import { type LatLng, toLatLng } from '@/platform/geo'

/**
 * The host may answer with JSON text or an object. No answer gives undefined coordinates, which
 * the caller checks.
 */
async function cachedPosition() {
  const cached = await appService?.getCachedLocation()
  const { lat, lng } = (typeof cached === 'string' ? JSON.parse(cached) : cached) ?? {}
  return { latitude: lat, longitude: lng }
}

export const locationService = {
  /** The phone's position, found anew or as the host remembers it. The caller shows a failure. */
  async relocation(fresh = false): Promise<LatLng> {
    try {
      const answer = await (fresh ? oru.getLocation() : cachedPosition())
      const position = toLatLng(answer.latitude, answer.longitude)
      if (!position) throw new Error('getCurrentPosition latitude & longitude is empty')
      // The checked coordinates come last, so they replace the raw ones while other fields of the
      // answer stay.
      return { ...answer, ...position }
    } catch (error) {
      console.log('locationService', error)
      throw error
    }
  },
}
