import { savePreloadNearStoreListData } from '@/common/base-core/shell/preload'
import { store } from '@/common/base-core/store'
import { minute } from '@/common/base-core/utilities/durations'
import { eventCenter } from '@/platform/events'
import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import type { CityRecord, StoreRecord, StoreSearch } from '@/qv/stores/core/wire'
import { locationService } from './locationService'
import * as modeE from './modeE'
import { StoreRequestService } from './StoreRequestService'
import * as rules from './storeRules'

declare module '@/platform/events' {
  interface AppEvents {
    [nearbyLoaded]: []
  }
}

export const nearbyLoaded = '__storesModule_nearbyLoaded'

/** Within so many metres the stores near the customer are the same. */
const samePlace = 100

/** What the store pages keep between them. */
interface StoresData {
  location?: LatLng
  gpsCity?: CityRecord | Promise<CityRecord | undefined>
  nearby?: LatLng & { dataSet: StoreSearch }
  nearbyRequestedTs?: number
  /** The one that the store popup is open for. */
  selectedStore?: StoreRecord
  /** The one that the map page is to show. */
  mapViewStore?: StoreRecord
}

const data: StoresData = {}

interface NearbyOptions extends Partial<LatLng> {
  /** Around the kept `location`, and content with the last answer for it. */
  reuseNearby?: boolean
  /** Nothing but that last answer. */
  reuseCache?: boolean
  cityCode?: string
}

type Preloaded = StoreSearch & { foundAt?: LatLng }

/** What was loaded at the start serves one search, and none about another place. */
function takePreloaded(position: LatLng): StoreSearch | undefined {
  const preloaded = store.getState().preload.nearStoresData as Preloaded | null
  if (!preloaded) return undefined
  store.dispatch(savePreloadNearStoreListData(null))
  return metresBetween(preloaded.foundAt ?? position, position) <= samePlace ? preloaded : undefined
}

const search = async (cityCode: string, { latitude, longitude }: LatLng) =>
  (await StoreRequestService.searchAllByCityCode({ cityCode, mylat: latitude, mylng: longitude })).data ?? {}

/** Null without a position or a city. A failure gives a record without `stores`, and is not remembered. */
async function searchNearyStores(options: NearbyOptions = {}): Promise<StoreSearch | null> {
  const { reuseNearby = true, reuseCache = false } = options
  const { latitude, longitude } = (reuseNearby ? data.location : options) ?? {}
  const position = toLatLng(latitude, longitude)
  if (!position) return null
  const askedAt = Date.now()
  const isFresh = askedAt - (data.nearbyRequestedTs ?? 0) < 5 * minute
  if (reuseNearby && data.nearby && isFresh && metresBetween(position, data.nearby) <= samePlace)
    return data.nearby.dataSet
  if (reuseNearby && reuseCache) return null
  const cityCode = options.cityCode || (await data.gpsCity)?.cityCode
  if (!cityCode) return null
  try {
    const dataSet = takePreloaded(position) ?? (await search(cityCode, position))
    Object.assign(data, { nearby: { ...position, dataSet }, nearbyRequestedTs: askedAt })
    eventCenter.trigger(nearbyLoaded)
    return dataSet
  } catch (error) {
    console.warn('searchNearyStores', error)
    return {}
  }
}

/** Fetches the stores near the phone ahead of the page that lists them. */
export async function preloadNearStores() {
  try {
    const foundAt = await locationService.relocation()
    const stores: Preloaded = { ...(await search('', foundAt)), foundAt }
    if (!data.nearby) store.dispatch(savePreloadNearStoreListData(stores))
  } catch (error) {
    // No warning: a refused position ends here too, and the page tells what it lacks.
    console.log('preloadNearStores', error)
  }
}

export const storesHelper = {
  ...rules,
  ...modeE,
  searchNearyStores,
  getData: <Key extends keyof StoresData>(key: Key) => data[key],
  setData: (values: StoresData) => void Object.assign(data, values),
  removeData: (key: keyof StoresData) => void delete data[key],
}
