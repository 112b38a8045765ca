import type { ChoiceLabel, ProductDetail, Round } from '@/qv/product-detail/model/records'

interface MealChoiceLabel extends ChoiceLabel {
  itemList: ProductDetail[]
}

/** A round of a set meal as it is drawn: its dishes under their sub-headings, then those under none. */
export interface MealRound extends Round {
  /** Its title, and its count in words. */
  showName: [title: string, countText: (count: number) => string]
  roundChoiceLabelList: MealChoiceLabel[]
  noRoundChoiceLabelList: ProductDetail[]
}

function countTextOf({ isPresence, itemCount, minItemCount = 0 }: Round) {
  if (isPresence) return () => ''
  if (!itemCount) return (count: number) => (count > 0 ? `(已选${count})` : '')
  return (count: number) =>
    minItemCount === itemCount || count > 0 ? `(${count}/${itemCount})` : `(${minItemCount}-${itemCount}份)`
}

export function layOutRound(round: Round): MealRound {
  const labels = round.roundChoiceLabelList ?? []
  return {
    ...round,
    showName: [round.name, countTextOf(round)],
    roundChoiceLabelList: labels.map((label) => ({
      ...label,
      itemList: round.itemList.slice(label.firstItemIndex, label.firstItemIndex + label.itemsLength),
    })),
    noRoundChoiceLabelList: round.itemList.slice(
      labels.reduce((sum, { itemsLength }) => sum + itemsLength, 0),
    ),
  }
}
