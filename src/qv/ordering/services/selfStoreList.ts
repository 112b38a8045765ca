import { addressApi } from '@/qv/address/core/addressApi'
import type { AddressStoresQuery, StoreDetail } from '@/qv/address/core/wire'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { createSelfStoreDetailPager, DEFAULT_SELF_STORE_PAGE_SIZE, type StoreDetails } from './selfStorePager'
import { prependStore } from './storeRecords'

/** A store that delivers to the address, as its card shows it. */
export interface SelfStore extends StoreRecord {
  storeCode: string
  products: StoreDetail['products']
}

export interface SelfStoreList {
  /** All of them; when paged, only the first page has its details. */
  storeList: SelfStore[]
  loadMoreSelfStores?: (offset?: number, size?: number) => Promise<SelfStore[]>
  selfStoreTotal?: number
  storePageSize?: number
}

/** The product that was looked for stands first on each card. */
function formatStores(stores: StoreRecord[], details: StoreDetails, linkId?: string): SelfStore[] {
  return stores.map((store) => {
    const storeCode = store.storeCode || store.storecode
    const { products = [], deliveryTime = store.deliveryTime } = details[storeCode] ?? {}
    const sought = products.find((product) => product.linkId === linkId)
    return { ...store, storeCode, deliveryTime, products: prependStore(sought, products) }
  })
}

function completed(query: AddressStoresQuery): AddressStoresQuery {
  const { bookingTime } = storeData()
  const time = query.linkId ? { bookingDate: query.bookingDate ?? bookingTime } : { bookingTime }
  return { ...query, stypeClassIdConfig: initialData().cmsData.selfStoreConfig, ...(bookingTime > 0 && time) }
}

/**
 * The stores that deliver to an address; with `linkId` those of them that have the product. Nothing when the service
 * did not say.
 */
export async function getAddressStoreList(
  query: AddressStoresQuery,
  paged: boolean,
): Promise<SelfStoreList | undefined> {
  const params = completed(query)
  const asked = query.linkId
    ? addressApi.getStoresByLinkIdAndAddress(params)
    : addressApi.getStoresByAddress(params)
  const reply = await asked.catch(() => undefined)
  if (!reply) return undefined
  const stores = reply.data?.stores ?? []
  const plain = formatStores(stores, {})
  if (!paged || stores.length === 0) return { storeList: plain }

  const pager = createSelfStoreDetailPager({
    stores,
    params,
    searchDetails: (detailQuery) => addressApi.batchSearchStoreDatils(detailQuery),
    formatStores: (page, details) => formatStores(page, details, query.linkId),
  })
  const firstPage = await pager.loadPage()
  return {
    storeList: [...firstPage, ...plain.slice(firstPage.length)],
    loadMoreSelfStores: pager.loadPage,
    selfStoreTotal: pager.totalCount,
    storePageSize: DEFAULT_SELF_STORE_PAGE_SIZE,
  }
}
