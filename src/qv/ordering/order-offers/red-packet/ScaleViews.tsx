/*
 * Wraps children in a view that plays a short scale animation when a flag turns true. Two fixed
 * step lists are built once, and each exported component hands one of them to the shared view.
 */
import { memo, type ReactNode, useEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { playSteps } from '@/platform/motion'

interface ScaleViewProps {
  /** It plays whenever this turns true. */
  startAnimation?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const stepsOf = (scales: number[], easing: string) =>
  scales.map((scale) => ({ look: { transform: `scale(${scale})` }, duration: 150, easing }))

/**
 * These lists live outside the components because the effect depends on their identity: a list
 * built during render would restart the animation on each render.
 */
const pulse = stepsOf([1.1, 1, 1.1, 1], 'ease-in-out')
const bounce = stepsOf([0.9, 1.1, 1], 'linear')

function ScaleView({ steps, startAnimation, style, children }: ScaleViewProps & { steps: typeof pulse }) {
  const view = useRef<View>(null)
  // What `playSteps` returns serves as the effect's cleanup. To play again, the flag has to go
  // false and then true.
  useEffect(() => (startAnimation ? playSteps(view.current, steps) : undefined), [startAnimation, steps])
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  )
}

export const PulseScaleView = memo((props: ScaleViewProps) => <ScaleView {...props} steps={pulse} />)
export const BounceScaleView = memo((props: ScaleViewProps) => <ScaleView {...props} steps={bounce} />)
