import { useContext, useEffect, useRef } from 'react'
import { navigatorService } from '@/common/base-core/hostServices'
import { isIOS } from '@/common/base-core/metrics'
import { backHandler } from '@/platform/backHandler'
import type { Subscription } from '@/platform/host/bridge'
import { PageContext } from '@/platform/navigation/PageContext'

type BackAction = () => void

/** The back actions that are taken, the newest last: it alone is asked. */
const taken: { action?: BackAction }[] = []

/**
 * Takes the customer's way back (the back key, or the swipe from the left edge) from the page: until `off`
 * it calls the action instead, or does nothing without one.
 */
export class SlideEvent {
  private entry?: { action?: BackAction }
  private key?: Subscription

  on(action?: BackAction) {
    this.off()
    this.entry = { action }
    taken.push(this.entry)
    this.key = backHandler.addEventListener('hardwareBackPress', () => {
      action?.()
      return true
    })
    allowSwipe()
  }

  off() {
    if (!this.entry) return
    taken.splice(taken.indexOf(this.entry), 1)
    this.entry = undefined
    this.key?.remove()
    allowSwipe()
  }
}

/** Takes the way back while active, as long as the page it stands on is the one on the screen. */
export function useBackAction(active: boolean, action?: BackAction) {
  const visible = useContext(PageContext)?.visible ?? true
  const latest = useRef(action)
  latest.current = action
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
