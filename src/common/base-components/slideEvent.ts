import { useEffect, useMemo } from 'react'
import { isIOS } from '@/common/base-core/metrics'
import { backHandler } from '@/platform/backHandler'
import type { Subscription } from '@/platform/host/bridge'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'

type BackAction = () => void

/**
 * Takes the customer's way back (the back key, or the swipe from the left edge) from the page: until `off`
 * it calls the action instead, or does nothing without one.
 */
export class SlideEvent {
  private key?: Subscription

  on(action?: BackAction, place?: number) {
    this.off()
    const use = () => {
      action?.()
      return true
    }
    this.key = backHandler.addEventListener('hardwareBackPress', use, { place })
  }

  off() {
    this.key?.remove()
    this.key = undefined
  }
}

/** Takes the way back while active, as long as the page it stands on is the one on the screen. */
export function useBackAction(active: boolean, action?: BackAction) {
  const visible = usePageVisible()
  const latest = useLatest(action)
  // Asked while drawing, when a page comes before the layers on it. They keep that order while it is covered.
  const place = useMemo(backHandler.newPlace, [active])
  useEffect(() => {
    if (!active || !visible) return
    const back = new SlideEvent()
    back.on(() => latest.current?.(), place)
    return () => back.off()
  }, [active, visible, place])
}

const edge = 24
const shortestSwipe = 60
let start: Touch | undefined

// The phone itself swipes away only pages that do not listen.
if (isIOS && typeof window !== 'undefined') {
  window.addEventListener(
    'touchstart',
    ({ touches }) => {
      start = backHandler.isWatched() && touches[0].clientX < edge ? touches[0] : undefined
    },
    { passive: true, capture: true },
  )
  window.addEventListener('touchend', ({ changedTouches }) => {
    if (!start) return
    const across = changedTouches[0].clientX - start.clientX
    const along = Math.abs(changedTouches[0].clientY - start.clientY)
    start = undefined
    if (across > Math.max(shortestSwipe, along)) backHandler.press()
  })
}

/** For the root view of an overlay: a swipe from the edge moves nothing that lies on it. */
export function createPanHandlers() {
  return { onMoveShouldSetResponderCapture: () => start !== undefined }
}
