import { type RefObject, useEffect } from 'react'
import type { View } from 'react-native'
import { elementOf } from './element'
import { useLatest } from './useLatest'

/** Runs `then` when the customer touches anything but the view. */
export function useTapElsewhere(view: RefObject<View | null>, then: () => void) {
  const latest = useLatest(then)
  useEffect(() => {
    const onDown = ({ target }: PointerEvent) => {
      if (!elementOf(view.current)?.contains(target as Node)) latest.current()
    }
    document.addEventListener('pointerdown', onDown, { capture: true })
    return () => document.removeEventListener('pointerdown', onDown, { capture: true })
  }, [view])
}
