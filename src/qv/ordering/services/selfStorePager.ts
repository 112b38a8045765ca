import { clamp } from '@/common/base-core/number'
import type { StoreDetail, StoreDetailKey } from '@/qv/address/core/wire'
import type { StoreRecord } from '@/qv/stores/core/wire'

export const DEFAULT_SELF_STORE_PAGE_SIZE = 6

/** By store code. */
export type StoreDetails = Record<string, StoreDetail | undefined>

interface PagerOptions<Params, Shown> {
  stores?: StoreRecord[]
  params: Params
  searchDetails(query: Params & { stores: StoreDetailKey[] }): Promise<{ code: number; data?: StoreDetails }>
  formatStores(stores: StoreRecord[], details: StoreDetails): Shown[]
  pageSize?: number
}

const sizeUpTo = (largest: number, size: unknown) => clamp(Number(size) || largest, 1, largest)

function detailKey(store: StoreRecord): StoreDetailKey {
  const { typeCode, stype, marketcode, gbCityCode, dayParts } = store
  return { typeCode, storeCode: store.storeCode || store.storecode, stype, marketcode, gbCityCode, dayParts }
}

/** Fills in the details of a list of stores, a few at a time. A page whose details fail comes without them. */
export function createSelfStoreDetailPager<Params, Shown>(options: PagerOptions<Params, Shown>) {
  const { stores = [], params, searchDetails, formatStores } = options
  const pageSize = sizeUpTo(DEFAULT_SELF_STORE_PAGE_SIZE, options.pageSize)

  /** The offset counts stores. */
  async function loadPage(offset = 0, size = pageSize): Promise<Shown[]> {
    const first = Math.max(0, Number(offset) || 0)
    const page = stores.slice(first, first + sizeUpTo(pageSize, size))
    if (page.length === 0) return []
    const reply = await searchDetails({ ...params, stores: page.map(detailKey) }).catch(() => undefined)
    return formatStores(page, (reply?.code === 0 && reply.data) || {})
  }

  return { loadPage, totalCount: stores.length, storeTypes: stores.map((store) => store.stype) }
}
