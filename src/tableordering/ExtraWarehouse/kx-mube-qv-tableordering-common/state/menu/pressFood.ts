import { hasChoices } from '@table/menu/forcedCondiments'
import { changeCart, isChoiceOver } from '@table/state/orders/cart'
import { showToast } from '@table/utils/dialogs'
import type { TableMenuItem } from '@table/wire/menuItem'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { menuAddButtonClick } from './addFood'
import { offerGift } from './offerGift'
import { loadProductPages } from './productPages'
import { getFoodDetailByLinkId, setOutOfStock } from './productRecords'
import { addTakeOneFn } from './recommendations'
import { type FingerPoint, menuActions } from './slice'

export const isMeal = ({ tdKeyExtAttributeValues: attributes }: TableMenuItem) =>
  attributes?.menuFlag === 'M' || attributes?.menuFlag === 'S'

export const isDoublePizza = ({ tdKeyExtAttributeValues: attributes }: TableMenuItem) =>
  attributes?.basic_category === 'jcerheyibisa'

/** One product is opened at a time, so that a double tap opens one page. */
const choose = oneAtATime(async (product: TableMenuItem, fingerPoint?: FingerPoint) => {
  const detail = await getFoodDetailByLinkId(product)
  if (!detail) return
  if (detail.outOfStock) {
    setOutOfStock(detail)
    showToast('菜品不在售卖时段或已售罄')
    return
  }
  if (!isMeal(detail) && !isDoublePizza(detail)) {
    store.dispatch(menuActions.showSingleToast({ ...detail, fingerPoint }))
    return
  }
  const pages = await loadProductPages()
  const open = isDoublePizza(detail) ? pages?.openDoublePizza : pages?.openMeal
  await open?.(detail, {
    async onChosen(line) {
      const reply = await changeCart([line])
      if (reply.code === 0) addTakeOneFn(line)
      return isChoiceOver(reply)
    },
  })
})

/**
 * The plus of every product at the table: a plain one goes into the order, any other opens where its choices are made.
 * True when the order has taken it by now; from the point of the tap the dish flies into the cart.
 */
export async function pressFood(product: TableMenuItem, fingerPoint?: FingerPoint): Promise<boolean> {
  if (!hasChoices(product)) return offerGift(product, () => menuAddButtonClick(product), fingerPoint)
  await choose(product, fingerPoint)
  return false
}
