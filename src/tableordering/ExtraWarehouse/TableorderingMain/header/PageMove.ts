import { useSyncExternalStore } from 'react'

type Status = 'display' | 'hidden'

/** Keeps a wavering finger from shaking the page. */
const LOCK = 600
export const MOVE_DURATION = 500

/** The store's header goes while the diner scrolls on through the menu, and comes back with the way up. */
export class PageMove {
  status: Status = 'display'
  private lockedUntil = 0
  private lastOffset = 0
  private isDragged = false
  private readonly listeners = new Set<() => void>()

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  /** For every offset of the list. */
  translateView(y: number) {
    if (y < 0) return
    if (this.isDragged && (y !== this.lastOffset || y === 0))
      this.translateAnimation(y < this.lastOffset || y === 0 ? 'display' : 'hidden')
    this.lastOffset = y
  }

  onBeginDrag = () => {
    this.isDragged = true
  }

  onEndDrag = (y: number) => {
    if (y <= 0) this.translateView(0)
    this.isDragged = false
  }

  translateAnimation(status: Status) {
    if (status === this.status || Date.now() < this.lockedUntil) return
    this.status = status
    this.lockedUntil = Date.now() + LOCK
    for (const listener of this.listeners) listener()
  }
}

export const useIsHeaderHidden = (move: PageMove) =>
  useSyncExternalStore(move.subscribe, () => move.status === 'hidden')
