import { tryCatch } from './async'

/** The text behind a URI component; a text that is none stays as it is. */
export const decoded = (text = ''): string => tryCatch(() => decodeURIComponent(text), text)
