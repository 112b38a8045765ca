/*
 * Asks the store service for cities, stores and favourites, and reads two kinds of JSON file from
 * another domain. Service calls go through `send`, which adds the shared parameters; those that
 * bring stores go through `askStores`, which also rewrites the records in place before the caller
 * sees them. The file reads use neither. Brand, link parameters and switches are read from the
 * store module's state at each call, so that state has to be set before the first request.
 */
import { getDeviceId } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import { toApiError } from '@/common/network/ServiceClient'
import { ZrsApi } from '@/common/network/ZrsApi'
import type {
  CityList,
  CityRecord,
  FavoriteStores,
  ServiceReply,
  StoreRecord,
  StoreSearch,
  Whereabouts,
} from '@/qv/stores/core/wire'
import { storeApiPaths } from './config'
import { _combindReminders, _mappingStore } from './mapping'
import { isSwitchedOn, storeModuleState } from './slice'

/**
 * A position may be left out: `send` drops fields that are undefined.
 */
type From = Partial<Whereabouts>
type Signed = { token: string }
type OneStore = { store?: StoreRecord }

const client = new ZrsApi()

/**
 * A configured `storeDomain` wins over the brand's. `send` passes an empty path, since it hands
 * the path to the client separately.
 */
function getAllUrl(path: string): string {
  const { storeDomain, storeDomainQv, storeDomainDefault, storeApiUrl } = env.configs
  const ofBrand = storeModuleState().skinConfig.brandName === 'QV' ? storeDomainQv : storeDomainDefault
  return (storeDomain || ofBrand) + storeApiUrl + path
}

/**
 * `channelName` comes from the session part, which outlives a link without it; `portalSource` and
 * `scene` belong to the latest link only and become '' when it lacks them.
 */
async function getParamsAll() {
  const { urlParams, urlParamsSession, scene } = storeModuleState()
  return {
    BreakfastSohu: isSwitchedOn('BreakfastSohu'),
    zcoffee: isSwitchedOn('zcoffee'),
    breakfast: isSwitchedOn('breakfast'),
    channelName: urlParamsSession.channelName ?? '',
    portalSource: urlParams.portalSource ?? '',
    portalType: 'APP',
    scene: scene ?? '',
    deviceId: await getDeviceId(),
  }
}

/**
 * Headers given by the caller come last and so replace the content type if they name it in the
 * same spelling.
 */
const getHeaderAll = (headers?: Record<string, string>) => ({
  'content-type': 'application/x-www-form-urlencoded',
  ...headers,
})

interface Manner {
  /** Whoever asks tells the customer of a failure, or does without the answer. */
  isQuiet?: boolean
}

/** A failure is shown and fails the call; the waiting is the page's to show. */
async function send<Data>(
  path: string,
  own: object = {},
  { isQuiet }: Manner = {},
): Promise<ServiceReply<Data>> {
  // What the call itself brings comes last and wins over a shared parameter of the same name.
  // Undefined has to go before the next step, which would send it as the text 'undefined'.
  const given = Object.entries({ ...(await getParamsAll()), ...own }).filter(
    ([, value]) => value !== undefined,
  )
  // Numbers and switches become text here, false becoming 'false', so `params` and the form body
  // carry the same values.
  const params = Object.fromEntries(given.map(([name, value]) => [name, String(value)]))
  const body = new URLSearchParams(params).toString()
  return client.exec(
    { type: 'POST', domain: getAllUrl(''), url: path, params, body, headers: getHeaderAll() },
    ({ code, msg }: Partial<ServiceReply>) => toApiError(code, msg),
    undefined,
    undefined,
    isQuiet,
  )
}

/**
 * Goes down through counters and nearby stores to any depth. Run it once per record: the mapping
 * overwrites the booking times it reads, so a start of 07:00 becomes 07:15 and would become 07:30
 * on a second pass.
 */
function prepare(store: StoreRecord | undefined) {
  _mappingStore(store)
  for (const each of [...(store?.subStores ?? []), ...(store?.nearByStoreObj ?? [])]) prepare(each)
}

/** For whatever brings stores: they come back ready for the rules. */
async function askStores<Data extends StoreSearch & OneStore>(path: string, own: object, manner?: Manner) {
  // A failed call throws here, before anything is prepared. A reply without data passes through
  // with nothing to do.
  const reply = await send<Data>(path, own, manner)
  const { store, stores = [], dessertStores = [] } = reply.data ?? {}
  for (const each of [store, ...stores, ...dessertStores]) prepare(each)
  _combindReminders(reply.data)
  return reply
}

/** The member bundle's store API. */
export const StoreRequestService = {
  getAllUrl,
  getParamsAll,
  getHeaderAll,

  getCityByRgeoCode: (position: Whereabouts) =>
    send<{ city?: CityRecord }>(storeApiPaths.getCityByRgeoCode, position),
  getAllCities: () => send<CityList>(storeApiPaths.getAllCities),

  searchAllByCityCode: (query: { cityCode: string } & From) =>
    askStores<StoreSearch>(storeApiPaths.searchAllByCityCode, query),
  searchByCityCodeAndKeyword: (query: { cityCode: string; keyword: string } & From) =>
    askStores<StoreSearch>(storeApiPaths.searchByCityCodeAndKeyword, query),
  validStore: (query: { storeCode: string } & From, manner?: Manner) =>
    askStores<OneStore>(storeApiPaths.validStore, query, manner),
  getNearStore: (query: { storeCode: string } & From) =>
    askStores<OneStore>(storeApiPaths.getNearStore, query),
  recommendStore: (position: Whereabouts, manner?: Manner) =>
    askStores<OneStore>(storeApiPaths.recommendStore, position, manner),

  // The three calls for a customer's own stores are quiet without a choice, unlike `validStore`,
  // where the caller decides.
  queryStores: (query: Signed & From) =>
    askStores<FavoriteStores>(storeApiPaths.queryStores, query, { isQuiet: true }),
  addStore: (query: Signed & { storeCode: string }) => send(storeApiPaths.addStore, query, { isQuiet: true }),
  delStore: (query: Signed & { storeCode: string }) => send(storeApiPaths.delStore, query, { isQuiet: true }),

  getTablewareWordVersionConfig: () =>
    readFile<{ version: string }>(storeApiPaths.getTablewareWordVersionConfig),
  // Version '3' reads the path ending in '_3.json', so the version has to be known first, from the
  // call above.
  callGetWordConfigApi: (version: string) =>
    readFile<Record<string, string>>(`${storeApiPaths.getTablewareWordWordConfig}_${version}.json`),
}

/**
 * Goes past `send`, so neither the shared parameters nor the form headers are added.
 */
function readFile<Content>(path: string) {
  return fetchJSON<Content>(env.configs.storeJsonDomain + path, undefined, undefined, false)
}
