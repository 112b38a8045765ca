import type { RowAddress } from '@/platform/components/sectioned-list/sectionLayout'
import type { CardFlash } from '@/qv/common-components/advanced/menu-card/menuCardProps'

/** The products that flash after a jump, from the addressed one on. */
export interface Highlight extends RowAddress {
  count: number
  /** The list has come to rest: the flashes may end. */
  hasArrived: boolean
}

/** A row further on might not be drawn, and then nobody would tell that the flashes are over. */
const FRAMED_ROWS = 6

export function flashOf(row: RowAddress, sectionLength: number, highlight?: Highlight): CardFlash {
  if (row.sectionIndex !== highlight?.sectionIndex) return {}
  const { itemIndex: first, count, hasArrived } = highlight
  if (row.itemIndex < first || row.itemIndex >= first + count) return {}
  const last = Math.min(first + count, first + FRAMED_ROWS, sectionLength) - 1
  return {
    animation_play_state: 'running',
    animation_view_start: row.itemIndex === first,
    animation_view_end: hasArrived && row.itemIndex === last,
  }
}
