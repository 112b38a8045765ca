/*
 * Reads the table's order and the menu state at each call and sums up how far the choice of a hot
 * level has come, with placed lines kept apart from open ones.
 */
import { menuState } from '@table/state/menu/slice'
import { tableOrder } from '@table/state/orders/slice'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { TableOrderItem } from '@table/wire/order'

const HOT_LEVEL = '6'

/** An order with hot dishes names one level of spiciness, which is a product of its own. */
export function foodHotLevel(asked: { product?: TableMenuItem; line?: Partial<TableOrderItem> } = {}) {
  // String() lets both 6 and "6" on a line count, whereas Special_Product below must be the string
  // itself.
  const isLevel = ({ specialProductType }: Partial<TableOrderItem>) =>
    String(specialProductType) === HOT_LEVEL
  // Without an order the list is empty, so isHotLevelConfirm and foodAdded are false and
  // hotLevelAdded is undefined.
  const items = tableOrder()?.items ?? []
  const open = items.filter(({ isPlacedItem }) => !isPlacedItem)
  const { hotLevelFoodList } = menuState()
  return {
    isHotLevelConfirm: items.some((line) => line.isPlacedItem && isLevel(line)),
    hotLevelAdded: open.find(isLevel)?.linkId,
    foodAdded: open.some((line) => !isLevel(line)),
    hotLevelFoodList,
    isNeedAddHotLevel: hotLevelFoodList.length > 0,
    menuFoodType: asked.product?.tdKeyExtAttributeValues?.Special_Product === HOT_LEVEL,
    cartFoodType: Boolean(asked.line && isLevel(asked.line)),
  }
}
