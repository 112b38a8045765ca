import { PROMOTION_MARKER } from '@table/wire/codes'
import type { AdditionalSelection, MealItem } from '@table/wire/order'

/** The add-ons and gifts of a set meal, as requests name them: apart from its dishes, by the offer that they come from. */

type SelectItem = AdditionalSelection['selectItems'][number]

interface ChosenItem extends MealItem {
  promotionCode?: string
}

interface Offer {
  promotionCode?: string
  /** By which the lines of an order name it. */
  discountGuid?: string
  stepLevel?: number | string
  promotionMarkers?: string[]
}

export function toSelectItem(item: MealItem): SelectItem {
  const { linkId, roundId = '0', quantity, condimentItems = [], specialRequirement } = item
  const condiments = condimentItems.map((condiment) => ({
    linkId: condiment.linkId,
    roundId: condiment.roundId ?? '0',
    quantity: condiment.quantity,
  }))
  return {
    linkId,
    roundId,
    quantity,
    ...(condiments.length > 0 && { condimentItems: condiments }),
    ...(specialRequirement && { specialRequirement }),
  }
}

function selectionOf(item: ChosenItem, offers: Offer[]): AdditionalSelection[] {
  const { promotionCode, discountGuid } = item
  const offer = offers.find((each) =>
    promotionCode ? each.promotionCode === promotionCode : discountGuid && each.discountGuid === discountGuid,
  )
  const code = promotionCode ?? offer?.promotionCode
  return code ? [{ promotionCode: code, stepLevel: offer?.stepLevel, selectItems: [toSelectItem(item)] }] : []
}

/** One selection for each offer, in the order in which they first appear. */
function joined(
  selections: AdditionalSelection[],
  isSame: (one: SelectItem, other: SelectItem) => boolean = () => false,
): AdditionalSelection[] {
  const groups = new Map<string, AdditionalSelection>()
  for (const selection of selections) {
    const group = groups.get(selection.promotionCode) ?? { ...selection, selectItems: [] }
    group.selectItems.push(
      ...selection.selectItems.filter((item) => !group.selectItems.some((held) => isSame(held, item))),
    )
    groups.set(selection.promotionCode, group)
  }
  return [...groups.values()]
}

export const buildAdditionalSelect = (items: ChosenItem[], offers: Offer[]): AdditionalSelection[] =>
  joined(items.flatMap((item) => selectionOf(item, offers)))

const keyOf = ({ linkId, roundId, condimentItems = [] }: SelectItem) =>
  [
    linkId,
    roundId,
    ...condimentItems.map((condiment) => `${condiment.linkId}*${condiment.quantity}`).sort(),
  ].join()

const onTopMarkers: string[] = [PROMOTION_MARKER.MEAL_TRADE_UP, PROMOTION_MARKER.MEAL_GIFT]

/** An order lists add-ons and gifts among a set meal's dishes. This makes its lines fit for a request. */
export function moveMealItemsToAdditionalSelect<
  Line extends { mealItems?: MealItem[]; additionalSelect?: AdditionalSelection[] | null },
>(lines: Line[], promotions: Offer[] = []): Line[] {
  const onTop = promotions.filter(({ promotionMarkers = [] }) =>
    promotionMarkers.some((marker) => onTopMarkers.includes(marker)),
  )
  const moved = (item: MealItem) => selectionOf(item, onTop)
  return lines.map((line) => {
    const selections = line.mealItems?.flatMap(moved) ?? []
    if (selections.length === 0) return line
    return {
      ...line,
      mealItems: line.mealItems?.filter((item) => moved(item).length === 0),
      additionalSelect: joined(
        [...(line.additionalSelect ?? []), ...selections],
        (one, other) => keyOf(one) === keyOf(other),
      ),
    }
  })
}
