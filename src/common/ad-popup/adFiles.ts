import './adConfig'
import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { AdPlace } from './ad'
import { recall, remember } from './phoneMemory'

/** The ads of one place by their kind, as the content system has written them. */
export type AdKinds = Record<string, unknown>

interface AdContent {
  data?: AdKinds
}

interface IndexEntry {
  version?: string | number
  /** The cities that have a file, by the old ids. */
  scope?: number[]
  /** The stores that have one, by national city code; "0" stands for all others. */
  scopeGb?: Record<string, string[] | null | undefined>
}

interface StoredFile {
  data?: AdContent
  version?: string
  scope?: string
}

/** In ms. */
const patience = 2000
const everywhere = '0'

const contentKey = (channel: string) => `__Plugin_Ad_${channel}`
const versionKey = (channel: string) => `__Plugin_Ad_Version_${channel}`

export const getHost = () => env.configs.adopupHost

const platforms: Record<string, string | undefined> = {
  WEAPP: 'wxapp',
  ALIPAY: 'aliapp',
  RN: 'rn',
  WEB: 'h5',
  JD: 'jd',
  TT: 'douyin',
}

/** What the platform's folder is called. */
export const getHostType = () => platforms[env.envType] ?? ''

const readFile = <Content>(address: string) => fetchJSON<Content>(address, undefined, patience, false)

/** Which version of its ads each place has now. */
export function getVersionJson(channel: string, host = getHost()) {
  const address = `${host}${channel}/${getHostType()}/index.json`
  console.log('弹屏log: index', address)
  return readFile<Record<string, IndexEntry | undefined> | null>(`${address}?${Date.now()}`)
}

/** Whose file serves; nothing when there is none for the city or for the store. */
function scopeOf({ scope = [0], scopeGb = {} }: IndexEntry, { cityId, isNewCity, storeCode }: AdPlace) {
  if (!isNewCity) return cityId && scope.includes(Number(cityId)) ? String(cityId) : everywhere
  const city = [String(cityId), everywhere].find((each) => Object.hasOwn(scopeGb, each))
  if (city === undefined) return console.warn('弹屏log: 传入的城市没有相应的配置，且没有全国城市的配置')
  if (city !== String(cityId)) console.log('弹屏log: 传入的城市没有相应的配置，走全国城市的配置')
  // A city without a list of stores means all of them.
  const stores = scopeGb[city] ?? [everywhere]
  if (storeCode && storeCode !== everywhere && stores.includes(storeCode)) return `${city}_${storeCode}`
  if (stores.includes(everywhere)) return city
  console.warn('弹屏log: 传入的门店没有相应的配置，且没有全国门店的配置')
}

interface JsonQuery extends AdPlace {
  entry: IndexEntry
  /** The file that the phone has kept may serve, if it is of this version and for the same place. */
  useStorage?: boolean
  host?: string
}

/** The ads' file for the city and the store; nothing when there is none for them. */
export async function getJson({ entry, useStorage, host = getHost(), ...place }: JsonQuery) {
  const { channel } = place
  const version = String(entry.version)
  const scope = scopeOf(entry, place)
  if (!scope) return
  if (useStorage) {
    const kept = await recall<StoredFile>(contentKey(channel))
    if (kept?.data && kept.version === version && kept.scope === scope) {
      console.log('弹屏log: 获取到缓存数据')
      return kept.data
    }
  }
  const data = await readFile<AdContent>(
    `${host}${channel}/${getHostType()}/${channel}_${scope}_${version}.json`,
  )
  remember(contentKey(channel), JSON.stringify({ data, version, scope }))
  // Only now: after a download that failed, the next visit asks for the file again.
  if (!place.cityId) remember(versionKey(channel), version)
  return data
}

/**
 * What the place may show now; nothing when it shows no ads at all. A page that knows its city gets a fresh file
 * each time, any other one when the version is new.
 */
export async function loadAdContent(place: AdPlace, host?: string): Promise<AdContent | undefined> {
  const { channel, cityId } = place
  const entry = (await getVersionJson(channel, host))?.[channel]
  if (entry?.version) return (await getJson({ ...place, entry, host, useStorage: !cityId })) ?? {}
  console.log('弹屏log [debug]: 无 version，流程结束')
}
