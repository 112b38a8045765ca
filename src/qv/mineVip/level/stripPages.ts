/** The page of the benefit strip that a drag ends on: 1 or 2. `width` is the length of the way between them. */
export function stripPageAfter(page: number, offset: number, width: number): number {
  if (page === 1) return offset > width / 2 - 40 ? 2 : 1
  return offset < width / 2 + 40 ? 1 : 2
}
