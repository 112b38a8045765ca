import { type RefObject, useLayoutEffect, useMemo } from 'react'
import type { View, ViewStyle } from 'react-native'
import { elementOf } from './element'

/** The dialogs on the screen, the newest last: it alone holds the focus. */
const holders: HTMLElement[] = []

function keepInside({ target }: FocusEvent) {
  const top = holders.at(-1)
  if (top && !top.contains(target as Node)) top.focus({ preventScroll: true })
}

/** Waits until the page has changed: React leaves the focus where it was before the change. */
function giveBack(before: HTMLElement | null, from: HTMLElement) {
  queueMicrotask(() => {
    const now = document.activeElement
    const isLeft = now === document.body || from.contains(now)
    if (isLeft && before?.isConnected) before.focus({ preventScroll: true })
  })
}

/**
 * A dialog takes the focus while it is shown and gives it back afterwards. The view needs the tab index -1;
 * something inside that focuses itself, such as a text field, keeps the focus. One that `holds` nothing lets
 * the focus go on to what can be used beside it.
 */
export function useFocusInside(view: RefObject<View | null>, active = true, holds = true) {
  // Asked while drawing: what is inside may focus itself before the effect runs.
  const before = useMemo(() => document.activeElement as HTMLElement | null, [active])
  useLayoutEffect(() => {
    const element = elementOf(view.current)
    if (!active || !element) return
    if (holds) holders.push(element)
    if (holders.length === 1) document.addEventListener('focusin', keepInside)
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true })
    return () => {
      if (holds) holders.splice(holders.indexOf(element), 1)
      if (holders.length === 0) document.removeEventListener('focusin', keepInside)
      giveBack(before, element)
    }
  }, [active])
}

/** For what shows the focus in a way of its own, or is only its holder. */
export const withoutFocusRing = { outlineStyle: 'none' } as object as ViewStyle
