import { tryCatch } from './async'

/** A record that may come as it is or as its JSON text. Nothing for a text that cannot be read. */
export const unpacked = <Value>(given: Value | string | undefined): Value | undefined =>
  typeof given === 'string' ? tryCatch(() => JSON.parse(given), undefined) : given
