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

/** The restaurant in which the customer is, or to which they could go; the one whose code was scanned comes first. */
export async function nearestStore(scannedCode?: string): Promise<Found> {
  const here = await getLocation()
  const from = here && { mylat: here.latitude, mylng: here.longitude }
  try {
    const scanned =
      scannedCode && (await StoreRequestService.validStore({ storeCode: scannedCode, ...from })).data?.store
    if (scanned) return { here: here ?? undefined, store: scanned }
    if (!here || !from) return {}
    return { here, store: (await StoreRequestService.recommendStore(from)).data?.store }
  } catch (error) {
    console.warn('The nearest store could not be asked for.', error)
    return { here: here ?? undefined, isUnanswered: true }
  }
}
