const told = new Set<string>()

/** Marks a text that the next page is opened with, so that it is shown there. */
export function inOwnWords(text = ''): string {
  told.add(text)
  return text
}

/** The text when the app itself has said it. Anybody can send a link, and what it says would pass for the app's word. */
export const ownWords = (text = ''): string => (told.has(text) ? text : '')
