import { getLocation } from '@/common/base-core/utilities/location'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { StoreRequestService } from './StoreRequestService'

interface Found {
  /** Nothing when the phone does not tell. */
  here?: { latitude: number; longitude: number }
  /** The nearest one that is open. */
  store?: StoreRecord
  /** Nobody has answered: there may be one. */
  isUnanswered?: boolean
}

/** The pages have words of their own for it. */
const quietly = { isQuiet: true }

/** The restaurant in which the customer is, or to which they could go; the one whose code was scanned comes first. */
export async function nearestStore(scannedCode?: string): Promise<Found> {
  const here = await getLocation()
  const from = here && { mylat: here.latitude, mylng: here.longitude }
  try {
    if (scannedCode) {
      const asked = { storeCode: scannedCode, ...from }
      const { store } = (await StoreRequestService.validStore(asked, quietly)).data ?? {}
      if (store) return { here: here ?? undefined, store }
    }
    if (!here || !from) return {}
    return { here, store: (await StoreRequestService.recommendStore(from, quietly)).data?.store }
  } catch (error) {
    console.warn('The nearest store could not be asked for.', error)
    return { here: here ?? undefined, isUnanswered: true }
  }
}
