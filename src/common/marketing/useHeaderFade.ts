import { useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { rpx } from '@/common/base-core/metrics'

/** Short, since a page that stops in between shows its own words through the header's. */
const fadesOver = rpx(48)

/** How solid the page's `ScrollHeader` is by now. The clock above it is white while it is clear. */
export function useHeaderFade() {
  const [opacityNum, setOpacity] = useState('0.00')
  useLightStatusBar(Number(opacityNum) < 0.5)
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setOpacity(Math.min(nativeEvent.contentOffset.y / fadesOver, 1).toFixed(2))
  return { opacityNum, onScroll }
}
