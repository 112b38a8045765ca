/** A keyword without the signs that no name of a place or store holds. */
export const removeIllegallStr = (text?: string | null): string =>
  (text ?? '').replace(/[`~!$^*()_<>?:"{}/\\;'[\]]/g, ' ').trim()
