/*
 * Plays three jumps on a wrapper around the children when playAnimate is on; disabled wins over it
 * and clears the steps.
 */
import { memo, type ReactNode, useLayoutEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface BounceAnimationProps {
  style?: StyleProp<ViewStyle>
  playAnimate?: boolean
  delay?: number
  /** Of one of the three jumps. */
  duration: number
  disabled?: boolean
  onBounceEnd?: () => void
  children?: ReactNode
}

/** Makes its content jump three times. */
export const BounceAnimation = memo(function BounceAnimation({
  style,
  playAnimate = false,
  delay = 0,
  duration,
  disabled = false,
  onBounceEnd,
  children,
}: BounceAnimationProps) {
  const box = useRef<View>(null)
  // Reached through a ref, so a new callback from the parent does not restart the jumps.
  const latest = useLatest(onBounceEnd)
  useLayoutEffect(() => {
    // No steps: a jump that is under way ends at once.
    if (disabled) return playSteps(box.current, [])
    if (!playAnimate) return
    // Each jump is a way up and a way down of half the duration: with 300, six steps of 150 ms, so
    // 900 ms in all after the delay.
    const steps = [-15, 0, -15, 0, -15, 0].map((offset) => ({
      look: { transform: `translateY(${offset}px)` },
      duration: duration / 2,
      easing: 'linear',
    }))
    return playSteps(box.current, steps, { delay, onEnd: () => latest.current?.() })
  }, [playAnimate, delay, duration, disabled])
  return (
    <View ref={box} style={style}>
      {children}
    </View>
  )
})
