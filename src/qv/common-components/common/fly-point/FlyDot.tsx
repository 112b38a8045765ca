/*
 * Flies a dot with a product's picture from one point to another. A flight comes in either as the
 * first one at mounting or through start(), and both lead over the same state to a layout effect
 * that runs the animations. The flag behind isAnimating() is up from the start until they end, so
 * that an owner with several dots can pick an idle one.
 */
import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'

interface Point {
  x: number
  y: number
}

export interface Flight {
  from: Point & { image?: unknown }
  to: Point
}

export interface FlyDotHandle {
  start(flight: Flight): void
  isAnimating(): boolean
}

interface FlyDotProps {
  ref?: Ref<FlyDotHandle>
  bgt: boolean
  /** Starts with the dot itself. */
  first?: Flight
}

/**
 * Shared by all the animations of a flight, so the end of one stands for the end of all.
 */
const duration = 700

/** Goes evenly to the side while it first rises a little and then drops; the answer ends with the flight. */
function fly(carrier: View | null, dot: View | null, { from, to }: Flight): Promise<unknown> | undefined {
  const [across, body] = [elementOf(carrier), elementOf(dot)]
  // Without motion nothing is animated, and the caller takes undefined as landed at once.
  if (!wantsMotion() || !across?.animate || !body) return undefined
  // Side and height are animated on two nested elements, because each needs its own easing;
  // together they make the curve.
  across.animate({ translate: [`${from.x - 30}px`, `${to.x - 10}px`] }, duration)
  body.animate(
    { translate: [`0 ${from.y - 30}px`, `0 ${to.y}px`] },
    { duration, easing: 'cubic-bezier(0.15, -0.2, 0.7, -0.5)' },
  )
  body.animate({ scale: [0.4, 1, 1, 0.4], offset: [0, 0.3, 0.6, 1] }, duration)
  // No fill is set, so afterwards the dot falls back to the opacity of 0 in its style and is out
  // of sight again.
  return body.animate({ opacity: [0.7, 1, 1, 0.5, 0.2], offset: [0, 0.3, 0.6, 0.8, 1] }, duration).finished
}

/** One dot with the picture of a product; out of sight until it flies. */
export function FlyDot({ ref, bgt, first }: FlyDotProps) {
  const carrier = useRef<View>(null)
  const dot = useRef<View>(null)
  const flying = useRef(false)
  const [flight, setFlight] = useState(first)

  useImperativeHandle(
    ref,
    () => ({
      isAnimating: () => flying.current,
      start(next) {
        // Raised before the render, so that a second start in the same moment already finds this
        // dot busy.
        flying.current = true
        setFlight(next)
      },
    }),
    [],
  )

  useLayoutEffect(() => {
    if (!flight) return
    flying.current = true
    const land = () => {
      flying.current = false
    }
    const landing = fly(carrier.current, dot.current, flight)
    // `finished` rejects when an animation is cancelled; landing either way keeps the dot from
    // staying busy.
    if (landing) landing.then(land, land)
    else land()
  }, [flight])

  const image = flight?.from.image
  return (
    <View ref={carrier} style={styles.carrier}>
      <View ref={dot} style={[styles.dot, !bgt && styles.white]}>
        {typeof image === 'string' && <CachedImage source={{ uri: image }} style={styles.picture} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  carrier: { position: 'absolute', top: 0, left: 0 },
  dot: {
    width: rpx(88),
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(44),
    opacity: 0,
  },
  white: {
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
    boxShadow: '0 0 7.7px rgba(0, 0, 0, 0.25)',
  },
  picture: { width: rpx(68), height: rpx(68), borderRadius: rpx(34) },
})
