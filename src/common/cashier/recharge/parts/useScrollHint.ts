import { useEffect, useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/** What is hidden by less than this is only a margin. */
const slack = 24

/** The properties for a scroll view that shows, once it has come to rest, that there is more below. */
export function useScrollHint(isAtRest: boolean) {
  const ref = useRef<ScrollView>(null)
  const heights = useRef({ content: 0, visible: 0 })
  useEffect(() => {
    if (!isAtRest || heights.current.content - heights.current.visible <= slack) return
    const timers = [
      setTimeout(() => ref.current?.scrollToEnd(), 300),
      setTimeout(() => ref.current?.scrollTo({ y: 0, animated: true }), 1100),
    ]
    return () => timers.forEach(clearTimeout)
  }, [isAtRest])
  return {
    ref,
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      heights.current.visible = nativeEvent.layout.height
    },
    onContentSizeChange(_width: number, height: number) {
      heights.current.content = height
    },
  }
}
