import { actions } from './index'
import type { NearestStore } from './wire'

interface AddressPlace {
  longitude: number | string
  latitude: number | string
  filterStoreCode?: string
  /** The store that the customer would rather have, where it delivers. */
  prefer?: string
}

/** Null for an empty answer, and for a failure, which the request layer shows. */
export async function getNearStore({
  longitude,
  latitude,
  filterStoreCode,
  prefer,
}: AddressPlace): Promise<NearestStore | null> {
  const found = await actions
    .nearStore({
      mylng: longitude,
      mylat: latitude,
      filterStoreCode,
      addressAndStoreEarly: prefer ? { storeCode: prefer } : undefined,
    })
    .catch(() => null)
  return found && Object.keys(found).length > 0 ? found : null
}
