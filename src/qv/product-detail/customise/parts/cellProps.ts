import { type ComboState, shownPortion, type Tap } from '@/qv/product-detail/customise/comboState'
import { countIn, type Row } from '@/qv/product-detail/customise/selection'
import { isShowAttrIcon, type OptionNode } from '@/qv/product-detail/model/optionTree'

export interface CellProps {
  state: ComboState
  row: Row
  item: OptionNode
  onItemSelect: (tap: Tap) => void
}

/** What is chosen in the cell's row, and how many of its own option. */
export function chosenOf({ state, row, item }: CellProps) {
  const entries = shownPortion(state).selectMap[row.id] ?? []
  return { entries, count: countIn(entries, item.id) }
}

/** What every selector shows of its option. */
export const lookOf = (cell: CellProps) => ({
  title: cell.item.name,
  soldout: cell.item.soldOut,
  isSelected: chosenOf(cell).count > 0,
  lightningTake: cell.item.lightningTake,
  hotLevel: cell.item.hotLevel,
  showAttrIcon: isShowAttrIcon(cell.row.name),
})
