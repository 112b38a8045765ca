/*
 * Plays a short queue of animation steps on one view. A change of isShow or of a setting refills
 * the queue in a layout effect, before the browser paints, and play then works it off, each step
 * starting the next when it ends. Queue and flags live in refs, so playing causes no render.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { classStyles } from '@/common/base-core/styleClasses'
import { glide } from '@/platform/motion'

interface PopAnimationProps {
  isShow: boolean
  startScale?: number
  /** Rotations are in degrees, durations in milliseconds. */
  rotateStart?: number
  /** How far it overshoots before it comes to rest. */
  scale?: number
  rotate?: number
  endScale?: number
  showDuration?: number
  hideDuration?: number
  /**
   * The way from the overshoot back to rest; with a scale of 1 showDuration is used for it
   * instead.
   */
  resetDuration?: number
  className?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

interface Step {
  scale: number
  rotate: number
  opacity: number
  duration: number
}

const transform = ({ scale, rotate }: Omit<Step, 'duration'>) => `scale(${scale}) rotate(${rotate}deg)`

/** Lets its children pop up, a little past their size and back, and shrink away again. */
export function PopAnimation({
  isShow,
  startScale = 0,
  rotateStart = -10,
  scale = 1.3,
  rotate = 25,
  endScale = 1,
  showDuration = 200,
  hideDuration = 100,
  resetDuration = 100,
  className,
  style,
  children,
}: PopAnimationProps) {
  const box = useRef<View>(null)
  const steps = useRef<Step[]>([])
  const playing = useRef(false)
  // Undefined until the first effect, so a view that starts out hidden queues nothing and stays
  // still.
  const shown = useRef<boolean>(undefined)
  // Nothing can grow from scale 0, so it starts as a dot, which the opacity hides.
  const start = { scale: startScale || 0.01, rotate: rotateStart, opacity: 1 }
  const hidden = { ...start, opacity: startScale === 0 ? 0 : 1 }

  const play = () => {
    const step = steps.current.shift()
    playing.current = step !== undefined
    if (!step) return
    const { opacity, duration } = step
    glide(box.current, { transform: transform(step), opacity }, { duration, onEnd: play })
  }

  // Showing with the defaults queues a jump to the start, 200 ms to scale 1.3 and 25 degrees, then
  // 100 ms to scale 1 and 0 degrees. The jump is left out if the view was already shown, and the
  // overshoot if it equals the end scale.
  useLayoutEffect(() => {
    const goal = { scale: endScale, rotate: 0, opacity: 1 }
    const overshoot = { scale, rotate, opacity: 1, duration: showDuration }
    if (isShow) {
      steps.current = [{ ...goal, duration: scale === 1 ? showDuration : resetDuration }]
      if (scale !== endScale) steps.current.unshift(overshoot)
      if (!shown.current) steps.current.unshift({ ...start, duration: 0 })
    } else if (shown.current) {
      steps.current = [
        { ...start, duration: hideDuration },
        { ...hidden, duration: 0 },
      ]
    }
    shown.current = isShow
    // A running step is not cut off: its end calls play, which picks up the new queue. Starting
    // here as well would run two chains at once.
    if (!playing.current) play()
  }, [isShow, startScale, rotateStart, scale, rotate, endScale, showDuration, hideDuration, resetDuration])

  return (
    <View
      ref={box}
      style={[classStyles(className), style, { transform: transform(hidden), opacity: hidden.opacity }]}
    >
      {children}
    </View>
  )
}
