import { useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'
import { enter } from '@/common/base-components/sheetFeel'
import { glide } from '@/platform/motion'
import { HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { leave, usePullDown } from '@/qv/common-components/common/modal-layer/sheetMotion'
import { duration, slideDownThreshold } from './popLayoutConstants'

export interface PopMotion {
  /** With what speed it was thrown away, if it was; nothing while it stays. */
  leaving?: { speed: number }
  onClose: (speed: number) => void
  /** It has arrived, above or below. */
  onSettled: () => void
}

const evenly = { duration, easing: 'cubic-bezier(0.455, 0.03, 0.515, 0.955)' }
/** The page begins to darken before the sheet comes. */
const sheetDelay = 150

/** Brings the sheet in and out with its mask, and lets a finger take its body down, without footer or mask. */
export function usePopMotion({ leaving, onClose, onSettled }: PopMotion) {
  const mask = useRef<View>(null)
  const sheet = useRef<View>(null)
  const body = useRef<View>(null)
  const isResting = useRef(false)

  function place(distance: number, timing: Parameters<typeof glide>[2]) {
    glide(mask.current, { opacity: 1 - distance / HEIGHT }, { ...timing, delay: 0, onEnd: undefined })
    return glide(sheet.current, { transform: `translateY(${distance}px)` }, timing)
  }

  useLayoutEffect(() => {
    isResting.current = false
    const onEnd = () => {
      isResting.current = true
      onSettled()
    }
    if (!leaving) return place(0, { ...evenly, delay: sheetDelay, onEnd })
    return place(HEIGHT, { ...(leaving.speed ? leave(HEIGHT, leaving.speed) : evenly), onEnd })
  }, [leaving])

  const pull = (distance: number, timing: Parameters<typeof glide>[2]) =>
    glide(body.current, { transform: `translateY(${distance}px)` }, timing)

  usePullDown(body, {
    onPull: (distance) => isResting.current && pull(distance, { duration: 0 }),
    onLetGo(distance, speed) {
      if (!isResting.current) return
      if (distance > slideDownThreshold || speed > 0) onClose(speed)
      else pull(0, enter)
    },
  })

  return { mask, sheet, body }
}
