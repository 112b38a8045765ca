import { cell } from './cell'

/** The container in which somebody types. */
export const typingIn = cell<string | undefined>(undefined)

const notTyped = ['button', 'checkbox', 'radio', 'range', 'submit', 'file', 'color']

function isTextField(target: EventTarget | null): boolean {
  const { tagName, type, isContentEditable } = target as HTMLInputElement
  return tagName === 'TEXTAREA' || isContentEditable || (tagName === 'INPUT' && !notTyped.includes(type))
}

let page: Window | undefined

/** Writes into the field in which somebody types; false when there is none. */
export const typeText = (text: string): boolean =>
  typingIn.get() !== undefined && Boolean(page?.document.execCommand('insertText', false, text))

/** A phone sees by itself when a text field gets the focus. */
export function watchTyping(id: string, inside: Window) {
  inside.addEventListener('focusin', ({ target }) => {
    if (!isTextField(target)) return
    page = inside
    typingIn.set(id)
  })
  inside.addEventListener('focusout', () => typingIn.set(undefined))
}
