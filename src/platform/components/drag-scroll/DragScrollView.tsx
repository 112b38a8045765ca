import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { ScrollView, type ScrollViewProps, StyleSheet, type View } from 'react-native'
import { elementOf, layoutTop } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import { type ScrollEvents, watchScrolling } from './scrollGestures'

export interface DragScrollHandle {
  /** Of the view, not of its content. */
  height(): number
  offset(): number
  /** `layoutTop` of the view. */
  top(): number
  scrollTo(offset: number, options?: { animated?: boolean }): void
  /** Brings a view of the content to the middle, as far as the ends allow. */
  center(view: View | null): void
}

interface DragScrollViewProps
  extends ScrollEvents,
    Pick<ScrollViewProps, 'style' | 'contentContainerStyle' | 'onLayout' | 'role' | 'aria-label'> {
  ref?: Ref<DragScrollHandle>
  horizontal?: boolean
  /** The view or its content has another size, which has not been seen yet. */
  onResize?(): void
  children?: ReactNode
}

/** A scroll view without indicator or bounce that tells of drags and momentum, and that a mouse can drag. */
export function DragScrollView({ ref, horizontal = false, style, ...props }: DragScrollViewProps) {
  const {
    onScroll,
    onScrollBeginDrag,
    onScrollEndDrag,
    onMomentumScrollBegin,
    onMomentumScrollEnd,
    onResize,
    ...view
  } = props
  const scroller = useRef<ScrollView>(null)
  const events = useLatest(props)
  const gestures = useRef<ReturnType<typeof watchScrolling>>(undefined)

  useLayoutEffect(() => {
    gestures.current = watchScrolling(scroller.current?.getScrollableNode(), horizontal, () => events.current)
    return gestures.current.stop
  }, [horizontal])

  const watchesSize = Boolean(onResize)
  useLayoutEffect(() => {
    if (!watchesSize) return
    const watch = new ResizeObserver(() => events.current.onResize?.())
    watch.observe(scroller.current?.getScrollableNode())
    watch.observe(scroller.current?.getInnerViewNode())
    return () => watch.disconnect()
  }, [watchesSize])

  useImperativeHandle(ref, () => {
    const element: HTMLElement = scroller.current?.getScrollableNode()
    const offset = () => (horizontal ? element.scrollLeft : element.scrollTop)
    const middle = (box: DOMRect) => (horizontal ? box.left + box.width / 2 : box.top + box.height / 2)
    function scrollTo(target: number, { animated = false } = {}) {
      gestures.current?.interrupt()
      const behavior = animated && wantsMotion() ? 'smooth' : 'instant'
      // The element's `scrollTo` has been replaced by the scroll view's, which takes other options.
      element.scroll({ [horizontal ? 'left' : 'top']: target, behavior })
    }
    function center(view: View | null) {
      const box = elementOf(view)?.getBoundingClientRect()
      if (box) scrollTo(offset() + middle(box) - middle(element.getBoundingClientRect()), { animated: true })
    }
    return { height: () => element.offsetHeight, top: () => layoutTop(element), offset, scrollTo, center }
  }, [horizontal])

  return (
    <ScrollView
      {...view}
      ref={scroller}
      horizontal={horizontal}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={[horizontal ? styles.row : styles.column, style]}
    />
  )
}

const styles = StyleSheet.create({
  row: { overscrollBehaviorX: 'none' },
  // Where the content stands is its owner's business: the browser does not shift it when rows come and go.
  column: { overscrollBehaviorY: 'none', overflowAnchor: 'none' },
})
