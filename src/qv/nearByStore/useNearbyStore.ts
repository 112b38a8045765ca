import { useCallback } from 'react'
import { env } from '@/common/base-core/env'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { getLocation } from '@/common/base-core/utilities/location'
import { fetchJSON } from '@/common/network/fetchJSON'
import { fetchCityFile } from '@/common/network/versioned-json/fetchCityFile'
import type { CityRecord } from '@/qv/stores/core/wire'
import { nearbyStoreApi } from './NearbyStoreApi'
import type { CityNews, NearStoreRecord } from './wire'

interface Found {
  /** The phone does not tell where it is, and no city was chosen. */
  isLost?: boolean
  store?: NearStoreRecord
}

interface Wishes {
  city?: CityRecord
  storeType?: string
  lat?: string
  lng?: string
}

async function nearest({ city, storeType, lat: givenLat, lng: givenLng }: Wishes): Promise<Found> {
  const ofType = storeType ? { storeType } : {}
  if (city)
    return { store: (await nearbyStoreApi.getNearShopByCity({ cityName: city.cityNameZh, ...ofType })).data }
  if (givenLat && givenLng) {
    const asked = { lat: Number(givenLat), lon: Number(givenLng), channelId: 'qvt', ...ofType }
    const { data } = await nearbyStoreApi.getNearStore(asked)
    // It would be that from the store itself.
    return { store: data && { ...data, distance: undefined } }
  }
  const here = await getLocation()
  if (!here) return { isLost: true }
  const { latitude: lat, longitude: lon } = here
  return { store: (await nearbyStoreApi.getNearStore({ lat, lon, channelId: 'qvt', ...ofType })).data }
}

/** The store nearest to the customer or to a given place, or the one of a city that the customer has chosen. */
export function useNearbyStore({ city, storeType, lat, lng }: Wishes) {
  const ask = useCallback(() => nearest({ city, storeType, lat, lng }), [city, storeType, lat, lng])
  const { state, value, retry } = useAnswer(ask)
  // What was found before belongs to another place.
  return { state, found: state === 'there' ? value : undefined, retry }
}

const ornament = async <Content>(asked: () => Promise<Content>) => {
  try {
    return await asked()
  } catch (error) {
    console.warn('The nearest store goes without an ornament.', error)
  }
}

/** What the restaurants of the store's city have to say. */
export function useCityNews(gbCityCode: string): CityNews {
  const load = useCallback(() => {
    const index = `${env.configs.serviceBase}/index.json?t=${Date.now()}`
    return ornament(() => fetchCityFile<CityNews>({ index, key: 'nearby', city: gbCityCode }))
  }, [gbCityCode])
  const { state, value } = useAnswer(load)
  return (state === 'there' && value) || {}
}

/** The store's own picture, or the one for those that have none. */
export function useBanner({ path }: NearStoreRecord): string | undefined {
  const load = useCallback(async () => {
    if (path) return path
    const read = () =>
      fetchJSON<{ default?: string }>(env.configs.storeHeaderImgJson, undefined, undefined, false)
    return (await ornament(read))?.default
  }, [path])
  const { state, value } = useAnswer(load)
  return path ?? (state === 'there' ? value : undefined)
}
