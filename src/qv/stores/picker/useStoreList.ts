import { useCallback, useMemo, useState } from 'react'
import { type Answer, useAnswer } from '@/common/base-core/hooks/useAnswer'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { StoreLabel } from '@/qv/stores/core/wire'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { type Found, type Surroundings, storeSearch } from '@/qv/stores/services/storeSearch'
import { useFavorites } from '@/qv/stores/services/useFavorites'
import { distinctLabels, withLabel } from '@/qv/stores/utils/labels'
import { isOfTab } from '@/qv/stores/utils/typeTabs'
import { TAB } from './selection'

export interface StoreListSource {
  /** The stores around the customer or on the map, or those that have a product. */
  nearby: Answer<Found>
  /** Where the kinds of store are looked for; without it the list has no tabs for them. */
  where?: Surroundings
  firstTab: number
}

const tabNames = ['附近餐厅', '常去&收藏']

function useTypeTabs(where?: Surroundings) {
  const ask = useCallback(async () => {
    if (!where?.gbCityCode || DataControl.isEnterprise()) return
    return { where, ...(await storeSearch.searchLbsByStoreType({ ...where, gbCityCode: where.gbCityCode })) }
  }, [where])
  const { value } = useAnswer(ask)
  return value?.where.gbCityCode === where?.gbCityCode ? value : undefined
}

function useFavoriteList(isShown: boolean) {
  const favorites = useFavorites(favoriteStores.getDataSync)
  const ask = useCallback(async () => {
    if (isShown && !favoriteStores.getDataSync()?.synchronized) await favoriteStores.queryStores()
  }, [isShown])
  return { ...useAnswer(ask), favorites }
}

/** Which stores a list shows under its tabs and its filter. Each new `where` begins with all of them. */
export function useStoreList({ nearby, where, firstTab }: StoreListSource) {
  const fresh = {
    of: where,
    currentTab: firstTab,
    secondTab: 0,
    selectedFilter: undefined as StoreLabel | undefined,
  }
  const [chosen, setChosen] = useState(fresh)
  // A tab that was chosen while the phone was still being located stays for the first place.
  if (where && !chosen.of) setChosen({ ...chosen, of: where })
  const view = !chosen.of || chosen.of === where ? chosen : fresh
  const { currentTab, secondTab, selectedFilter } = view
  const isFavorites = currentTab === TAB.FAVORITES
  const byType = useTypeTabs(where)
  const { favorites, ...own } = useFavoriteList(isFavorites)
  const typeTab = byType?.tabs[secondTab - 1]

  const found = useMemo((): Found | undefined => {
    if (isFavorites) return favorites && { stores: favorites.items, labels: nearby.value?.labels ?? [] }
    if (!typeTab || !byType) return nearby.value
    const fits = (each: { stype?: number | string }) => isOfTab(typeTab, each)
    return { stores: byType.stores.filter(fits), labels: byType.labels.filter(fits) }
  }, [isFavorites, favorites, typeTab, byType, nearby.value])

  const storeLabels = distinctLabels(found?.labels ?? [])
  // What this tab does not offer could not be taken off again.
  const filter = storeLabels.find(({ labelCode }) => labelCode === selectedFilter?.labelCode)
  const { state, retry } = isFavorites ? own : nearby
  return {
    state,
    retry,
    favorites,
    stores: withLabel(found?.stores ?? [], filter),
    storeLabels,
    displayTabs: DataControl.isEnterprise() ? tabNames.slice(0, 1) : tabNames,
    displaySecondTabs:
      !isFavorites && byType && byType.tabs.length > 1 ? [{ txt: '全部' }, ...byType.tabs] : [],
    currentTab,
    secondTab,
    selectedFilter: filter,
    tabname: typeTab?.txt ?? tabNames[currentTab] ?? '',
    showTab: (tab: number) => setChosen({ ...fresh, currentTab: tab, selectedFilter }),
    showSecondTab: (tab: number) => setChosen({ ...fresh, currentTab, secondTab: tab }),
    onFilter: (label?: StoreLabel) => setChosen({ ...view, selectedFilter: label }),
  }
}

export type StoreList = ReturnType<typeof useStoreList>
