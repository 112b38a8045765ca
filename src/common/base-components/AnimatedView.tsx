import { useState } from 'react'
import { View, type ViewProps } from 'react-native'
import { glide } from '@/platform/motion'

interface Look {
  /** In screen points. */
  translateX?: number
  translateY?: number
  scale?: number
  opacity?: number
}

function styleOf({ translateX = 0, translateY = 0, scale = 1, opacity }: Look) {
  const transform = `translate(${translateX}px, ${translateY}px) scale(${scale})`
  return opacity === undefined ? { transform } : { transform, opacity }
}

function createMotion(look: Look, usualDuration: number, usualEasing: string) {
  let view: View | null = null
  const animateTo = (change: Look, duration = usualDuration, easing = usualEasing, onEnd?: () => void) => {
    look = { ...look, ...change }
    glide(view, styleOf(look), { duration, easing, onEnd })
  }
  /** A view that comes later, or anew, looks as the motion has left it. */
  const animation = (next: View | null) => {
    view = next
    animateTo({}, 0)
  }
  return [animation, animateTo] as const
}

/**
 * The motion of one `AnimatedView`, and the function that leads it to another look: at once when the duration
 * is 0. The end of a motion that another one interrupts is not told.
 */
export function useAnimationValue(initial: Look, duration = 0, easing = 'ease') {
  const [motion] = useState(() => createMotion(initial, duration, easing))
  return motion
}

interface AnimatedViewProps extends ViewProps {
  animation: ReturnType<typeof useAnimationValue>[0]
}

export function AnimatedView({ animation, ...view }: AnimatedViewProps) {
  return <View {...view} ref={animation} />
}
