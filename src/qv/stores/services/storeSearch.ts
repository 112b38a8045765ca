import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { queryInitialCmsData } from '@/qv/ordering/state/initial/settings'
import { initialData } from '@/qv/ordering/state/initial/slice'
import type { StoreSearchQuery } from '@/qv/stores/core/calls'
import { STORE_TYPE } from '@/qv/stores/core/constants'
import { quietly } from '@/qv/stores/core/PlacesClient'
import { storesApi } from '@/qv/stores/core/storesApi'
import type { Position, StoreLabel, StoreRecord, StoreSearch } from '@/qv/stores/core/wire'
import { calcUtils } from '@/qv/stores/utils/calcUtils'
import { asTabs, isOfTab, type TypeTab, typesOf } from '@/qv/stores/utils/typeTabs'

export interface Found {
  stores: StoreRecord[]
  labels: StoreLabel[]
}

/** Where a list looks for stores. */
export interface Surroundings extends Pick<StoreSearchQuery, 'gbCityCode' | 'storeCode'> {
  sceneType?: string
  around?: Position | null
  /** Where the customer is, when the search is made around another place: distances are theirs. */
  me?: Position | null
}

const callScenes: Record<string, string | undefined> = {
  menu: 'menuScene',
  settlement: 'settlementScene',
  map: 'mapScene',
}

const queryOf = ({
  around,
  gbCityCode = '',
  storeCode = '',
  sceneType = '',
}: Surroundings): StoreSearchQuery => ({
  storeCode,
  mylat: around?.latitude,
  mylng: around?.longitude,
  gbCityCode,
  callScene: callScenes[sceneType] ?? '',
})

/** A distance from some other place than the customer's would mislead, so there is none then. */
function foundIn(reply: { data?: StoreSearch }, { me, around }: Surroundings): Found {
  const measured = (store: StoreRecord) => {
    if (me === undefined && around) return store
    return { ...store, distance: calcUtils.distance(me?.latitude, me?.longitude, store.lat, store.lng) }
  }
  const { stores = [], labels = [] } = reply.data ?? {}
  return { stores: stores.filter((store) => store?.storecode).map(measured), labels }
}

async function typesInCity(gbCityCode: string, theme?: { activityId: string; storeSource: string }) {
  return (await storesApi.getStoreTypesByGbCityCode({ gbCityCode, ...theme })).data?.storeTypeFlags ?? []
}

/** The campaign of a city, with the types of the stores that take part. */
async function searchIpTab(gbCityCode: string) {
  const { activityId, tabImg } = (await storesApi.searchIPConfig(gbCityCode)).data ?? {}
  if (!activityId) return
  const flags = await typesInCity(gbCityCode, { activityId, storeSource: 'SUNWU_THEME' })
  const included = typesOf({ storeTypes: DataControl.getValue('includeStypes') })
  const types = included.length > 0 ? included : flags
  if (types.some((type) => flags.includes(type))) return { storeTypes: types.join(), icon: tabImg }
}

/** The brand's kinds of store. They come with an order's start, and a map can be opened before any. */
async function storeFamilies() {
  const known = () => initialData().cmsData.newStoreTypeNameList
  if (!known())
    await (DataControl.getValue('initialCmsPromise') ?? store.dispatch(queryInitialCmsData())).catch(() => {})
  return known() ?? []
}

async function tabsOfCity(gbCityCode: string): Promise<TypeTab[]> {
  const [families, flags, ipTab] = await Promise.all([
    storeFamilies(),
    typesInCity(gbCityCode),
    searchIpTab(gbCityCode).catch(() => undefined),
  ])
  return asTabs(families).flatMap((tab) => {
    if (tab.category === 'ip') return ipTab ? [{ ...tab, ...ipTab }] : []
    return tab.category !== 'special' || typesOf(tab).some((type) => flags.includes(type)) ? [tab] : []
  })
}

export const storeSearch = {
  searchByLbs: async (where: Surroundings) => foundIn(await storesApi.searchByLbs(queryOf(where)), where),

  searchByKeyword: async (keyword: string, where: Surroundings) =>
    foundIn(await storesApi.searchByKeyword({ ...queryOf(where), keyword }, quietly), where),

  getStoresByLinkId: async (params: StoreSearchQuery & { linkId: string }, where: Surroundings) =>
    foundIn(await storesApi.getStoresByLinkId({ ...queryOf(where), ...params }), where),

  /** The kinds of store in a city, with the stores of them all. A kind without a store has no tab. */
  async searchLbsByStoreType(
    where: Surroundings & { gbCityCode: string },
  ): Promise<Found & { tabs: TypeTab[] }> {
    const tabs = await tabsOfCity(where.gbCityCode)
    const types = tabs.flatMap(typesOf)
    const query = { ...queryOf(where), includeStypes: types.join() }
    if (types.includes(STORE_TYPE.ZAP_STORE)) query.callScene = 'specialStypeScene'
    const found = foundIn(await storesApi.searchByLbs(query, quietly), where)
    return { ...found, tabs: tabs.filter((tab) => found.stores.some((store) => isOfTab(tab, store))) }
  },
}
