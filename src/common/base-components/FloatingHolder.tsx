import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { Animated, Dimensions, PanResponder, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { clamp } from '@/common/base-core/number'
import { transition } from '@/platform/motion'

export interface FloatingHolderHandle {
  open(): void
  close(): void
}

interface FloatingHolderProps {
  ref?: Ref<FloatingHolderHandle>
  /** All sizes are of the 750-wide design. */
  width: number
  height: number
  /** Where it lies at first: from the page's lower edge and from the left one. */
  startPosition: { bottom: number; x: number }
  zIndex?: number
  children?: ReactNode
}

/** Points that a finger may slip in a tap. */
const SLIP = 6
/** What always stays free above and below. */
const MARGIN = 60
/** Milliseconds for which it is seen whole, and the part of it that then goes over the edge. */
const WHOLE_FOR = 3000
const LEAN = 0.45

type Side = 'left' | 'right'

function createDrag({ width, height, startPosition }: FloatingHolderProps, onRest: (side?: Side) => void) {
  const start = { x: rpx(startPosition.x), bottom: rpx(startPosition.bottom) }
  const moved = { x: 0, y: 0 }
  const position = new Animated.ValueXY(moved)
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLIP,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: () => onRest(undefined),
    onPanResponderMove: (_event, { dx, dy }) => position.setValue({ x: moved.x + dx, y: moved.y + dy }),
    onPanResponderRelease(_event, { dx, dy }) {
      const window = Dimensions.get('window')
      const room = window.width - rpx(width)
      const isLeft = start.x + moved.x + dx < room / 2
      moved.x = (isLeft ? 0 : room) - start.x
      const highest = start.bottom + rpx(height) + MARGIN - window.height
      moved.y = clamp(moved.y + dy, highest, Math.max(highest, start.bottom - MARGIN))
      Animated.spring(position, { toValue: moved, useNativeDriver: false }).start()
      onRest(isLeft ? 'left' : 'right')
    },
  })
  return { start, position, panHandlers }
}

/**
 * Floats its children above the page that it stands in. A finger moves them; they come to rest at one side, and
 * soon lean over the edge there, so that what lies under them can be reached.
 */
export function FloatingHolder({ ref, ...props }: FloatingHolderProps) {
  const { width, height, startPosition, zIndex, children } = props
  const [side, setSide] = useState<Side | undefined>(startPosition.x < (750 - width) / 2 ? 'left' : 'right')
  const [leans, setLeans] = useState(false)
  const [{ start, position, panHandlers }] = useState(() => createDrag(props, setSide))
  const [isShown, setShown] = useState(true)
  useEffect(() => {
    if (!side) return
    const timer = setTimeout(setLeans, WHOLE_FOR, true)
    return () => {
      clearTimeout(timer)
      setLeans(false)
    }
  }, [side])
  useImperativeHandle(ref, () => ({ open: () => setShown(true), close: () => setShown(false) }), [])
  return (
    <Animated.View
      {...panHandlers}
      aria-hidden={!isShown}
      style={[
        styles.holder,
        { width: rpx(width), height: rpx(height), left: start.x, bottom: start.bottom, zIndex },
        { transform: position.getTranslateTransform() },
        !isShown && styles.hidden,
      ]}
    >
      <View
        style={[
          styles.content,
          !isShown && styles.untouchable,
          leans && { transform: `translateX(${side === 'left' ? -LEAN * 100 : LEAN * 100}%)` },
        ]}
      >
        {children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  holder: {
    position: 'absolute',
    // Unlike "hidden", this cannot be scrolled by a focus that moves to what is cut off.
    overflow: 'clip' as 'hidden',
    // What the content leaves free is the page's.
    pointerEvents: 'none',
    touchAction: 'none',
    ...transition('opacity', 200),
  },
  content: { pointerEvents: 'auto', ...transition('transform', 250) },
  untouchable: { pointerEvents: 'none' },
  hidden: { opacity: 0 },
})
