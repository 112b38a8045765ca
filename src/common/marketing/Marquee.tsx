import { type ReactNode, useEffect, useRef, useState } from 'react'
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface MarqueeHandle {
  /** Ends the pass under way at once. */
  stop(): void
  /** Begins again, after the delay. */
  start(): void
}

interface MarqueeProps {
  text?: string
  /** Scrolled when there is no text. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** Between two passes, in milliseconds as the other times. */
  pauseTime?: number
  /** Off: content that fits stands still. */
  forceMarquee?: boolean
  duration?: number
  /** The time for each point of the content or the box, whichever is wider, in place of `duration`. */
  durationDynamic?: number
  delayTime?: number
  /** The gap between the two copies is this part of the box. */
  gapDivisor?: number
  onRef?: (handle: MarqueeHandle) => void
  centerTextIfShort?: boolean
  textShortLayout?: ViewStyle['justifyContent']
}

interface Widths {
  content: number
  box: number
}

interface Pace extends Pick<MarqueeProps, 'durationDynamic'> {
  duration: number
  gapDivisor: number
}

/** One pass: the content leaves on the left, and its copy ends up where it began. Both ways go at one speed. */
export function passOf({ content, box }: Widths, { duration, durationDynamic, gapDivisor }: Pace) {
  const gap = box / gapDivisor
  const base = durationDynamic ? durationDynamic * Math.max(content, box) : duration
  const time = (base / (content + box)) * (content + gap) * 2
  const first = (time * content) / (2 * (content + gap))
  return { gap, time, first }
}

const at = (x: number) => ({ transform: `translateX(${x}px)` })
const standStill = (view: View | null) => void playSteps(view, [{ look: at(0), duration: 0 }])

/** Runs one line from right to left for ever, so that more can be read than the box is wide. */
export function Marquee({
  text,
  children,
  style,
  textStyle,
  pauseTime = 0,
  forceMarquee = true,
  duration = 10_000,
  durationDynamic,
  delayTime = 0,
  gapDivisor = 4,
  onRef,
  centerTextIfShort,
  textShortLayout = centerTextIfShort ? 'center' : undefined,
}: MarqueeProps) {
  const row = useRef<View>(null)
  const [box, setBox] = useState(0)
  const [{ width, height }, setContent] = useState<{ width?: number; height?: number }>({})
  const [starts, setStarts] = useState(0)
  const scrolls = forceMarquee || (width !== undefined && box < width + 20)
  const gap = box / gapDivisor

  const tell = useLatest(onRef)
  useEffect(() => {
    tell.current?.({ stop: () => standStill(row.current), start: () => setStarts((count) => count + 1) })
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: each start begins anew
  useEffect(() => {
    const view = row.current
    standStill(view)
    if (!width || !box || !scrolls) return
    const pass = passOf({ content: width, box }, { duration, durationDynamic, gapDivisor })
    const end = at(-width - pass.gap)
    playSteps(
      view,
      [
        { look: at(-width), duration: pass.first, easing: 'linear' },
        { look: at(pass.gap), duration: 0 },
        { look: end, duration: pass.time - pass.first, easing: 'linear' },
        { look: end, duration: pauseTime },
      ],
      { delay: delayTime, isEndless: true },
    )
    return () => standStill(view)
  }, [width, box, scrolls, starts, duration, durationDynamic, gapDivisor, pauseTime, delayTime])

  const measure = ({ nativeEvent }: LayoutChangeEvent) => setContent(nativeEvent.layout)
  const copy =
    text === undefined ? (
      children
    ) : (
      <Text numberOfLines={1} style={textStyle}>
        {text}
      </Text>
    )
  return (
    <View
      style={[styles.box, height !== undefined && { height: ypx(height) }, style]}
      onLayout={({ nativeEvent }) => setBox(nativeEvent.layout.width)}
    >
      <View
        ref={row}
        style={[
          styles.row,
          !scrolls && textShortLayout && [styles.short, style, { justifyContent: textShortLayout }],
        ]}
      >
        <View onLayout={measure}>{copy}</View>
        {scrolls && !!width && (
          <View aria-hidden style={{ marginLeft: gap }}>
            {copy}
          </View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  row: { width: 100_000, flexDirection: 'row' },
  short: { width: '100%', alignItems: 'center' },
})
