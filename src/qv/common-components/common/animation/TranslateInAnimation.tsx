import { memo, type ReactNode, useLayoutEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'

interface TranslateInAnimationProps {
  style?: StyleProp<ViewStyle>
  /** How far to the right it begins, in design units. */
  initX?: number
  delay?: number
  duration: number
  /** On: the content is where it belongs, and waits for its entry until this turns off. */
  disabled?: boolean
  children?: ReactNode
}

/** Lets its content slide in from the right, once. */
export const TranslateInAnimation = memo(function TranslateInAnimation({
  style,
  initX = 700,
  delay = 20,
  duration,
  disabled = false,
  children,
}: TranslateInAnimationProps) {
  const box = useRef<View>(null)
  const isDone = useRef(false)
  useLayoutEffect(() => {
    // No steps: an entry that is under way ends at once.
    if (disabled) return playSteps(box.current, [])
    if (isDone.current) return
    const to = (offset: number, share: number) => ({
      look: { transform: `translateX(${offset}px)` },
      duration: duration * share,
      easing: 'ease',
    })
    // The first step takes no time: the content begins outside.
    const steps = [to(rpx(initX), 0), to(0, 0.5), to(40, 0.25), to(0, 0.25)]
    return playSteps(box.current, steps, { delay, onEnd: () => void (isDone.current = true) })
  }, [disabled, initX, delay, duration])
  return (
    <View ref={box} style={style}>
      {children}
    </View>
  )
})
