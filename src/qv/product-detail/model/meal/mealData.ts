import { findRoundItemByLinkId } from '@/qv/ordering-shared/mergeRounds'
import {
  entryOf,
  hasLostChoices,
  isComplete,
  type Lines,
  linesOfChoices,
  usualLines,
} from '@/qv/product-detail/model/portion'
import { getSelectCount, type ProductDetail, type Round } from '@/qv/product-detail/model/records'
import { isGiftRound, isOnTop } from '@/qv/product-detail/model/roundKinds'
import type { ChosenItem } from '@/qv/product-detail/wire'
import { layOutRound, type MealRound } from './layout'

/** A dish that is chosen from the start but needs a word from the customer first. */
interface SpecTarget {
  roundId: string
  mealRoundIndex: number
  itemIndex: number
  linkId: string
}

export interface MealData {
  /** The rounds as drawn: all fixed dishes as one round, then the rounds to choose from. */
  mealList: MealRound[]
  /** What is chosen, in step with `mealList`. */
  selectedRoundList: MealRound[]
  /** The rounds to choose from; an item's `roundIndex` points here. */
  mealRoundList: Round[]
  /** Each with its one entry. */
  fixedRoundList: Round[]
  /** The one round that shows them, or none. */
  fixedRound: Round[]
  fixedItemsNumber: number
  /** 3 when recommended dishes were put in. */
  isHasAI: 0 | 3
  firstAiPizza?: ProductDetail
  defaultInvalidSpecTargetList: SpecTarget[]
}

const isFixed = (round: Round) =>
  !isOnTop(round) &&
  round.itemList.length === 1 &&
  Boolean(round.minItemCount) &&
  round.minItemCount === round.itemCount &&
  !round.itemList[0].isNeedDoSpecSelect &&
  !round.itemList[0].isSoldOut

/** A portion of one of a round's items as an entry of that round. */
export function mealEntryOf(item: ProductDetail, lines: Lines, count = 1): ProductDetail {
  const { roundId, roundIndex, roundType, _itemIndex_, mergeSource, promotionCode, fullMoney, categoryType } =
    item
  return {
    ...entryOf(lines),
    roundId,
    roundIndex,
    roundType,
    _itemIndex_,
    mergeSource,
    promotionCode,
    fullMoney,
    categoryType,
    count,
    aiRecommendedNum: 0,
  }
}

const placed = (round: Round, roundIndex: number): Round => ({
  ...round,
  itemList: round.itemList.map((item, _itemIndex_) => ({
    ...item,
    roundId: round.id,
    roundIndex,
    _itemIndex_,
  })),
})

function entriesOfCartLine(round: Round, chosen: ChosenItem[]): ProductDetail[] {
  return chosen.flatMap((choice) => {
    const item = findRoundItemByLinkId([round], choice.mealdealId, choice.productGroupId ?? choice.linkId)
    const lines = item ? linesOfChoices(item, choice) : []
    return item && lines.length > 0 ? [mealEntryOf(item, lines, choice.quantity)] : []
  })
}

/** A dish of the cart line, or something that it was made with, has sold out since. */
export const hasLostDishes = (rounds: Round[], chosen: ChosenItem[] = []) =>
  chosen.some((choice) => {
    const item = findRoundItemByLinkId(rounds, choice.mealdealId, choice.productGroupId ?? choice.linkId)
    return item && hasLostChoices(linesOfChoices(item, choice), choice)
  })

/** The recommended dishes of a round, else its default ones, as far as it has room. */
function presetEntries(round: Round): ProductDetail[] {
  const available = round.itemList.filter((item) => !item.isSoldOut)
  const recommended = available.filter((item) => item.aiRecommendedNum)
  const preset =
    recommended.length > 0 ? recommended : available.filter((item) => item.defaultSelected === '1')
  let room = round.itemCount ?? Infinity
  return preset.flatMap((item) => {
    const count = Math.min(room, item.aiRecommendedNum || item.defaultSelectCount || 1)
    room -= count
    return count > 0
      ? [{ ...mealEntryOf(item, usualLines(item), count), aiRecommendedNum: item.aiRecommendedNum ?? 0 }]
      : []
  })
}

function fixedRoundsOf(rounds: Round[]) {
  const fixedRoundList = rounds.map((round) => {
    const entry = {
      ...mealEntryOf(round.itemList[0], usualLines(round.itemList[0]), round.minItemCount),
      roundId: round.id,
    }
    return { ...round, itemList: [{ ...entry, isPresence: true, _presenceSourceRoundId: round.id }] }
  })
  const itemList = fixedRoundList.map((round, _itemIndex_) => ({ ...round.itemList[0], _itemIndex_ }))
  const fixedItemsNumber = getSelectCount(itemList)
  const shown: Round = {
    type: 'M',
    id: 'presence',
    name: '已包含',
    isPresence: true,
    itemCount: fixedItemsNumber,
    minItemCount: fixedItemsNumber,
    viewOptionList: [],
    itemList,
  }
  return { fixedRoundList, fixedRound: itemList.length > 0 ? [shown] : [], fixedItemsNumber }
}

interface MealInput {
  detailInfo: ProductDetail
  /** The dishes of the cart line that is edited. */
  defaultSelectMeals?: ChosenItem[]
  /** Takes the place of both the cart line and the presets. */
  entriesOf?: (round: Round) => ProductDetail[]
}

/** Sorts a set meal's rounds into fixed ones and those to choose from, and chooses what is chosen from the start. */
export function formattingMealData({ detailInfo, defaultSelectMeals = [], entriesOf }: MealInput): MealData {
  const fixed = fixedRoundsOf(detailInfo.roundList.filter(isFixed))
  const mealRoundList = detailInfo.roundList.filter((round) => !isFixed(round)).map(placed)
  const starting = (round: Round) => {
    if (entriesOf) return entriesOf(round)
    if (defaultSelectMeals.length > 0) return entriesOfCartLine(round, defaultSelectMeals)
    return isGiftRound(round) ? [] : presetEntries(round)
  }
  const started = mealRoundList.map(starting)
  const chosen = [
    ...fixed.fixedRound.map(({ itemList }) => itemList),
    ...started.map((entries) => entries.filter(isComplete)),
  ]
  const mealList = [...fixed.fixedRound, ...mealRoundList].map(layOutRound)
  const recommended = chosen.flat().filter((entry) => entry.aiRecommendedNum)
  const aiPizza = recommended.find((entry) => entry.categoryType === 'jcbisa')
  return {
    ...fixed,
    mealList,
    mealRoundList,
    selectedRoundList: mealList.map((round, index) => ({
      ...round,
      itemList: chosen[index],
    })),
    isHasAI: recommended.length > 0 ? 3 : 0,
    firstAiPizza: aiPizza && mealRoundList[aiPizza.roundIndex ?? 0].itemList[aiPizza._itemIndex_ ?? 0],
    defaultInvalidSpecTargetList: started.flatMap((entries, mealRoundIndex) =>
      entries
        .filter((entry) => !isComplete(entry))
        .map(({ linkId, productGroupId, _itemIndex_ = 0 }) => ({
          roundId: mealRoundList[mealRoundIndex].id,
          mealRoundIndex,
          itemIndex: _itemIndex_,
          linkId: productGroupId ?? linkId,
        })),
    ),
  }
}
