import type { TableMenuItem } from '@table/wire/menuItem'
import type { Condiment } from '@table/wire/order'
import type { SelectMap } from '@/qv/product-detail/customise/selection'
import { type ChoiceGroup, type ChosenUnits, chosenUnits } from './choices'
import type { SpecFood, SpecGroup } from './specFood'
import { gainBaseSizeDesc } from './specSelection'

/** A variant as the diner wants it: what goes into the cart, or to whoever asked for it. */
export interface ChosenFood extends TableMenuItem {
  quantity: number
  /** Of an ingredient, the units beyond the recipe. */
  condimentItems?: Condiment[]
  /** seqId, ":", name, ":" and link id of each wish, joined by ",". */
  specialRequirement?: string
}

/** What comes with the dish in any case is named piece by piece. */
function condimentsOf({ group, item, extra }: ChosenUnits): Condiment[] {
  const { linkId, name: nameCn, roundId, price } = item
  const [times, quantity] = group.isContained ? [extra, 1] : [1, extra]
  return Array.from({ length: times }, () => ({ linkId, nameCn, quantity, roundId, price }))
}

export interface Choice {
  group: SpecGroup
  food: SpecFood
  groups: ChoiceGroup[]
  selection: SelectMap
  quantity: number
}

export function chosenFood({ group, food, groups, selection, quantity }: Choice): ChosenFood {
  const chosen = chosenUnits(selection, groups)
  const condiments = chosen.filter(({ group }) => group.kind !== 'wish').flatMap(condimentsOf)
  const wishes = chosen
    .filter(({ group }) => group.kind === 'wish')
    .map(({ item: { seqId, name, linkId } }) => `${seqId}:${name}:${linkId}`)
  const { specKeys: _specKeys, __specKey, sellFlag: _sellFlag, ...record } = food
  return {
    ...record,
    classId: group.classId,
    childrenClassId: group.childrenClassId,
    groupId: group.groupId ?? group.linkId,
    quantity,
    ...(condiments.length > 0 && { condimentItems: condiments }),
    ...(wishes.length > 0 && { specialRequirement: wishes.join() }),
  }
}

/** The choice in words: "手拍，9寸，芝士*2". */
export const wordsOf = ({ food, selection, groups }: Omit<Choice, 'group' | 'quantity'>): string =>
  [
    gainBaseSizeDesc(food),
    ...chosenUnits(selection, groups).map(({ group, item, extra }) => {
      if (group.kind === 'wish') return item.name
      return `${group.kind === 'recipe' ? '多加' : ''}${item.name}*${extra}`
    }),
  ]
    .filter(Boolean)
    .join('，')
