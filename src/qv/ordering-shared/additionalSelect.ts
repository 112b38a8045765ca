/** The add-ons and gifts of a set meal, as an order names them: grouped by the promotion that they come from. */

interface Condiment {
  linkId?: string
  roundId?: string | number
  mealdealId?: string | number
  quantity: number
  specialRequirement?: string
}

interface MealItem extends Condiment {
  discountGuid?: string
  _origRoundId?: string | number
  itemUnitNetPrice?: number
  itemUnitPrice?: number
  frontExtend?: string
  condimentItems?: Condiment[]
}

interface SelectItem extends Omit<MealItem, 'discountGuid' | '_origRoundId'> {
  linkId: string
}

interface PromotionChoice {
  promotionCode: string
  stepLevel?: number
  selectItems: SelectItem[]
}

interface UsedPromotion {
  discountGuid?: string
  promotionCode?: string
  stepLevel?: number
  promotionMarkers?: string[]
}

interface SearchedRound<Item> {
  id?: string | number
  roundId?: string | number
  itemList?: Item[]
}

export function findRoundItemByLinkId<Item extends { linkId: string; comboSeqId?: string | number }>(
  rounds: SearchedRound<Item>[] | undefined,
  roundId: string | number | undefined,
  linkId: string | undefined,
): Item | null {
  if (!rounds || roundId === undefined || !linkId) return null
  const isRound = (id?: string | number) => String(id) === String(roundId)
  const itemsIn = (among: SearchedRound<Item>[]) =>
    among.flatMap(({ itemList = [] }) => itemList).filter((item) => item.linkId === linkId)
  return (
    itemsIn(rounds.filter((round) => isRound(round.roundId ?? round.id)))[0] ??
    itemsIn(rounds).find((item) => isRound(item.comboSeqId)) ??
    null
  )
}

export function toSelectItem(
  item: MealItem,
  { withFrontExtend = false, withSpecialRequirement = false } = {},
): SelectItem | null {
  const { linkId, roundId, quantity, frontExtend, specialRequirement } = item
  if (!linkId) return null
  const condimentItems = (item.condimentItems ?? [])
    .filter((condiment) => condiment.linkId)
    .map(({ linkId, roundId, mealdealId, quantity, specialRequirement }) => ({
      linkId,
      roundId: roundId ?? mealdealId,
      quantity,
      ...(specialRequirement && { specialRequirement }),
    }))
  return {
    linkId,
    roundId: String(roundId ?? 0),
    quantity,
    ...(condimentItems.length > 0 && { condimentItems }),
    ...(withFrontExtend && frontExtend && { frontExtend }),
    ...(withSpecialRequirement && specialRequirement && { specialRequirement }),
  }
}

/** One group for each promotion, in the order in which they first appear. */
function joined(
  choices: PromotionChoice[],
  isSame: (one: SelectItem, other: SelectItem) => boolean,
): PromotionChoice[] {
  const groups = new Map<string, PromotionChoice>()
  for (const choice of choices) {
    const group = groups.get(choice.promotionCode) ?? { ...choice, selectItems: [] }
    group.selectItems.push(
      ...choice.selectItems.filter((item) => !group.selectItems.some((held) => isSame(held, item))),
    )
    groups.set(choice.promotionCode, group)
  }
  return [...groups.values()]
}

function choiceOf(
  item: MealItem,
  selected: SelectItem | null,
  promotions: UsedPromotion[],
): PromotionChoice[] {
  const { promotionCode, stepLevel } =
    promotions.find(({ discountGuid }) => discountGuid && discountGuid === item.discountGuid) ?? {}
  return selected && promotionCode ? [{ promotionCode, stepLevel, selectItems: [selected] }] : []
}

export function buildAdditionalSelect(
  lines: MealItem[] = [],
  promotions: UsedPromotion[] = [],
): PromotionChoice[] {
  const choices = lines.flatMap((line) => {
    const item = toSelectItem({ ...line, roundId: line._origRoundId ?? line.roundId })
    return choiceOf(
      line,
      item && { ...item, itemUnitNetPrice: line.itemUnitNetPrice, itemUnitPrice: line.itemUnitPrice },
      promotions,
    )
  })
  return joined(choices, () => false)
}

const ON_TOP_MARKERS = ['SUPER_MEALDEAL_TRADEUP', 'SUPER_MEALDEAL_GIFT']

const keyOf = ({ linkId, roundId, condimentItems = [] }: SelectItem) =>
  [
    linkId,
    roundId,
    ...condimentItems.map((condiment) => `${condiment.linkId}*${condiment.quantity}`).sort(),
  ].join()

/** Replies list add-ons and gifts among a set meal's dishes; a request has to name them apart. */
export function moveMealItemsToAdditionalSelect<
  Line extends { mealItems?: MealItem[]; additionalSelect?: PromotionChoice[] },
>(lines: Line[], promotions: UsedPromotion[] = []): Line[] {
  const onTop = promotions.filter(({ promotionMarkers }) =>
    promotionMarkers?.some((marker) => ON_TOP_MARKERS.includes(marker)),
  )
  const moved = (item: MealItem) =>
    choiceOf(item, toSelectItem(item, { withFrontExtend: true, withSpecialRequirement: true }), onTop)
  return lines.map((line) => {
    const choices = line.mealItems?.flatMap(moved) ?? []
    if (choices.length === 0) return line
    return {
      ...line,
      mealItems: line.mealItems?.filter((item) => moved(item).length === 0),
      additionalSelect: joined(
        [...(line.additionalSelect ?? []), ...choices],
        (one, other) => keyOf(one) === keyOf(other),
      ),
    }
  })
}
