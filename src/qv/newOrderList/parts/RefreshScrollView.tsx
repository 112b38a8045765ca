import { type ReactNode, useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { PullRefresh } from '@/platform/components/PullRefresh'

interface RefreshScrollViewProps {
  label: string
  /** Something inside has the finger: nothing scrolls, and nothing is pulled. */
  isStill: boolean
  /** The spinner shows until it is done. */
  onPullDownRefresh(): Promise<unknown>
  onScrollToLower(): unknown
  children: ReactNode
}

export function RefreshScrollView(props: RefreshScrollViewProps) {
  const { label, isStill, onPullDownRefresh, onScrollToLower, children } = props
  const [refreshing, setRefreshing] = useState(false)

  async function refresh() {
    setRefreshing(true)
    await onPullDownRefresh()
    setRefreshing(false)
  }
  const onScroll: ScrollViewProps['onScroll'] = ({
    nativeEvent: { contentSize, contentOffset, layoutMeasurement },
  }) => {
    if (contentSize.height - contentOffset.y - layoutMeasurement.height <= 1) onScrollToLower()
  }

  return (
    <PullRefresh refreshing={refreshing} onRefresh={refresh} isClaimed={() => isStill}>
      <ScrollView
        aria-label={label}
        scrollEnabled={!isStill}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={onScroll}
      >
        {children}
      </ScrollView>
    </PullRefresh>
  )
}
