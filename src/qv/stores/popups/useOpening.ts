import { useCallback, useEffect, useState } from 'react'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { uiService } from '@/common/base-core/hostServices'
import { sleep } from '@/common/base-core/utilities/async'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { type CurrentStore, storeData } from '@/qv/ordering/state/store/slice'
import cityData from '@/qv/selection/CityData'
import type { StoreSearchQuery } from '@/qv/stores/core/calls'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { tdEvent } from '@/qv/stores/core/tracking'
import { TAB } from '@/qv/stores/picker/selection'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { type Found, type Surroundings, storeSearch } from '@/qv/stores/services/storeSearch'
import { myInstanceCounter } from '@/qv/stores/utils/myInstanceCounter'
import { tdEventPrefix } from '@/qv/stores/utils/tdEventPrefix'

export interface StoreListParams {
  sceneType?: string
  /**
   * "favorites", "searchNearByLinkId" for the stores that have a product, or the usual list, which begins with the
   * customer's own stores unless it is "nearby".
   */
  mode?: string
  currentStore?: CurrentStore
  searchNearestApiParams?: StoreSearchQuery & { linkId: string }
  /** Of the stores that have the product. */
  maxNumber?: number
}

export const isSearchNearByLinkIdMode = ({ mode }: StoreListParams) => mode === 'searchNearByLinkId'

/** A phone that takes longer is taken to have no position. */
const patience = 4000

async function firstTabOf(params: StoreListParams): Promise<number> {
  favoriteStores.setSynchronized()
  if (DataControl.isEnterprise()) return TAB.NEARBY
  const codes = await favoriteStores.queryStores().catch(() => undefined)
  if (isSearchNearByLinkIdMode(params)) return TAB.IN_STOCK
  const hasOwn = codes && codes.storecodes.size + codes.oftencodes.size > 0
  const showsOwn = params.mode === 'favorites' || (hasOwn && params.mode !== 'nearby')
  return showsOwn ? TAB.FAVORITES : TAB.NEARBY
}

async function surroundingsOf(
  { currentStore, sceneType }: StoreListParams,
  locates: boolean,
): Promise<Surroundings> {
  const around = locates
    ? await storesLocationService.getLocation({ timeout: patience }).catch(() => null)
    : null
  const here = around && (await cityData.getCityByRgeoCode({ disabledErrTip: true }))
  const gbCityCode =
    here?.gbCityCode ||
    currentStore?.gbCityCode ||
    storeData().currentStore.gbCityCode ||
    initialData().preorder_gbCityCode
  return { around, gbCityCode, sceneType, storeCode: currentStore?.storecode }
}

async function getStoresByLinkId(
  { searchNearestApiParams, maxNumber }: StoreListParams,
  where: Surroundings,
): Promise<Found> {
  const found = await storeSearch.getStoresByLinkId({ linkId: '', ...searchNearestApiParams }, where)
  const stores = found.stores.slice(0, maxNumber || undefined)
  tdEvent('instockstore_page_load', {
    type: stores.length > 0 ? '正常' : '兜底',
    storecode: stores.map(({ storecode }) => storecode),
  })
  return { stores, labels: [] }
}

async function queryByLbs(where: Surroundings): Promise<Found> {
  const found = await storeSearch.searchByLbs({ ...where, gbCityCode: '' })
  const state = found.stores.length > 0 ? 'normal' : 'nostore'
  tdEvent(tdEventPrefix(where.sceneType, 'page_load'), { state: where.around ? state : 'noposition' })
  // The very first cards are dear to draw, and would make the sheet stutter on its way up.
  if (myInstanceCounter('storePicker') === 1) await sleep(150)
  return found
}

/** What the store popup finds out when it opens: where the customer is, their own stores, and those around. */
export function useOpening(given: StoreListParams) {
  const [params] = useState(given)
  const [firstTab, setFirstTab] = useState<number>()
  const [where, setWhere] = useState<Surroundings>()
  // Who asks for their own stores is located only when they want to be.
  const [locates, setLocates] = useState(params.mode !== 'favorites')
  useEffect(() => void firstTabOf(params).then(setFirstTab), [params])

  const nearby = useAnswer(
    useCallback(async () => {
      const found = await surroundingsOf(params, locates)
      setWhere(found)
      if (locates && found.around && params.mode === 'favorites') setFirstTab(TAB.NEARBY)
      return isSearchNearByLinkIdMode(params) ? getStoresByLinkId(params, found) : queryByLbs(found)
    }, [params, locates]),
  )

  /** Where the list did not come, the customer's hearts did not either. */
  function retry() {
    if (!DataControl.isEnterprise()) void favoriteStores.reloadAndNotify()
    nearby.retry()
  }

  async function openSetting() {
    await uiService?.openLocationSetting()
    if (locates) retry()
    else setLocates(true)
  }
  return { firstTab, where, nearby: { ...nearby, retry }, openSetting }
}
