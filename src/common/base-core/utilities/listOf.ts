/** A list from outside may be missing or be something else; that counts as an empty one. */
export const listOf = <Entry>(given: Entry[] | null | undefined): Entry[] =>
  Array.isArray(given) ? given : []
