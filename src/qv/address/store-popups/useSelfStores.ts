import { useEffect, useState } from 'react'
import { useOneAtATime } from '@/platform/oneAtATime'
import { DEFAULT_SELF_STORE_PAGE_SIZE } from '@/qv/ordering/services/selfStorePager'
import { kxEvent } from '@/qv/stores/core/tracking'
import { filterLoadedStores, secondTabsOf } from './secondTabs'
import { pageTypeOf, type SelfStoreParams, storeFamilies } from './selfStoreChoice'

/** The stores that the popup shows: as many as have their details, of the kind whose tab is chosen. */
export function useSelfStores(params: SelfStoreParams) {
  const { selfStoreList, loadMoreSelfStores, info, requireConfirm } = params
  const pageSize = params.storePageSize || DEFAULT_SELF_STORE_PAGE_SIZE
  const total = Number(params.selfStoreTotal) || selfStoreList.length
  const [loaded, setLoaded] = useState(() => selfStoreList.slice(0, pageSize))
  const [currentSecondTab, setSecondTab] = useState<number>()
  const [displaySecondTabs] = useState(() => secondTabsOf(selfStoreList, storeFamilies()))
  const tab = displaySecondTabs[currentSecondTab ?? -1]
  const storeList = filterLoadedStores(loaded, tab, storeFamilies())

  const loadMoreStores = useOneAtATime(async () => {
    const start = loaded.length
    if (start >= total) return
    const plain = selfStoreList.slice(start, start + pageSize)
    const page = await (loadMoreSelfStores?.(start, pageSize).catch(() => []) ?? plain)
    if (page.length > 0) setLoaded([...loaded, ...page])
  })

  // The current store is to be seen, and a tab is to be filled, whichever page their stores are on.
  const currentIndex = requireConfirm
    ? -1
    : selfStoreList.findIndex(({ storeCode }) => storeCode === info.storeCode)
  const needsMore = currentIndex >= loaded.length || (Boolean(tab) && storeList.length < pageSize)
  useEffect(() => {
    if (needsMore && loaded.length < total) void loadMoreStores()
  }, [needsMore, loaded.length, total])

  function onSecondTabClick(index: number) {
    const next = index === currentSecondTab ? undefined : index
    const tabname = displaySecondTabs[next ?? -1]?.txt ?? ''
    kxEvent('overlappingmerchantsfloating_secondarytab', {
      params: { tabname, pagetype: pageTypeOf(params) },
    })
    setSecondTab(next)
  }

  return {
    storeList,
    /** The first stores of the tab are still on their way. */
    isEmptyYet: storeList.length === 0 && loaded.length < total,
    displaySecondTabs,
    currentSecondTab,
    tabname: tab?.txt,
    currentIndex,
    loadMoreStores,
    onSecondTabClick,
  }
}
