import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { playSteps } from '@/platform/motion'

interface ScaleAnimationProps {
  /** Turning it on plays the animation. */
  play?: boolean
  /** It goes on until it is turned off. */
  isEndless?: boolean
  children?: ReactNode
}

const beats = [1.08, 0.95, 1, 1.08, 0.95, 1].map((scale) => ({
  look: { transform: `scale(${scale})` },
  duration: 240,
}))

/** Makes its content beat twice, or for as long as it plays. */
export function ScaleAnimation({ play = false, isEndless = false, children }: ScaleAnimationProps) {
  const box = useRef<View>(null)
  useLayoutEffect(() => {
    if (play) playSteps(box.current, beats, { isEndless })
    else if (isEndless)
      playSteps(
        box.current,
        beats.slice(-1).map(({ look }) => ({ look, duration: 0 })),
      )
  }, [play, isEndless])
  return <View ref={box}>{children}</View>
}
