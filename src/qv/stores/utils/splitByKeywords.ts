/** The text in pieces, of which every second is the keyword. */
export function splitByKeywords(text: unknown, keyword?: string): string[] {
  if (typeof text !== 'string') return []
  return keyword
    ? text.split(keyword).flatMap((piece, index) => (index > 0 ? [keyword, piece] : [piece]))
    : [text]
}
