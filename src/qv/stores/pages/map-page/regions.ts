import { checkIsLogin } from '@/common/auth/baseAuth'
import { decoded } from '@/common/base-core/utilities/decoded'
import { unpacked } from '@/common/network/unpacked'
import { toLatLng } from '@/platform/geo'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import cityData from '@/qv/selection/CityData'
import { safe_validStore } from '@/qv/stores/core/safeValidStore'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { kxEvent, tdEvent } from '@/qv/stores/core/tracking'
import type { CityRecord, Position, StoreRecord } from '@/qv/stores/core/wire'
import { trackTap } from '@/qv/stores/utils/tdEventPrefix'

/** What the map page shows. */
export interface Region {
  /** "around" lists all that is near, and follows a drag; "place" and "store" keep to what was asked for. */
  kind: 'around' | 'place' | 'store'
  centre: Position
  city: CityRecord
  title?: string
  store?: StoreRecord
  /** The customer has dragged the map here, and it need not move. */
  isDragged?: boolean
}

/** The page's parameters, as a link may give them. */
export type MapParams = Partial<
  Record<'storeCode' | 'latitude' | 'longitude' | 'name' | 'selectedCity' | 'pageType', unknown>
>

const NO_POSITION = '暂未获取到定位'

const centreOf = (city: CityRecord): Position => ({
  latitude: Number(city.latitude),
  longitude: Number(city.longitude),
})

function cityOf(given: unknown): CityRecord | undefined {
  const city = unpacked(given as CityRecord | string | undefined)
  return city?.gbCityCode && toLatLng(city.latitude, city.longitude) ? city : undefined
}

async function trackShown(state: '餐厅结果' | '位置结果') {
  const params = { state, loginstatus: (await checkIsLogin()) ? 'login' : 'logout' }
  tdEvent('stores_page_load', params)
  kxEvent('stores_page', { eventType: 'onPageEvent', params })
}

export function locateByCityCenter(city: CityRecord): Region {
  cityData.setSelectedCity(city)
  return { kind: 'around', centre: centreOf(city), city }
}

export function regionOfStore(store: StoreRecord): Region {
  void trackShown('餐厅结果')
  const city = cityData.getCurrentCitySync()
  return {
    kind: 'store',
    centre: toLatLng(store.lat, store.lng) ?? centreOf(city),
    city,
    title: '餐厅',
    store,
  }
}

async function cityAt(position: Position): Promise<CityRecord> {
  const city = await cityData.getCityByRgeoCode({ disabledErrTip: true }, position)
  return city ?? cityData.getCurrentCitySync()
}

export async function initByLocation(centre: Position, name: unknown): Promise<Region> {
  void trackShown('位置结果')
  const city = await cityAt(centre)
  cityData.setSelectedCity(city)
  const place = decoded(String(name ?? ''))
  return { kind: 'place', centre, city, title: `${place && `"${place}"`}附近餐厅` }
}

export const regionAfterDrag = async (centre: Position): Promise<Region> => ({
  kind: 'around',
  centre,
  city: await cityAt(centre),
  isDragged: true,
})

async function ownRegion(skipCache: boolean): Promise<Region | undefined> {
  const centre = await storesLocationService.getLocation({ skipCache }).catch(() => undefined)
  const city = centre && (await cityData.getCityByRgeoCode({ disabledErrTip: true }, centre))
  if (!centre || !city) return
  cityData.setGpsCity(city)
  cityData.setSelectedCity(city)
  return { kind: 'around', centre, city }
}

export async function locateBySelf() {
  trackTap('stores_reposition')
  cityData.setSelectedCity(null)
  const region = await ownRegion(!cityData.getGpsCitySync())
  if (!region) {
    console.log('重新定位未能获取到定位')
    toastInMiddle(NO_POSITION)
  }
  return region
}

async function initBySelf({ tells = true } = {}): Promise<Region> {
  const region = await ownRegion(false)
  if (!region && tells) toastInMiddle(NO_POSITION)
  return region ?? locateByCityCenter(cityData.getCurrentCitySync())
}

async function queryByStoreCode(storeCode: string): Promise<Region> {
  const own = await initBySelf({ tells: false })
  const me = storesLocationService.getLocationSync()
  const store = await safe_validStore(storeCode, { mylat: me?.latitude, mylng: me?.longitude })
  if (store) return regionOfStore(store)
  toastInMiddle('没有找到这家餐厅')
  return own
}

/** A store goes before a place, a place before a city, and that before the customer's surroundings. */
export async function firstRegion({
  storeCode,
  latitude,
  longitude,
  name,
  selectedCity,
}: MapParams): Promise<Region> {
  const [place, city] = [toLatLng(latitude, longitude), cityOf(selectedCity)]
  if (storeCode) return queryByStoreCode(String(storeCode))
  if (place) return initByLocation(place, name)
  return city ? locateByCityCenter(city) : initBySelf()
}
