import { useEffect, useMemo } from 'react'
import { useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { tabBarService } from '@/common/base-core/hostServices'
import { useEvent } from '@/platform/events'
import { useDidHide, usePage, usePageVisible } from '@/platform/navigation/PageContext'
import { closeList, followOrders, forgetOrders, getData, listRefresh } from './state/loading'
import { type PageParams, readPageParams } from './state/pageParams'
import { orderListState } from './state/slice'

/** A bundle may have two of these pages in its stack; the one slice serves the page that is seen. */
const ownsSlice = (params: PageParams) => orderListState().pageParams === params

/** The life of the page: it loads when it opens, and again whenever the customer comes back to it. */
export function useOrderListPage(): PageParams {
  const visible = usePageVisible()
  // The phone hands the parameters over again on every return; only other values make another list.
  const asked = JSON.stringify(readPageParams(usePage()?.options))
  const params: PageParams = useMemo(() => JSON.parse(asked), [asked])

  useEffect(() => {
    if (!visible) return
    if (params.showTabbar) tabBarService.show(params.tabbarIndex)
    if (ownsSlice(params)) listRefresh()
    else getData(params)
  }, [visible, params])
  useEffect(() => {
    if (!visible) return
    const timer = setInterval(() => ownsSlice(params) && followOrders(), 30_000)
    return () => clearInterval(timer)
  }, [visible, params])
  useDidHide(() => params.showTabbar && tabBarService.hide(params.tabbarIndex))
  useEffect(() => () => void (ownsSlice(params) && closeList()), [params])
  // The cards say "tomorrow".
  useNewDay(() => ownsSlice(params) && listRefresh())
  useEvent('_onLoginSuccess', () => visible && listRefresh())
  useEvent('_onLoginout', forgetOrders)
  return params
}
