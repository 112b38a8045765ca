import { getLocation } from '@/common/base-core/utilities/location'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { StoreRequestService } from './StoreRequestService'

interface Found {
  /** Nothing when the phone does not tell. */
  here?: { latitude: number; longitude: number }
  /** The nearest one that is open. */
  store?: StoreRecord
}

/** The restaurant in which the customer is, or to which they could go. */
export async function nearestStore(): Promise<Found> {
  const here = await getLocation()
  if (!here) return {}
  const { latitude: mylat, longitude: mylng } = here
  try {
    return { here, store: (await StoreRequestService.recommendStore({ mylat, mylng })).data?.store }
  } catch (error) {
    console.warn('The nearest store could not be asked for.', error)
    return { here }
  }
}
