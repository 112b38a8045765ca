import { getDefaultCondimentItems } from '@table/setMeals/condimentDefaults'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { AdditionalSelection, Condiment, MealItem } from '@table/wire/order'
import { entryOf, type Lines } from '@/qv/product-detail/model/portion'
import type { ProductDetail, Round } from '@/qv/product-detail/model/records'
import { isOnTop, isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { MealConfirmPayload } from '@/qv/product-detail/state/openParams'
import type { Promotion } from '@/qv/product-detail/wire'
import { buildAdditionalSelect } from './additionalSelect'
import { lineOf, type NewLine } from './cartLine'
import { getSingleShowName } from './names'
import { groupOf } from './quantities'

/** What the product pages hand back, as lines of the table's order. */

const itemsIn = (rounds: Round[], isWanted: (type: string) => boolean) =>
  rounds
    .filter(({ type }) => isWanted(type))
    .flatMap(({ id, itemList }) => itemList.map((item) => ({ ...item, roundId: id })))

/** What a dish comes with when there was nothing to choose. */
const givenCondiments = ({ linkId }: ProductDetail): Condiment[] =>
  (getDefaultCondimentItems(linkId) ?? []).map((detail) => ({
    linkId: detail.linkId,
    nameCn: getSingleShowName(detail),
    roundId: String(detail.roundId),
    quantity: detail.quantity,
  }))

/** Of what the recipe holds anyway only the difference is told: -1 is taken off. */
const condimentsIn = (entry: ProductDetail): Condiment[] =>
  entry.roundList.length === 0 ? givenCondiments(entry) : chosenCondiments(entry)

const chosenCondiments = (entry: ProductDetail): Condiment[] =>
  itemsIn(entry.roundList, (type) => type !== 'F')
    .map(({ linkId, nameCn, roundId, count = 0, defaultQty = 0 }) => ({
      linkId,
      nameCn,
      roundId,
      quantity: count - defaultQty,
    }))
    .filter(({ quantity }) => quantity !== 0)

const wishesIn = (entry: ProductDetail) =>
  itemsIn(entry.roundList, (type) => type === 'F')
    .filter(({ count }) => count)
    .map(({ roundId, nameCn, linkId }) => [roundId, nameCn, linkId].join(':'))
    .join(',')

function choicesOf(entry: ProductDetail) {
  const [condimentItems, specialRequirement] = [condimentsIn(entry), wishesIn(entry)]
  return {
    ...(condimentItems.length > 0 && { condimentItems }),
    ...(specialRequirement && { specialRequirement }),
  }
}

/** A dish as the popup or the half-and-half page hands it back: its variant, then its condiments. */
export function lineOfPortion(product: TableMenuItem, lines: Lines, quantity: number): NewLine {
  const entry = entryOf(lines)
  const variant = product.keys?.find(({ linkId }) => linkId === entry.linkId)
  return lineOf(
    { ...product, ...variant, groupId: groupOf(product), classId: product.classId },
    { ...choicesOf(entry), quantity },
  )
}

const dishesIn = (rounds: Round[]): MealItem[] =>
  rounds.flatMap((round) =>
    round.itemList.map((entry) => ({
      linkId: entry.linkId,
      nameCn: entry.nameCn,
      quantity: entry.count ?? 1,
      roundId: entry._presenceSourceRoundId ?? round.id,
      ...choicesOf(entry),
    })),
  )

/** Add-ons and gifts, by the offer that they come from. */
function additionalSelectOf(rounds: Round[], promotion?: Partial<Promotion>): AdditionalSelection[] {
  const offers = [promotion?.attachPromotion ?? [], promotion?.giftAttachPromos ?? []].flat()
  const offered = offers.flatMap(({ resultItems }) => resultItems)
  const placeOf = ({ linkId, productGroupId, promotionCode }: ProductDetail) =>
    offered.find(
      (item) => item.promotionCode === promotionCode && [linkId, productGroupId].includes(item.linkId),
    )?._origRoundId
  const chosen = itemsIn(rounds, () => true).map((entry) => ({
    linkId: entry.linkId,
    quantity: entry.count ?? 1,
    roundId: placeOf(entry) ?? entry.roundId,
    promotionCode: entry.promotionCode,
    condimentItems: condimentsIn(entry),
  }))
  // Several add-ons are shown as one, so each dish knows its own offer.
  const steps = offered.map(({ promotionCode, _stepLevel: stepLevel }) => ({ promotionCode, stepLevel }))
  return buildAdditionalSelect(chosen, steps)
}

/** A set meal as its page hands it back. */
export function lineOfMeal(product: TableMenuItem, meal: MealConfirmPayload, quantity: number): NewLine {
  const { roundList, superComboPromotion } = meal
  const additionalSelect = additionalSelectOf(roundList.filter(isOnTop), superComboPromotion)
  return lineOf(product, {
    quantity,
    mealItems: dishesIn(roundList.filter((round) => !isOnTop(round))),
    ...(isSuperMeal(meal) && { saleMode: 100 }),
    ...(additionalSelect.length > 0 && { additionalSelect }),
  })
}
