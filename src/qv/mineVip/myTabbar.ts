import { tabBarService } from '@/common/base-core/hostServices'
import { useDidHide, useDidShow, usePage } from '@/platform/navigation/PageContext'

/** A page that the phone may open as one of its tabs. */
export interface TabParams {
  tabbar?: unknown
  tabbarIndex?: unknown
  /** In points. */
  tabbarHeight?: unknown
}

const indexOf = ({ tabbarIndex }: TabParams = {}) => Number(tabbarIndex) || 1

export const presetTabbarVisible = (params?: TabParams) => Boolean(params?.tabbar)

export function showMyTabbar(params?: TabParams) {
  if (presetTabbarVisible(params)) tabBarService.show(indexOf(params))
  else tabBarService.hide(indexOf(params))
}

export function hideMyTabbar(params?: TabParams) {
  if (presetTabbarVisible(params)) tabBarService.hide(indexOf(params))
}

/** Shows the phone's tab bar while the page is seen as a tab; answers with the room that it takes. */
export function useMyTabbar(): number {
  const params = usePage<TabParams>()?.options
  useDidShow(() => showMyTabbar(params))
  useDidHide(() => hideMyTabbar(params))
  return presetTabbarVisible(params) ? Number(params?.tabbarHeight) || 49 : 0
}
