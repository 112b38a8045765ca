import { type ReactNode, useState } from 'react'
import { PullRefresh } from '@/platform/components/PullRefresh'
import { getCurrentPages, type PageInstance } from './container'

/** Lets the customer pull the page down, which its `onPullDownRefresh` answers. */
export default function PullDownRefresh({ page, children }: { page: PageInstance; children: ReactNode }) {
  const [refreshing, setRefreshing] = useState(false)
  page.stopPullDownRefresh = () => setRefreshing(false)

  function refresh() {
    if (!page.component?.onPullDownRefresh) return
    setRefreshing(true)
    page.component.onPullDownRefresh()
  }

  const color = page.config.backgroundTextStyle === 'light' ? '#ffffff' : '#000000'
  return (
    <PullRefresh refreshing={refreshing} color={color} onRefresh={refresh}>
      {children}
    </PullRefresh>
  )
}

/** The content is fresh: the page that was pulled down goes back to its place. */
export function stopPullDownRefresh() {
  for (const page of getCurrentPages()) page.stopPullDownRefresh?.()
}
