import { useEffect } from 'react'
import { navigatorService } from '@/common/base-core/hostServices'
import { isIOS } from '@/common/base-core/metrics'
import { backHandler } from '@/platform/backHandler'
import type { Subscription } from '@/platform/host/bridge'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'

type BackAction = () => void

/** Those that have taken the way back, the newest last: it alone is asked. */
const taken: SlideEvent[] = []

/**
 * Takes the customer's way back (the back key, or the swipe from the left edge) from the page: until `off`
 * it calls the action instead, or does nothing without one.
 */
export class SlideEvent {
  action?: BackAction
  private key?: Subscription

  on(action?: BackAction) {
    this.off()
    this.action = action
    taken.push(this)
    this.key = backHandler.addEventListener('hardwareBackPress', () => {
      action?.()
      return true
    })
    allowSwipe()
  }

  off() {
    if (!this.key) return
    taken.splice(taken.indexOf(this), 1)
    this.key.remove()
    this.key = undefined
    allowSwipe()
  }
}

/** Takes the way back while active, as long as the page it stands on is the one on the screen. */
export function useBackAction(active: boolean, action?: BackAction) {
  const visible = usePageVisible()
  const latest = useLatest(action)
  useEffect(() => {
    if (!active || !visible) return
    const back = new SlideEvent()
    back.on(() => latest.current?.())
    return () => back.off()
  }, [active, visible])
}

/** The phone itself swipes pages away, unless somebody listens for the way back or the page is a tab. */
function allowSwipe() {
  navigatorService
    .setGesturesEnabled?.(!globalThis.__nav?.isTabBarPage())
    .catch((error) => console.warn('setGesturesEnabled', error))
}

const edge = 24
const shortestSwipe = 60
let start: Touch | undefined

if (isIOS && typeof window !== 'undefined') {
  window.addEventListener(
    'touchstart',
    ({ touches }) => {
      start = taken.length > 0 && touches[0].clientX < edge ? touches[0] : undefined
    },
    { passive: true, capture: true },
  )
  window.addEventListener('touchend', ({ changedTouches }) => {
    if (!start) return
    const across = changedTouches[0].clientX - start.clientX
    const along = Math.abs(changedTouches[0].clientY - start.clientY)
    start = undefined
    if (across > Math.max(shortestSwipe, along)) taken.at(-1)?.action?.()
  })
}

/** For the root view of an overlay: a swipe from the edge moves nothing that lies on it. */
export function createPanHandlers() {
  return { onMoveShouldSetResponderCapture: () => start !== undefined }
}
