/*
 * Supplies the tabs from the editors' settings, or the usual ones when these can't be had.
 */
import { useEffect, useState } from 'react'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { CmsSetting, TabItem } from '@/qv/enterpriseCardBag/wire'
import { tabsAddress, usualTabs } from './cmsLocations'

/**
 * Never rejects, so the hook needs no catch. A missing address, key or `tabItem` gives the usual
 * tabs; an empty list from the editors is kept as it is.
 */
async function loadTabs(key: string): Promise<TabItem[]> {
  try {
    const address = tabsAddress()
    if (!address) return usualTabs
    const setting = await fetchJSON<CmsSetting>(address, undefined, 5000, false)
    return setting?.[key]?.tabItem ?? usualTabs
  } catch (error) {
    console.warn('useGetConfig', error)
    return usualTabs
  }
}

/** The wallet's tabs. None while the editors are being asked; without a key they are not. */
export function useGetConfig(key?: string): [tabItems: TabItem[]] {
  const [tabItems, setTabItems] = useState(key ? [] : usualTabs)
  useEffect(() => {
    setTabItems(key ? [] : usualTabs)
    if (!key) return
    // An answer for an earlier key, or after unmounting, is dropped.
    let isWanted = true
    void loadTabs(key).then((tabs) => isWanted && setTabItems(tabs))
    return () => {
      isWanted = false
    }
  }, [key])
  return [tabItems]
}
