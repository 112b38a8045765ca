import { tabBarService } from '@/common/base-core/hostServices'
import { useDidHide, useDidShow, usePage } from '@/platform/navigation/PageContext'
import type { TabParams } from '@/qv/mineVip/myTabbar'

const usualIndex = 4

/** The tab's position; what is no number counts as the usual one. */
export function tabIndexOf(given: unknown): number {
  const index = given === '' || given === null ? Number.NaN : Number(given)
  return Number.isNaN(index) ? usualIndex : index
}

/** Shows the phone's tab bar while the page is seen as a tab; answers with the room that it takes. */
export function useTabbar(): number {
  const { tabbar, tabbarIndex, tabbarHeight } = usePage<TabParams>()?.options ?? {}
  const index = tabIndexOf(tabbarIndex)
  useDidShow(() => {
    if (tabbar) tabBarService.show(index)
  })
  useDidHide(() => {
    if (tabbar) tabBarService.hide(index)
  })
  return tabbar ? Number(tabbarHeight) || 49 : 0
}
