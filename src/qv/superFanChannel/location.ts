import { storage } from '@/common/base-core/storage'
import { getLocation } from '@/common/base-core/utilities/location'
import type { CityRecord } from '@/common/city-picker/cities'
import { type CityRow, mktApi } from '@/common/marketing/MktApi'
import { addressGeocoder } from '@/qv/address/core/addressGeocoder'
import { KEY_CITY } from './constants'

interface LocatedCity {
  latitude: number
  longitude: number
  /** The national code. */
  gbCityCode: string
  cityName: string
}

const municipalities = ['北京市', '上海市', '天津市', '重庆市']

export async function loadCities(): Promise<CityRow[]> {
  const reply = await mktApi.cities()
  const cities = Number(reply?.errCode) === 0 ? reply.data?.cities : undefined
  if (!cities?.length) throw new Error('There is no list of cities.')
  return cities
}

/** The city that the phone is in; nothing when that cannot be told. */
export async function getLocationCity(): Promise<LocatedCity | undefined> {
  const position = await getLocation()
  if (!position) return
  const { latitude, longitude } = position
  const reply = await addressGeocoder.getPosInfoByLatLon(latitude, longitude)
  const { province = '', city } = reply?.regeocode?.addressComponent ?? {}
  const name = municipalities.includes(province) ? province : city
  if (reply?.infocode !== '10000' || !name) return
  const row = (await loadCities().catch(() => [])).find(([, , cityName]) => cityName === name)
  if (!row) return
  const [gbCityCode, code, cityName, nameEn, area] = row
  await storage.setStorage(KEY_CITY, [code, cityName, nameEn, gbCityCode, area]).catch(() => undefined)
  return { latitude, longitude, gbCityCode: String(gbCityCode), cityName }
}

/** The city that was found last, as the picker lists cities. */
export async function lastLocatedCity(): Promise<CityRecord | undefined> {
  const record = await storage.getStorage<unknown>(KEY_CITY, null)
  if (!Array.isArray(record) || !record[1] || !record[3]) return
  return [String(record[3]), String(record[1]), String(record[2] ?? '')]
}

const KEY_CHOSEN = 'KEY_CITY_CHOSEN'

interface ChosenCity {
  id: string
  name: string
}

/** Only this city is kept from visit to visit: who travels is looked for anew. */
export async function chosenCity(): Promise<ChosenCity | undefined> {
  const city = await storage.getStorage<Partial<ChosenCity> | null>(KEY_CHOSEN, null)
  return city?.id && city.name ? { id: String(city.id), name: String(city.name) } : undefined
}

export const keepChosenCity = (city: ChosenCity) =>
  storage.setStorage(KEY_CHOSEN, city).catch((error) => console.warn('The city is not kept.', error))
