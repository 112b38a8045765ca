import { type RefObject, useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { elementOf } from './element'
import { usePageVisible } from './navigation/PageContext'
import { useLatest } from './useLatest'

type Watcher = (isSeen: boolean) => void

/**
 * One observer for all views of a threshold: a menu watches hundreds. A class, because a function would be built into
 * `watch`, and its observer then holds the first element, with the whole page around it, for as long as the bundle runs.
 */
class Sights {
  readonly watchers = new Map<Element, Watcher>()
  readonly observer: IntersectionObserver
  constructor(readonly threshold: number) {
    this.observer = new IntersectionObserver((entries) => this.tell(entries), { threshold })
  }
  private tell(entries: IntersectionObserverEntry[]) {
    for (const { target, isIntersecting, intersectionRatio } of entries)
      this.watchers.get(target)?.(isIntersecting && intersectionRatio >= this.threshold)
  }
}

const observers = new Map<number, Sights>()

function observerFor(threshold: number) {
  const sights = observers.get(threshold) ?? new Sights(threshold)
  observers.set(threshold, sights)
  return sights
}

/** Tells each time the element comes onto the screen or leaves it; answers the way to stop. */
export function watch(element: Element, threshold: number, watcher: Watcher): () => void {
  const { observer, watchers } = observerFor(threshold)
  watchers.set(element, watcher)
  observer.observe(element)
  return () => {
    watchers.delete(element)
    observer.unobserve(element)
  }
}

interface Sight {
  /** Off: nobody looks. */
  active?: boolean
  /** The share of the view that must be on the screen. */
  threshold: number
  /** How long it must stay there, in milliseconds. */
  duration: number
  /** Tells each time the view comes back, not only the first time. */
  repeatable?: boolean
  /** What the view shows; something new is seen anew. */
  subject?: string
  onSeen: () => void
}

/** Tells that the customer has seen the view. A page that is covered by another one is not seen. */
export function useSeen(view: RefObject<View | null>, sight: Sight) {
  const { active = true, threshold, duration, repeatable = false, subject } = sight
  const isPageVisible = usePageVisible()
  const told = useRef<{ subject?: string }>(undefined)
  const latest = useLatest(sight.onSeen)

  useEffect(() => {
    const isOver = !repeatable && told.current && told.current.subject === subject
    if (!active || !isPageVisible || isOver) return
    let staying: ReturnType<typeof setTimeout> | undefined
    const stop = watch(elementOf(view.current)!, threshold, (isSeen) => {
      clearTimeout(staying)
      if (!isSeen) return
      staying = setTimeout(() => {
        told.current = { subject }
        if (!repeatable) stop()
        latest.current()
      }, duration)
    })
    return () => {
      clearTimeout(staying)
      stop()
    }
  }, [active, isPageVisible, threshold, duration, repeatable, subject])
}
