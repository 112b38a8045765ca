import { type RefObject, useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { elementOf } from './element'
import { usePageVisible } from './navigation/PageContext'
import { useLatest } from './useLatest'

interface Watched {
  threshold: number
  watcher: (isSeen: boolean) => void
}

const watched = new Map<Element, Watched>()
/** One for all views of a threshold: a menu watches hundreds. */
const observers = new Map<number, IntersectionObserver>()

/** Stands outside `watch`: an observer stays, and would hold the page around the first element that it was made for. */
function tell(entries: IntersectionObserverEntry[]) {
  for (const { target, isIntersecting, intersectionRatio } of entries) {
    const view = watched.get(target)
    view?.watcher(isIntersecting && intersectionRatio >= view.threshold)
  }
}

/** Tells each time the element comes onto the screen or leaves it; answers the way to stop. */
export function watch(element: Element, threshold: number, watcher: Watched['watcher']): () => void {
  const observer = observers.get(threshold) ?? new IntersectionObserver(tell, { threshold })
  observers.set(threshold, observer)
  watched.set(element, { threshold, watcher })
  observer.observe(element)
  return () => {
    watched.delete(element)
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
