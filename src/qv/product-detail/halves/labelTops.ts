import { rpx } from '@/common/base-core/metrics'
import type { ChoiceLabel } from '@/qv/product-detail/model/records'

export const ELEMENT_HEIGHTS = {
  ROUND_HEADER1: 84,
  ROUND_HEADER2: 148,
  TASTE_LINE_HEIGHT: 326,
  TASTE_LINE_MARGIN: 16,
}

const TASTES_IN_A_ROW = 3
/** Labels that begin in one row take turns, each for so many points of scrolling. */
const TURN = 30

/** For each label, where its first row comes to the top of the list and from where on it is the current one. */
export function calcRoundChoiceLabelTopList(labels: ChoiceLabel[], tastesTop: number) {
  const rows = labels.map(({ firstItemIndex }) => Math.floor(firstItemIndex / TASTES_IN_A_ROW))
  return rows.map((row, index) => {
    const top =
      tastesTop + (rpx(ELEMENT_HEIGHTS.TASTE_LINE_HEIGHT) + rpx(ELEMENT_HEIGHTS.TASTE_LINE_MARGIN)) * row
    return { top, scrollTop: top + TURN * (index - rows.indexOf(row)) }
  })
}
