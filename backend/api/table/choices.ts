import type { LineChange } from '@table/wire/cartCalls'
import type {
  Condiment,
  FrontExtend,
  MealItem,
  SpecialRequirement,
  SpecialRequirements,
} from '@table/wire/order'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import type { ChosenItem } from '@/qv/product-detail/wire'
import type { Chain } from '../../model/chain'
import { productIdOf } from '../../model/makeup'

/**
 * How a dish is made, as the table's lines tell it and as the kitchen knows it. Of a pizza the lines tell only what
 * differs from the recipe: 1 more, -1 taken off.
 */

function usualUnits(chain: Chain, linkId: string, condiment: string): number {
  const product = chain.product(productIdOf(linkId))
  if (product?.kind !== 'pizza') return 0
  return product.extras.find((extra) => extra.linkId === condiment)?.usual ?? 0
}

const listOf = <Item>(value: Item[] | null | undefined): Item[] => (Array.isArray(value) ? value : [])

/** A list, or texts of group, name and id. */
function wishesOf(wishes: SpecialRequirements | null | undefined): ChosenItem[] {
  const asked =
    typeof wishes === 'string'
      ? wishes.split(',').map((text) => ({ linkId: text.split(':')[2] }))
      : listOf(wishes)
  return asked.flatMap(({ linkId }) => (linkId ? [{ linkId, quantity: 1 }] : []))
}

const condimentsOf = (chain: Chain, linkId: string, condiments: PartAsked['condimentItems']) =>
  listOf(condiments).map((condiment) => ({
    linkId: String(condiment.linkId),
    quantity: usualUnits(chain, linkId, condiment.linkId) + condiment.quantity,
  }))

/** A dish within a set meal, or one chosen for its add-ons, whose condiments are named by their ids alone. */
type PartAsked = Pick<MealItem, 'linkId' | 'quantity' | 'roundId' | '_origRoundId' | 'specialRequirement'> & {
  condimentItems?: Pick<Condiment, 'linkId' | 'quantity'>[] | null
}

export const mealItem = (chain: Chain, item: PartAsked): ChosenItem => ({
  linkId: String(item.linkId),
  quantity: item.quantity,
  mealdealId: String(item._origRoundId ?? item.roundId ?? ''),
  condimentItems: condimentsOf(chain, item.linkId, item.condimentItems),
  modifyItems: wishesOf(item.specialRequirement),
})

export function frontExtendOf({ frontExtend }: LineChange): FrontExtend {
  try {
    const value: unknown = JSON.parse(frontExtend || '{}')
    return value && typeof value === 'object' ? value : {}
  } catch {
    return {}
  }
}

/** What a line asks for; a line of the order is named by its id, one from the menu by its product. */
export function itemChangeOf(chain: Chain, line: LineChange): ItemChange {
  const { linkId, quantity, itemId, id, isMenuItem, base, size, specialRequirement } = line
  const condiments = condimentsOf(chain, linkId, [
    ...listOf(line.condimentItems),
    ...listOf(line.toppingItems),
  ])
  const added = listOf(line.additionalSelect).flatMap(({ selectItems }) => listOf(selectItems))
  const parts = [...listOf<PartAsked>(line.mealItems), ...added].map((item) => mealItem(chain, item))
  return {
    linkId: String(linkId),
    quantity,
    id: quantity < 0 || !isMenuItem ? (itemId ?? id) : undefined,
    baseId: base?.baseId,
    sizeId: size?.sizeId,
    ...(condiments.length > 0 && { condimentItems: condiments }),
    ...(specialRequirement && { modifyItems: wishesOf(specialRequirement) }),
    ...(parts.length > 0 && { mealItems: parts }),
  }
}

export const condimentRecords = (chosen: ChosenItem[] | undefined): Condiment[] | undefined =>
  chosen?.map(({ linkId, nameCN = '', quantity, defaultQty = 0, roundId, realPrice }) => ({
    linkId,
    nameCn: nameCN,
    quantity: quantity - defaultQty,
    roundId,
    price: realPrice,
  }))

export const wishRecords = (chosen: ChosenItem[] | undefined): SpecialRequirement[] | undefined =>
  chosen?.map(({ linkId, nameCN = '', roundId }) => ({ seqId: roundId, keyName: nameCN, linkId }))

export const isDiy = (chosen: ChosenItem[] | undefined): boolean =>
  Boolean(chosen?.some(({ defaultQty }) => defaultQty !== undefined))
