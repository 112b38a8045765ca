import { type RefObject, useEffect } from 'react'
import type { View } from 'react-native'
import { elementOf, isAtTop } from '@/platform/element'
import { useLatest } from '@/platform/useLatest'

/** Callers ask for the very top; what opens later and what the phone has to say must still come above it. */
export const layerOrder = (zIndex = 1000) => Math.min(zIndex, 1000)

const longestLeave = 240

/** Takes a sheet the rest of its way out of sight, from the speed it has downwards, in points per millisecond. */
export function leave(rest: number, thrownWith: number) {
  const distance = Math.max(1, rest)
  const speed = Math.max(0, thrownWith)
  const duration = Math.min(longestLeave, distance / (0.3 * speed))
  return { duration, easing: `cubic-bezier(0.3, ${(0.3 * speed * duration) / distance}, 0.8, 0.8)` }
}

export const heightOf = (view: View | null) => elementOf(view)?.offsetHeight ?? 0

interface Pull {
  /** The finger is so many points below where it took the sheet. */
  onPull: (distance: number) => void
  onLetGo: (distance: number, speed: number) => void
}

/** Lets a finger take the sheet down from wherever it touches it, unless it scrolls what is on it. */
export function usePullDown(view: RefObject<View | null>, pull: Pull) {
  const latest = useLatest(pull)

  useEffect(() => {
    const sheet = elementOf(view.current)!
    let touched: PointerEvent | undefined
    /** Where the sheet was taken; nothing while it rests. */
    let origin: number | undefined
    let last = { y: 0, time: 0, speed: 0 }

    const onDown = (event: PointerEvent) => {
      touched = event.isPrimary && isAtTop(event.target as Element, sheet) ? event : undefined
    }
    const onMove = ({ clientX, clientY, pointerId, timeStamp }: PointerEvent) => {
      if (!touched) return
      if (origin === undefined) {
        const down = clientY - touched.clientY
        if (Math.max(Math.abs(down), Math.abs(clientX - touched.clientX)) <= 3) return
        // The first movement decides whose gesture it is.
        if (down <= Math.abs(clientX - touched.clientX)) {
          touched = undefined
          return
        }
        sheet.setPointerCapture(pointerId)
        origin = touched.clientY
        last = { y: clientY, time: timeStamp, speed: 0 }
      }
      const elapsed = timeStamp - last.time
      if (elapsed > 0) last = { y: clientY, time: timeStamp, speed: (clientY - last.y) / elapsed }
      latest.current.onPull(Math.max(0, clientY - origin))
    }
    const onUp = ({ clientY, timeStamp }: PointerEvent) => {
      touched = undefined
      if (origin === undefined) return
      const distance = Math.max(0, clientY - origin)
      origin = undefined
      latest.current.onLetGo(distance, timeStamp - last.time > 80 ? 0 : last.speed)
    }
    const keepFromScrolling = (event: TouchEvent) => origin !== undefined && event.preventDefault()

    sheet.addEventListener('pointerdown', onDown)
    sheet.addEventListener('pointermove', onMove)
    sheet.addEventListener('pointerup', onUp)
    sheet.addEventListener('pointercancel', onUp)
    sheet.addEventListener('touchmove', keepFromScrolling, { passive: false })
    return () => {
      sheet.removeEventListener('pointerdown', onDown)
      sheet.removeEventListener('pointermove', onMove)
      sheet.removeEventListener('pointerup', onUp)
      sheet.removeEventListener('pointercancel', onUp)
      sheet.removeEventListener('touchmove', keepFromScrolling)
    }
  }, [])
}
