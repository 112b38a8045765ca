import { useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'
import { elementOf } from '@/platform/element'
import { useLatest } from '@/platform/useLatest'

/**
 * Moves a view through its frames once, as soon as it may run. The browser does that beside the script, so it
 * stays smooth while the page is drawn anew. Only a motion that ran to its end calls `onEnd`.
 */
export function useMotion(
  isRunning: boolean,
  frames: Keyframe[],
  timing: KeyframeAnimationOptions,
  onEnd?: () => void,
) {
  const view = useRef<View>(null)
  const latest = useLatest({ frames, timing, onEnd })
  useLayoutEffect(() => {
    if (!isRunning) return
    const { frames, timing } = latest.current
    const motion = elementOf(view.current)!.animate(frames, { ...timing, fill: 'both' })
    motion.onfinish = () => latest.current.onEnd?.()
    return () => motion.cancel()
  }, [isRunning])
  return view
}
