import type { HighlightSegment } from '@/qv/common-components/advanced/menu-card/menuProduct'

/** How many characters the first line of a name takes; the menu's cards give up room to the category column. */
export const NAME_LINE_LENGTH = { menu: 9, search: 13 }

export const normal = (data: string): HighlightSegment => ({ data, isNormal: true })

/** The search marks what it found with `<em>`. */
export function parseHighlightText(text: string): HighlightSegment[] {
  const pieces = text.split(/<em>([\s\S]*?)<\/em>/)
  return pieces
    .map((piece, index) => {
      if (index % 2) return { data: piece.replace(/<[^>]*>/g, '').replace('\n', ''), isNormal: false }
      return normal(index === pieces.length - 1 ? piece.replace('\n', '') : piece)
    })
    .filter(({ data }) => data)
}

interface Beside {
  /** A picture stands before the name. */
  hasLabel?: boolean
  /** "买过" stands after it. */
  bought?: boolean
}

export const roomForName = (length: number, { hasLabel, bought }: Beside) =>
  length - (hasLabel ? 3 : 0) - (bought ? 2 : 0)

export function splitHighlightLines(segments: HighlightSegment[], beside: Beside): HighlightSegment[][] {
  const lines: HighlightSegment[][] = [[], []]
  let room = roomForName(NAME_LINE_LENGTH.search, beside)
  for (const { data, isNormal } of segments) {
    const fitting = data.slice(0, room)
    if (fitting) lines[0].push({ data: fitting, isNormal })
    if (data.length > room) lines[1].push({ data: data.slice(room), isNormal })
    room -= fitting.length
  }
  return lines
}
