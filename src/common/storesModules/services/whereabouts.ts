import { locationService } from '@/common/stores-core/locationService'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { storesHelper } from '@/common/stores-core/storesHelper'
import type { CityRecord, StoreRecord, StoreSearch } from '@/qv/stores/core/wire'

/** What a question says about the customer's position; nothing without one. */
export function fromCustomer() {
  const location = storesHelper.getData('location')
  return { mylat: location?.latitude, mylng: location?.longitude }
}

/** The customer's city; nothing when the phone does not tell where it is. Fails when the server does. */
export async function locate({ fresh = false } = {}): Promise<CityRecord | undefined> {
  const anew = () => locationService.relocation(true)
  const location = await (fresh ? anew() : locationService.relocation().catch(anew)).catch(() => undefined)
  if (!location) return undefined
  const { latitude: mylat, longitude: mylng } = location
  const gpsCity = (await StoreRequestService.getCityByRgeoCode({ mylat, mylng })).data?.city
  storesHelper.setData({ location, gpsCity })
  return gpsCity
}

/** In a city where the customer is not, no distance is shown: it would be from the city's middle. */
export const withoutDistances = (stores: StoreRecord[] = []) =>
  stores.map((store) => ({ ...store, distance: undefined }))

export async function storesOfCity({ cityCode, latitude, longitude }: CityRecord): Promise<StoreSearch> {
  const { data } = await StoreRequestService.searchAllByCityCode({
    cityCode,
    mylat: latitude,
    mylng: longitude,
  })
  return { stores: withoutDistances(data?.stores), dessertStores: withoutDistances(data?.dessertStores) }
}

/** The store, then those that it is easily taken for. */
export async function withNeighbours(store: StoreRecord): Promise<StoreRecord[]> {
  if (!store.reminders?.dense) return [store, ...(store.nearByStoreObj ?? [])]
  try {
    const { data } = await StoreRequestService.getNearStore({ storeCode: store.storecode, ...fromCustomer() })
    return [store, ...(data?.store?.nearByStoreObj ?? [])]
  } catch (error) {
    console.log('getNearStore', error)
    return [store]
  }
}
