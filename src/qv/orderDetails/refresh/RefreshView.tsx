import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView } from 'react-native'
import { sleep } from '@/common/base-core/utilities/async'
import { PullRefresh } from '@/platform/components/PullRefresh'
import { useOneAtATime } from '@/platform/oneAtATime'
import {
  ColorMaskContext,
  DataContext,
  type FadeRange,
  type HeaderData,
  HeaderDataContext,
  RefreshControlContext,
  type RefreshState,
  ScrollViewControlContext,
} from './contexts'
import { dataHelperCreator } from './dataHelper'
import { RefreshControl } from './RefreshControl'
import { hisDisableAttr } from './touchClaim'

/** How long the control takes to glide out of sight. */
const glideBack = 300

interface RefreshViewProps extends HeaderData, FadeRange {
  header: ReactNode
  onRefresh(): Promise<unknown>
  children: ReactNode
}

/** A header, and under it content that scrolls and can be pulled down to refresh it. */
export function RefreshView({
  header,
  onRefresh,
  children,
  title,
  scrolledTitle,
  ...range
}: RefreshViewProps) {
  const [isRefreshing, setRefreshing] = useState(false)
  const [canScroll, setEnableScrollY] = useState(true)
  const [shared] = useState(() => ({
    offset: dataHelperCreator<number | undefined>(0),
    header: dataHelperCreator<HeaderData>({ title, scrolledTitle }),
    range: dataHelperCreator<FadeRange>(range),
    refresh: dataHelperCreator<RefreshState>({}),
    scrolling: { setEnableScrollY },
  }))
  useEffect(() => shared.header.set({ title, scrolledTitle }), [shared, title, scrolledTitle])

  const refresh = useOneAtATime(async () => {
    setRefreshing(true)
    shared.refresh.set({ showControl: true, animate: true })
    await onRefresh()
    setRefreshing(false)
    shared.refresh.set({ showControl: true, end: true })
    await sleep(glideBack)
    shared.refresh.set({})
  })

  return (
    <DataContext value={shared.offset}>
      <ColorMaskContext value={shared.range}>
        <HeaderDataContext value={shared.header}>{header}</HeaderDataContext>
      </ColorMaskContext>
      <RefreshControlContext value={shared.refresh}>
        <PullRefresh
          refreshing={isRefreshing}
          onRefresh={refresh}
          isClaimed={hisDisableAttr}
          control={<RefreshControl />}
        >
          <ScrollView
            scrollEnabled={canScroll}
            scrollEventThrottle={16}
            showsVerticalScrollIndicator={false}
            onScroll={({ nativeEvent }) => shared.offset.set(nativeEvent.contentOffset.y)}
          >
            <ScrollViewControlContext value={shared.scrolling}>{children}</ScrollViewControlContext>
          </ScrollView>
        </PullRefresh>
      </RefreshControlContext>
    </DataContext>
  )
}
