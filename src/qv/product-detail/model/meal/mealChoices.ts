import { chosenItemOf } from '@/qv/product-detail/model/portion'
import type { Round } from '@/qv/product-detail/model/records'
import { isFixedRound, isMergedRound } from '@/qv/product-detail/model/roundKinds'
import type { ChosenItem, MealRoundChoice } from '@/qv/product-detail/wire'

/** The cart knows no merged round: each of its entries goes back to the round that it came from. */
export function splitMergeRoundForSubmit(rounds: Round[]): Round[] {
  return rounds.flatMap((round): Round[] => {
    if (!isMergedRound(round)) return [round]
    const { _isMergedRound, mergeSourceRoundIds = [], mergeFlexALinkIds = [], ...own } = round
    return mergeSourceRoundIds.map((id, place) => {
      const isFirst = place === 0
      const itemList = round.itemList.filter(
        ({ count, mergeSource, productGroupId, linkId }) =>
          count && (mergeSource?.isFlexA ?? mergeFlexALinkIds.includes(productGroupId ?? linkId)) === isFirst,
      )
      const name = itemList[0]?.mergeSource?.roundName ?? round.name
      return {
        ...own,
        id,
        name,
        itemCount: isFirst ? round.mergeFlexAMaxCount : round.mergeFlexBMaxCount,
        itemList,
      }
    })
  })
}

const inRound = ({ roundId, linkId, quantity }: ChosenItem) => ({
  roundId,
  productId: linkId,
  linkId,
  quantity,
})

/** A set meal's rounds as the cart is asked for them. */
export function getMealDealDetailVoList(rounds: Round[]): MealRoundChoice[] {
  return splitMergeRoundForSubmit(rounds).map(({ id, itemCount, itemList }) => ({
    maxQty: itemCount,
    mealRoundId: id,
    mealRoundPItemList: itemList.map((entry) => {
      const { condimentItems = [], modifyItems = [], ...item } = chosenItemOf(entry)
      return {
        ...item,
        productId: item.linkId,
        mealdealId: entry._presenceSourceRoundId,
        condimentItemList: condimentItems.map(inRound),
        modifyItemList: modifyItems.map(inRound),
      }
    }),
  }))
}

/** The entries of a promotion set meal's rounds as the cart and the live price are told of them. */
export function mealItemsOf(rounds: Round[]): ChosenItem[] {
  return splitMergeRoundForSubmit(rounds).flatMap((round) =>
    round.itemList.map((entry) => ({
      ...chosenItemOf(entry),
      mealdealId: (isFixedRound(round) && entry._presenceSourceRoundId) || round.id,
    })),
  )
}
