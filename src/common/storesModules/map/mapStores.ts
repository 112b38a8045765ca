import { storesHelper } from '@/common/stores-core/storesHelper'
import { withNeighbours } from '@/common/storesModules/services/whereabouts'
import { toLatLng } from '@/platform/geo'
import type { StoreRecord } from '@/qv/stores/core/wire'

export type StoresType = 'stores' | 'dessertStores'
type DataSet = Record<StoresType, StoreRecord[]>

const mostMarkers = 5

const allTabs = [
  { type: 'stores', title: '常规餐厅', event: 'stores_map_normalstore_click' },
  { type: 'dessertStores', title: '甜品站', event: 'stores_map_dessertstore_click' },
] as const

export const tabsOf = (dataSet?: DataSet) => allTabs.filter(({ type }) => dataSet?.[type].length)

/** The store that was left for the map, with its neighbours; for any other source those near the customer. */
export async function loadStores(source?: string): Promise<DataSet> {
  if (source === 'store') {
    const store = storesHelper.getData('mapViewStore')
    return { stores: store ? await withNeighbours(store) : [], dessertStores: [] }
  }
  const { stores = [], dessertStores = [] } = (await storesHelper.searchNearyStores()) ?? {}
  return { stores, dessertStores: storesHelper.isBreakfast() ? [] : dessertStores }
}

/** The focused store, then the first others; only stores with a position. */
export function orderLocations(stores: StoreRecord[], focused?: StoreRecord) {
  return [...stores.filter((store) => store === focused), ...stores.filter((store) => store !== focused)]
    .flatMap((store) => {
      const position = toLatLng(store.lat, store.lng)
      return position ? [{ ...position, store }] : []
    })
    .slice(0, mostMarkers)
}
