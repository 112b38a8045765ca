/*
 * Slides and fades the children by the playAnimate flag, and plays the opposite way when it turns
 * off.
 */
import { memo, type ReactNode, useLayoutEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface MoveAnimationProps {
  /** On: the content goes to the side and fades; off: it comes back. */
  playAnimate?: boolean
  duration: number
  delay?: number
  containerStyle?: StyleProp<ViewStyle>
  /** In design units. */
  translateX?: number
  onAnimateEnd?: () => void
  children?: ReactNode
}

/** Moves its content out of the way and back. */
export const MoveAnimation = memo(function MoveAnimation({
  playAnimate = false,
  duration,
  delay,
  containerStyle,
  translateX = 0,
  onAnimateEnd,
  children,
}: MoveAnimationProps) {
  const box = useRef<View>(null)
  const latest = useLatest(onAnimateEnd)
  // The effect also runs after mounting, so onAnimateEnd is handed over for that first run too,
  // not just for later changes of the flag.
  useLayoutEffect(() => {
    const look = playAnimate
      ? { transform: `translateX(${rpx(translateX)}px)`, opacity: 0 }
      : { transform: 'translateX(0px)', opacity: 1 }
    // The function returned here is the effect's cleanup, so React calls it before the next run
    // and on unmounting.
    return playSteps(box.current, [{ look, duration }], { delay, onEnd: () => latest.current?.() })
  }, [playAnimate, duration, delay])
  return (
    <View style={[classStyles('qv-move-animation'), containerStyle]}>
      <View
        ref={box}
        style={[classStyles('qv-move-animation-content'), { pointerEvents: playAnimate ? 'none' : 'auto' }]}
      >
        {children}
      </View>
    </View>
  )
})
