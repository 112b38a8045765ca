import { getStorageData } from '@/common/network/versioned-json/getStorage'
import { PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'

const FRESH_FOR = 840_000

export const LbsPreloadService = {
  /** The start data that the host app has fetched ahead; null when there is none, or it is too old. */
  async getData(): Promise<unknown> {
    if (DataControl.getValue('portalType') === PORTAL_TYPE.DELIVERY_EXPERIENCE) return null
    const { data: entry } = await getStorageData<{ data?: unknown; time: number }>('initLBSData1')
    return entry?.data && entry.time + FRESH_FOR >= Date.now() ? entry.data : null
  },
}
