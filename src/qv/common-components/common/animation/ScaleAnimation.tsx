import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { playSteps } from '@/platform/motion'

interface ScaleAnimationProps {
  /** Turning it on plays the animation. */
  play?: boolean
  children?: ReactNode
}

const beats = [1.08, 0.95, 1, 1.08, 0.95, 1].map((scale) => ({
  look: { transform: `scale(${scale})` },
  duration: 240,
}))

/** Makes its content beat twice. */
export function ScaleAnimation({ play = false, children }: ScaleAnimationProps) {
  const box = useRef<View>(null)
  useLayoutEffect(() => {
    if (play) playSteps(box.current, beats)
  }, [play])
  return <View ref={box}>{children}</View>
}
