import type { SpecialRequirements, TableOrderItem } from '@table/wire/order'
import type { SelectMap } from '@/qv/product-detail/customise/selection'
import { type ChoiceGroup, DIY_KEY, shownUnits, unitsIn, usualSelection } from './choices'
import type { SpecFood } from './specFood'

const isHeldBy = (selection: SelectMap, groups: ChoiceGroup[], key: string) => {
  const offering = groups.filter((group) => group.key === key)
  const items = offering.flatMap((group) => group.items.map((item) => ({ group, item })))
  const entries = selection[key] ?? []
  return (
    entries.every(({ id }) =>
      items.some(
        ({ group, item }) =>
          item.id === id && !item.soldOut && shownUnits(selection, group, item) <= item.most,
      ),
    ) &&
    (key === DIY_KEY || offering.every(({ most }) => unitsIn(entries) <= most))
  )
}

/** Something that a remembered choice names is sold out or no longer offered: none of it holds then. */
export const judgeStorageIsSellOut = (
  remembered: SelectMap,
  food: SpecFood,
  groups: ChoiceGroup[],
): boolean =>
  // Of a single row of sizes the remembered one opens in any case, and says that it is sold out.
  (food.operateType === 1 && (food.specs?.length ?? 0) > 1) ||
  Object.keys(remembered).some((key) => key.includes('_') && !isHeldBy(remembered, groups, key))

/** The remembered things on a variant. What always comes with it is there in any case. */
export function rememberedSelection(remembered: SelectMap, food: SpecFood, groups: ChoiceGroup[]): SelectMap {
  const chosen = groups
    .filter(({ isContained }) => !isContained)
    .map(({ key }) => [key, remembered[key] ?? []])
  return { ...usualSelection(food, groups), ...Object.fromEntries(chosen) }
}

const wishesOf = (wishes: SpecialRequirements = []) =>
  typeof wishes === 'string' ? wishes.split(',') : wishes.map(({ linkId }) => `:${linkId}`)

/** How a line of the cart was made. */
export function selectionOfLine(line: TableOrderItem, food: SpecFood, groups: ChoiceGroup[]): SelectMap {
  const usual = usualSelection(food, groups)
  const wishes = wishesOf(line.specialRequirement)
  const chosen: SelectMap = {}
  for (const { key, kind, items, isContained } of groups) {
    if (isContained) continue
    const entries = items.flatMap((item) => {
      const { id, name, linkId, defaultQty, perGrammage } = item
      const isWished = wishes.some((wish) => wish.endsWith(`:${linkId}`))
      const condiment = line.condimentItems?.find(
        (each) => each.linkId === linkId && (!item.roundId || !each.roundId || each.roundId === item.roundId),
      )
      const units = kind === 'wish' ? Number(isWished) : (condiment?.quantity ?? 0)
      const count = units + (defaultQty ?? 0)
      return units > 0 ? [{ id, name, count, isCondiment: true, defaultQty, perGrammage }] : []
    })
    chosen[key] = [...(chosen[key] ?? []), ...entries]
  }
  return { ...usual, ...chosen }
}
