import { rpx } from '@/common/base-core/metrics'
import type { RowHeights } from '@/platform/components/sectioned-list/sectionLayout'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import type { MealRound } from '@/qv/product-detail/model/meal/layout'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { entriesOf } from './selection'

export const ITEMS_PER_ROW = 3

/** A round from top to bottom, in design units: title, bar of sub-headings if it has any, then headings and rows. */
export const MEAL_LAYOUT = {
  title: MEAL_CONST.MARGIN_TWENTY_FOUR + MEAL_CONST.MEAL_ROUND_LABEL_HEIGHT + MEAL_CONST.MARGIN_SIXTEEN,
  choiceBar: MEAL_CONST.MEAL_ROUND_CHOICE_HEIGHT + MEAL_CONST.MARGIN_SIXTEEN,
  heading: MEAL_CONST.MEAL_ROUND_CHOICE_LABEL_HEIGHT + MEAL_CONST.MARGIN_SIXTEEN,
  row: MEAL_CONST.MEAL_ITEM_HEIGHT + MEAL_CONST.MARGIN_SIXTEEN,
}

/** A sub-heading, or up to three dishes. */
export interface MealRow {
  choiceIndex: number
  heading?: string
  items: ProductDetail[]
  /** One of its dishes is chosen and shows how it is made. */
  isGrown?: boolean
}

export interface MealSection {
  round: MealRound
  chosen: MealRound
  data: MealRow[]
}

export const isCustomisable = (item: ProductDetail) => Boolean(item.isNeedDoSpecSelect) && !item.isPresence

function sectionOf(round: MealRound, chosen: MealRound): MealSection {
  const rowsOf = (all: ProductDetail[], choiceIndex: number) =>
    Array.from({ length: Math.ceil(all.length / ITEMS_PER_ROW) }, (_, row): MealRow => {
      const items = all.slice(row * ITEMS_PER_ROW, (row + 1) * ITEMS_PER_ROW)
      const isGrown = items.some((item) => isCustomisable(item) && entriesOf(item, chosen).length > 0)
      return { choiceIndex, items, isGrown }
    })
  const labels = round.roundChoiceLabelList
  const headed = labels.flatMap(({ name, itemList }, choiceIndex) => [
    { choiceIndex, heading: name, items: [] },
    ...rowsOf(itemList, choiceIndex),
  ])
  const rest = rowsOf(round.noRoundChoiceLabelList, Math.max(0, labels.length - 1))
  return { round, chosen, data: [...headed, ...rest] }
}

export const sectionsOf = (mealList: MealRound[], selectedRoundList: MealRound[]) =>
  mealList.map((round, index) => sectionOf(round, selectedRoundList[index]))

export const sectionHeights: RowHeights<MealSection> = {
  header: ({ round }) =>
    rpx(MEAL_LAYOUT.title + (round.roundChoiceLabelList.length > 0 ? MEAL_LAYOUT.choiceBar : 0)),
  item: ({ heading, isGrown }) =>
    rpx(
      heading === undefined
        ? MEAL_LAYOUT.row + (isGrown ? MEAL_CONST.MEAL_ITEM_CUS : 0)
        : MEAL_LAYOUT.heading,
    ),
  footer: () => 0,
}
