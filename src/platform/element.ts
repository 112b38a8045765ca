import type { View } from 'react-native'

/** The element that draws a view; the types know only the view. */
export const elementOf = (view: View | null) => view as unknown as HTMLElement | null

/** Where an element begins on its page, whatever has scrolled, is pinned or moves just now. */
export function layoutTop(element: HTMLElement | null): number {
  let top = 0
  for (let part = element; part; part = part.offsetParent as HTMLElement | null) top += part.offsetTop
  return top
}

/** Nothing between the touched element and the one around it is scrolled down. */
export function isAtTop(touched: Element | null, around: Element): boolean {
  for (let element = touched; element && element !== around; element = element.parentElement)
    if (element.scrollTop > 0) return false
  return true
}
