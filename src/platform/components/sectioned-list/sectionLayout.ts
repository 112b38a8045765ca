export interface ListSection {
  data: readonly unknown[]
}

export type ItemOf<Section extends ListSection> = Section['data'][number]

/** In screen units. */
export interface RowHeights<Section extends ListSection> {
  header(section: Section): number
  item(item: ItemOf<Section>, index: number, section: Section): number
  footer(section: Section): number
}

/** Where a section lies, from the start of the first one. */
export interface SectionPlace {
  top: number
  height: number
  /** From the section's top: where each item begins, and then where the footer does. */
  edges: number[]
}

/** A stretch of the list, from the start of the first section. */
export interface Band {
  top: number
  bottom: number
}

/** A section's header counts as its first item, its footer as its last. */
export interface RowAddress {
  sectionIndex: number
  itemIndex: number
}

export function layOutSections<Section extends ListSection>(
  sections: readonly Section[],
  heights: RowHeights<Section>,
): SectionPlace[] {
  let top = 0
  return sections.map((section) => {
    const edges = [heights.header(section)]
    for (const [index, item] of section.data.entries())
      edges.push(edges[index] + heights.item(item, index, section))
    const place = { top, edges, height: edges[section.data.length] + heights.footer(section) }
    top += place.height
    return place
  })
}

/** How many of the rising numbers are at most the limit. */
function countUpTo(numbers: readonly number[], limit: number): number {
  let [low, high] = [0, numbers.length]
  while (low < high) {
    const middle = (low + high) >> 1
    if (numbers[middle] <= limit) low = middle + 1
    else high = middle
  }
  return low
}

/** The items of a section that reach into the band, without `to`; nothing when the section lies outside. */
export function itemsIn({ top, height, edges }: SectionPlace, band: Band) {
  if (top >= band.bottom || top + height <= band.top) return undefined
  return {
    from: Math.max(0, countUpTo(edges, band.top - top) - 1),
    to: Math.min(edges.length - 1, countUpTo(edges, band.bottom - top)),
  }
}

/** The row at an offset; the nearest one for an offset beyond the ends. */
export function rowAt(places: readonly SectionPlace[], offset: number): RowAddress {
  const sectionIndex = Math.max(
    0,
    places.findLastIndex(({ top }) => top <= offset),
  )
  const { top, edges } = places[sectionIndex]
  const itemIndex = Math.max(0, Math.min(edges.length - 2, countUpTo(edges, offset - top) - 1))
  return { sectionIndex, itemIndex }
}

/** The offset at which an item stands right under its section's pinned header. */
export function offsetOf(places: readonly SectionPlace[], { sectionIndex, itemIndex }: RowAddress) {
  const place: SectionPlace | undefined = places[sectionIndex]
  if (!place) return undefined
  const { top, edges } = place
  return top + edges[Math.max(0, Math.min(itemIndex, edges.length - 2))] - edges[0]
}

/**
 * The band that is drawn in the next frame. What is seen is in it at once; the reserve on both sides grows by
 * a step a frame, because many rows in one frame would make that frame late.
 */
export function nextBand(
  drawn: Band,
  seen: Band,
  { reserve, step }: { reserve: number; step: number },
): Band {
  if (seen.top > drawn.bottom || seen.bottom < drawn.top) return seen
  return {
    top: Math.min(seen.top, Math.max(drawn.top - step, seen.top - reserve)),
    bottom: Math.max(seen.bottom, Math.min(drawn.bottom + step, seen.bottom + reserve)),
  }
}
