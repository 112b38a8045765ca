import { cell } from './cell'

/** The container in which somebody types. */
export const typingIn = cell<string | undefined>(undefined)

const notTyped = ['button', 'checkbox', 'radio', 'range', 'submit', 'file', 'color']

function isTextField(target: EventTarget | null): boolean {
  const { tagName, type, isContentEditable } = target as HTMLInputElement
  return tagName === 'TEXTAREA' || isContentEditable || (tagName === 'INPUT' && !notTyped.includes(type))
}

/** A phone sees by itself when a text field gets the focus. */
export function watchTyping(id: string, page: Window) {
  page.addEventListener('focusin', ({ target }) => isTextField(target) && typingIn.set(id))
  page.addEventListener('focusout', () => typingIn.set(undefined))
}
