import type { View } from 'react-native'
import { elementOf } from './element'
import { deviceEvents, type Subscription } from './host/bridge'

type HeightListener = (event: { height: number }) => void

const subscriptions = new Map<HeightListener, Subscription>()

export function onKeyboardHeightChange(listener: HeightListener) {
  subscriptions.get(listener)?.remove()
  subscriptions.set(listener, deviceEvents.addListener('keyboardHeightChange', listener))
}

export function offKeyboardHeightChange(listener: HeightListener) {
  subscriptions.get(listener)?.remove()
  subscriptions.delete(listener)
}

export function hideKeyboard() {
  if (typeof document !== 'undefined') (document.activeElement as HTMLElement | null)?.blur?.()
}

/** Scrolls the text field in use to the middle of what is left of its list. */
export function showFieldInUse() {
  document.activeElement?.scrollIntoView({ block: 'center' })
}

/**
 * How far a view at the lower edge has to rise for a keyboard of this height to leave the text field in use
 * free. One with room above it rises onto the keyboard, so that what follows the field is seen as well.
 */
export function riseForKeyboard(view: View | null, keyboardHeight: number): number {
  const element = elementOf(view)
  const field = document.activeElement
  if (!element || !field || field === element || !element.contains(field)) return 0
  const box = element.getBoundingClientRect()
  const needed = keyboardHeight + 16 - (box.bottom - field.getBoundingClientRect().bottom)
  return needed > 0 ? Math.max(needed, Math.min(keyboardHeight, window.innerHeight - box.height)) : 0
}
