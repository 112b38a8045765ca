import { type RefObject, useLayoutEffect, useState } from 'react'
import type { View, ViewStyle } from 'react-native'

/** The dialogs on the screen, the newest last: it alone holds the focus. */
const holders: HTMLElement[] = []

function keepInside({ target }: FocusEvent) {
  const top = holders.at(-1)
  if (top && !top.contains(target as Node)) top.focus({ preventScroll: true })
}

/**
 * A dialog takes the focus while it is shown and gives it back afterwards. The view needs the tab index -1;
 * something inside that focuses itself, such as a text field, keeps the focus.
 */
export function useFocusInside(view: RefObject<View | null>, active = true) {
  const [before] = useState(() => document.activeElement as HTMLElement | null)
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement | null
    if (!active || !element) return
    holders.push(element)
    if (holders.length === 1) document.addEventListener('focusin', keepInside)
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true })
    return () => {
      holders.splice(holders.indexOf(element), 1)
      if (holders.length === 0) document.removeEventListener('focusin', keepInside)
      if (before?.isConnected) before.focus({ preventScroll: true })
    }
  }, [active])
}

/** Moves the focus into a view that leaves the rest of the screen within reach; the answer gives it back. */
export function lendFocus(view: View | null): () => void {
  const element = view as unknown as HTMLElement | null
  const before = document.activeElement as HTMLElement | null
  if (!element || element.contains(before)) return () => undefined
  element.focus({ preventScroll: true })
  return () => before?.isConnected && before.focus({ preventScroll: true })
}

/** For what shows the focus in a way of its own, or is only its holder. */
export const withoutFocusRing = { outlineStyle: 'none' } as object as ViewStyle
