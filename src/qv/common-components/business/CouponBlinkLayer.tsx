/*
 * Lays a veil over a coupon and blinks it a set number of times, then calls back. The veil exists
 * only while flash is on, so each switching on starts from the first blink.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface CouponBlinkLayerProps {
  flash: boolean
  /** How often it blinks. */
  cycles: number
  /** Of one blink, in milliseconds. */
  blinkTime: number
  /** In design units. */
  couponWidth: number
  backgroundColor?: string
  afterblinkFunc?: () => void
}

/** Blinks over a coupon, while it is on. */
export function CouponBlinkLayer({ flash, ...blinking }: CouponBlinkLayerProps) {
  return flash ? <Blinking {...blinking} /> : null
}

function Blinking({
  cycles,
  blinkTime,
  couponWidth,
  backgroundColor = 'rgba(255, 255, 255, 0.75)',
  afterblinkFunc,
}: Omit<CouponBlinkLayerProps, 'flash'>) {
  const view = useRef<View>(null)
  // Read when the blinking ends, so a new callback from a later render is used without starting
  // the animation again.
  const whenOver = useLatest(afterblinkFunc)
  useEffect(() => {
    // Each blink is two steps of half its time, shown and then hidden. Two cycles of 400 ms give
    // four steps of 200 ms, and the last one leaves the veil invisible.
    const steps = Array.from({ length: cycles * 2 }, (_, place) => ({
      look: { opacity: place % 2 === 0 ? 1 : 0 },
      duration: blinkTime / 2,
      easing: 'linear',
    }))
    // What playSteps returns serves as the effect's cleanup, on unmount or before a restart with
    // new timing.
    return playSteps(view.current, steps, { onEnd: () => whenOver.current?.() })
  }, [cycles, blinkTime])
  return <View ref={view} style={[styles.layer, { width: rpx(couponWidth), backgroundColor }]} />
}

/**
 * Starts invisible and lets touches through, so the coupon below can still be tapped.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    zIndex: 10,
    borderRadius: 6,
    opacity: 0,
    pointerEvents: 'none',
  },
})
