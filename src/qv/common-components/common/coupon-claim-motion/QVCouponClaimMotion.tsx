/*
 * Joins a scrolled list, its hidden measuring copy and the flying overlay into one component,
 * steered through the handle from useClaimMotion. That hook supplies the visual state, the driver
 * and the measurement; this component passes them down and reports nodes and scroll offsets back.
 * The same renderContent draws both the visible list and the copy, which differ in the binding
 * they get through context. Memos around both keep a change of the motion's state from drawing the
 * caller's list again.
 */
import { memo, type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useMemo } from 'react'
import {
  Image,
  type ImageSourcePropType,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { layers } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { AnimatedView } from './AnimatedView'
import { type MotionBinding, MotionBindingProvider, Source, TargetAnchor, TargetItem } from './binding'
import redPacket from './img/redpacket.svg'
import { type HighlightProps, MotionOverlay } from './MotionOverlay'
import type { BindingMode, MeasuredNode } from './measurement'
import { defaultRenderSuccess, type SuccessInfo } from './SuccessBadge'
import { type ClaimMotionHandle, type ClaimMotionOptions, useClaimMotion } from './useClaimMotion'

export interface ClaimContent {
  /** "measure" draws the coming list for measuring; it is never seen. */
  mode: BindingMode
  /** The motion runs: the list takes no touches. */
  locked: boolean
  Source: typeof Source
  TargetItem: typeof TargetItem
  TargetAnchor: typeof TargetAnchor
}

interface QVCouponClaimMotionProps extends ClaimMotionOptions, HighlightProps {
  ref?: Ref<ClaimMotionHandle>
  style?: StyleProp<ViewStyle>
  /** For the list and its hidden copy alike. */
  contentStyle?: StyleProp<ViewStyle>
  /**
   * The ref, scrollTop, onScroll and style are taken out and joined with the motion's own; the
   * rest goes to the ScrollView. scrollTop is a starting position, not a controlled value.
   */
  scrollViewProps?: ScrollViewProps & { ref?: Ref<ScrollView>; scrollTop?: number }
  /** Drawn again only when it is another function: keep it while what it draws is the same. */
  renderContent?(content: ClaimContent): ReactNode
  renderSuccess?(info: SuccessInfo): ReactNode
  /**
   * A string is taken as an image address; without a value the bundled red packet is used.
   */
  packetSource?: ImageSourcePropType | string
}

/** A scrolled coupon list in which red packets fly from a claim button to the coupons that were won. */
export function QVCouponClaimMotion(props: QVCouponClaimMotionProps) {
  const { style, contentStyle, scrollViewProps = {} } = props
  const { renderContent, renderSuccess = defaultRenderSuccess } = props
  const { ref: scrollRef, scrollTop, onScroll, style: scrollStyle, ...scrollProps } = scrollViewProps
  // A missing scrollTop, or one that is not a number, starts the motion at offset 0.
  const motion = useClaimMotion(props, Number(scrollTop) || 0)
  const { claimMotionHandle, visual, toast, driver, measurement, register, reportError } = motion
  const { locked, measuring, scene, activeSourceId, activeSourceIds, activeTargetIds } = visual
  const { graph } = driver

  // With no dependencies, the parent keeps the handle of the first drawing, so its methods must
  // not rely on values from a later one.
  useImperativeHandle(props.ref, () => claimMotionHandle, [])
  // Runs once, before the first paint, so the list does not visibly jump. Refs are attached before
  // layout effects run, so the viewport node is already known to the measurement. An offset of 0
  // needs no scrolling.
  useLayoutEffect(() => {
    if (scrollTop) measurement.scrollViewportTo(Number(scrollTop))
  }, [])

  // The binding is a context value, and a new object would redraw its readers, so it is made anew
  // only when a listed value changes. register and reportError are not listed and must therefore
  // keep working from an earlier drawing.
  const visible = useMemo((): MotionBinding => {
    return { mode: 'visible', register, reportError, activeSourceId, activeSourceIds, activeTargetIds, graph }
  }, [activeSourceId, activeSourceIds, activeTargetIds, graph])
  // The hidden copy registers its nodes under another mode and gets no active ids and no graph, so
  // the running motion is not bound to it.
  const measured = useMemo((): MotionBinding => {
    return { mode: 'measure', register, reportError, activeSourceId: null, activeTargetIds: [] }
  }, [])
  // A string becomes a new object on each call; keeping that object lets the memoized packet slots
  // skip drawings in which the source is the same.
  const packetSource = useMemo(() => readSource(props.packetSource), [props.packetSource])
  // Kept stable because React detaches and reattaches a ref callback whose identity changes. The
  // node goes to the measurement first and then to the caller's ref, be it a function or an
  // object.
  const setViewport = useMemo(
    () => (node: ScrollView | null) => {
      measurement.setNode('viewport', node as unknown as MeasuredNode)
      if (typeof scrollRef === 'function') return scrollRef(node)
      if (scrollRef) scrollRef.current = node
    },
    [scrollRef],
  )

  // Order decides what lies on top: the layer that claims touches while locked comes after the
  // list, and the overlay after both. Offsets are recorded before the caller's onScroll runs. A
  // toast can appear without a scene, so its scale comes from the screen width: 375 / 750 gives
  // 0.5.
  return (
    <View style={[styles.root, style]}>
      <ScrollView
        {...scrollProps}
        ref={setViewport}
        scrollEventThrottle={40}
        onScroll={(event) => {
          motion.recordScroll(event.nativeEvent.contentOffset.y)
          onScroll?.(event)
        }}
        style={[styles.list, scrollStyle]}
        contentContainerStyle={[styles.content, scrollProps.contentContainerStyle]}
      >
        <AnimatedView
          ref={motion.setVisibleContent}
          animated={driver.contentAnimatedStyle}
          style={contentStyle}
        >
          <MotionContent binding={visible} locked={locked} renderContent={renderContent} />
        </AnimatedView>
      </ScrollView>
      {measuring && (
        <View style={styles.measuring} aria-hidden>
          <View ref={motion.setMeasureContent} style={contentStyle}>
            <MotionContent binding={measured} locked={locked} renderContent={renderContent} />
          </View>
        </View>
      )}
      {locked && <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />}
      <View style={styles.preload} aria-hidden>
        <Image source={packetSource} resizeMode="stretch" style={styles.preloaded} />
      </View>
      <MotionOverlay
        driver={driver}
        visual={visual}
        packetSource={packetSource}
        maxTargets={props.maxTargets}
        renderHighlight={props.renderHighlight}
        highlightCutoutColor={props.highlightCutoutColor}
      />
      {scene && (
        <ScreenCentre>
          <AnimatedView animated={driver.successAnimatedStyle}>
            {renderSuccess({ count: visual.successCount, designScale: scene.designScale })}
          </AnimatedView>
        </ScreenCentre>
      )}
      {toast && (
        <ScreenCentre>
          {renderSuccess({ count: toast.count, designScale: (screen.width || 375) / 750 })}
        </ScreenCentre>
      )}
    </View>
  )
}
QVCouponClaimMotion.displayName = 'QVCouponClaimMotion'

const readSource = (source: QVCouponClaimMotionProps['packetSource'] = redPacket): ImageSourcePropType =>
  typeof source === 'string' ? { uri: source } : source

/** The success badge is seen above everything; whatever lies beneath it can still be used. */
const ScreenCentre = ({ children }: { children: ReactNode }) => (
  <AbovePages>
    <View style={[StyleSheet.absoluteFill, styles.badge]} role="status">
      {children}
    </View>
  </AbovePages>
)

interface MotionContentProps {
  binding: MotionBinding
  locked: boolean
  renderContent: QVCouponClaimMotionProps['renderContent']
}

/**
 * Passes the binding on through context and only its mode as a prop, so a new set of active ids
 * does not change what RenderedContent compares.
 */
const MotionContent = memo(function MotionContent({ binding, ...content }: MotionContentProps) {
  return (
    <MotionBindingProvider value={binding}>
      <RenderedContent mode={binding.mode} {...content} />
    </MotionBindingProvider>
  )
})
MotionContent.displayName = 'QVCouponClaimMotionContent'

type RenderedContentProps = Omit<MotionContentProps, 'binding'> & { mode: BindingMode }

/**
 * Calls the caller's function again only when mode, locked or the function itself changes. Without
 * a renderContent the result is undefined, which React draws as nothing.
 */
const RenderedContent = memo(function RenderedContent({ mode, locked, renderContent }: RenderedContentProps) {
  return renderContent?.({ mode, locked, Source, TargetItem, TargetAnchor })
})
RenderedContent.displayName = 'QVCouponClaimMotionRenderedContent'

/**
 * The measuring copy is pinned left and right but not at the bottom: it gets the full width of the
 * root and grows to its own height.
 */
const styles = StyleSheet.create({
  root: { flex: 1, overflow: 'hidden' },
  // The motion reckons with offsets that the browser must not correct when the list grows.
  list: { flex: 1, overflowAnchor: 'none' },
  // So that a content style may ask for the height of the whole list.
  content: { flexGrow: 1 },
  measuring: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    zIndex: -1,
    opacity: 0,
    pointerEvents: 'none',
  },
  preload: {
    position: 'absolute',
    left: 0,
    top: 0,
    width: 1,
    height: 1,
    opacity: 0,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  preloaded: { width: 1, height: 1 },
  badge: {
    zIndex: layers.toast,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
