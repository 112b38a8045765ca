import { orderedProduct } from '@table/menu/menuData'
import { getDiscountType } from '@table/state/orders/discountType'
import type { FrontExtend, TableOrderItem } from '@table/wire/order'
import { fieldsOf } from '@/common/network/unpacked'
import type { CartItem } from './cartItem'
import { markBuyOneGetOne } from './pairs'
import { splitSuperMealDealItems } from './superMeals'

const isSpecial = (line: CartItem) =>
  Boolean(
    line.primeCardName ||
      getDiscountType(line) !== 0 ||
      line.condimentItems?.length ||
      line.mealItems?.length ||
      line.toppingItems?.length ||
      line.specialRequirement?.length ||
      line.couponCode,
  )

/** The same plain dish of the same diner is one line, whoever added to it how often. */
export function mergeCartItems<Line extends CartItem>(lines: Line[] = []): Line[] {
  const merged = new Map<string, Line>()
  lines.map(splitSuperMealDealItems).forEach((line, place) => {
    const { linkId, isPlacedItem, primeCardName, userInfo } = line
    const owner = userInfo?.id ?? ''
    const position = isSpecial(line) ? place : ''
    const key = [getDiscountType(line), linkId, isPlacedItem, primeCardName, owner, position]
      .map(String)
      .join('|')
    const known = merged.get(key)
    merged.set(key, known ? { ...known, quantity: known.quantity + line.quantity } : line)
  })
  return [...merged.values()]
}

const noLimit = 999

/** The most of one order; what the menu does not know any more is as the line remembers it. */
function maxQtyOf({ linkId, frontExtend }: CartItem): number {
  const product = orderedProduct(linkId)
  if (product) return Number(product.tdKeyExtAttributeValues?.maxQty) || noLimit
  return frontExtend ? (fieldsOf<FrontExtend>(frontExtend).maxQty ?? 0) : noLimit
}

/** What the kitchen has, and what can still be changed. The free dish of a pair travels on the bought one. */
export function splitOrderedItems(lines: CartItem[] = []) {
  const orderedList: CartItem[] = []
  const unorderedList: CartItem[] = []
  for (const line of lines) {
    const { isBuyOneGetOne, isGiveaway, itemTemp } = markBuyOneGetOne({ item: line, list: lines })
    const shown = splitSuperMealDealItems({ ...line, ...itemTemp, maxQty: maxQtyOf(line) })
    if (line.isPlacedItem === 1) orderedList.push(shown)
    else if (!isBuyOneGetOne || !isGiveaway) unorderedList.push(shown)
  }
  return { orderedList, unorderedList }
}

type Compared = Pick<Partial<TableOrderItem>, 'linkId' | 'itemId' | 'quantity'>

export function isOrderItemsChanged(one: Compared[], other: Compared[]): boolean {
  const text = (lines: Compared[]) =>
    JSON.stringify(lines.map(({ linkId = '', itemId = '', quantity = '' }) => [linkId, itemId, quantity]))
  return text(one) !== text(other)
}
