import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { isIOS } from '@/common/base-core/metrics'
import { getPageLayout } from '@/common/base-core/pageLayout'
import { AbovePages } from '@/platform/AbovePages'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { glide } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

type Edge = 'bottom' | 'top' | 'left' | 'right'

interface SlideFloatLayerProps {
  isOpened: boolean
  /** The edge it slides in from, for good. */
  position?: Edge
  /** Dims the window behind the layer; a tap there closes it. */
  mask?: boolean
  backgroundColor?: string
  /** Only `true` itself makes the content scroll, this way or the other. */
  scrollY?: boolean
  scrollX?: boolean
  children?: ReactNode
  /** The layer has left the screen, whoever closed it. */
  onClose?: () => void
}

const { height } = getPageLayout()
/** What stays clear above the mask, for the status bar. */
const strip = 38

/** A layer above all pages that slides in from an edge of the window for as long as its owner wants it. */
export function SlideFloatLayer({ isOpened, position = 'bottom', onClose, ...layer }: SlideFloatLayerProps) {
  const [edge] = useState(position)
  const [phase, setPhase] = useState<'closed' | 'shown' | 'leaving'>('closed')
  const latestClose = useLatest(onClose)
  const leave = () => setPhase((before) => (before === 'shown' ? 'leaving' : before))

  useLayoutEffect(() => (isOpened ? setPhase('shown') : leave()), [isOpened])

  if (phase === 'closed') return null
  return (
    <AbovePages>
      <Layer
        {...layer}
        edge={edge}
        leaving={phase === 'leaving'}
        onLeave={leave}
        onGone={() => {
          setPhase('closed')
          latestClose.current?.()
        }}
      />
    </AbovePages>
  )
}

interface LayerProps
  extends Pick<SlideFloatLayerProps, 'mask' | 'backgroundColor' | 'scrollY' | 'scrollX' | 'children'> {
  edge: Edge
  leaving: boolean
  onLeave: () => void
  onGone: () => void
}

function Layer({ edge, leaving, onLeave, onGone, ...layer }: LayerProps) {
  const { mask = true, backgroundColor = 'white', scrollY, scrollX, children } = layer
  const column = useRef<View>(null)
  const tint = useRef<View>(null)
  const box = useRef<View>(null)
  const length = useRef(0)
  // Android's back key does nothing while the layer is on the screen.
  useBackAction(!isIOS)
  useFocusInside(column, mask && !leaving)

  const slideIn = () => glide(box.current, { transform: 'translate(0)' }, { duration: 0.6 * length.current })
  useLayoutEffect(() => {
    glide(tint.current, { opacity: leaving ? 0 : 1 }, { duration: 200 })
    if (leaving) return glide(box.current, { transform: outside[edge] }, { duration: 200, onEnd: onGone })
    if (length.current > 0) slideIn()
  }, [leaving])

  const measured = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (length.current > 0) return
    length.current = edge === 'left' || edge === 'right' ? layout.width : layout.height
    if (!leaving) slideIn()
  }

  const scrolls = scrollY === true || scrollX === true
  return (
    <View
      ref={column}
      role="dialog"
      aria-modal={mask}
      tabIndex={-1}
      style={[styles.column, withoutFocusRing]}
    >
      {mask && (
        <Pressable
          ref={tint}
          accessibilityRole="button"
          accessibilityLabel="关闭"
          style={[StyleSheet.absoluteFill, styles.tint]}
          onPress={onLeave}
        />
      )}
      <View
        ref={box}
        inert={leaving}
        style={[styles.layer, places[edge], { backgroundColor, transform: outside[edge] }]}
        onLayout={measured}
      >
        {scrolls ? (
          <ScrollView
            horizontal={scrollX === true}
            showsHorizontalScrollIndicator={false}
            showsVerticalScrollIndicator={false}
          >
            {children}
          </ScrollView>
        ) : (
          children
        )}
      </View>
    </View>
  )
}

/** Where a layer waits, seen from its place in the window. */
const outside: Record<Edge, string> = {
  bottom: 'translateY(100%)',
  top: 'translateY(-100%)',
  left: 'translateX(-100%)',
  right: 'translateX(100%)',
}

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: height - strip,
    zIndex: 15,
    pointerEvents: 'box-none',
  },
  tint: { opacity: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  layer: { position: 'absolute', maxWidth: '100%' },
})

const places = StyleSheet.create({
  bottom: { bottom: 0, width: '100%', maxHeight: '100%' },
  top: { top: -strip, width: '100%', maxHeight: height },
  left: { left: 0, height: '100%' },
  right: { right: 0, height: '100%' },
})
