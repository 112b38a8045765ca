import type { NewLine } from '@table/menu/cartLine'
import { restoreSpecSelection } from '@table/menu/chooseGift'
import { hasChoices } from '@table/menu/forcedCondiments'
import { productOf } from '@table/menu/menuData'
import { isChoiceOver, replaceCartDish } from '@table/state/orders/cart'
import type { TableOrderItem } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { isDoublePizza, isMeal } from './pressFood'
import { loadProductPages } from './productPages'
import { getFoodDetailByLinkId } from './productRecords'
import { menuActions } from './slice'

/** The line's product, and not the variant that was chosen of it. */
const productIdOf = ({ linkId, groupId }: TableOrderItem) => productOf(linkId)?.groupId ?? groupId ?? linkId

/** A dish of the cart that can be made in another way. */
export function canEditLine(line: TableOrderItem): boolean {
  const product = productOf(productIdOf(line))
  return !line.isPlacedItem && Boolean(product && hasChoices(product))
}

/** Opens a line of the cart where it was made, with every choice kept. What comes of it takes the line's place. */
export const editLine = oneAtATime(async (line: TableOrderItem): Promise<void> => {
  const product = await getFoodDetailByLinkId({ linkId: productIdOf(line), classId: line.classId })
  if (!product) return
  if (!isMeal(product) && !isDoublePizza(product)) {
    const opened = restoreSpecSelection(product, line)
    store.dispatch(
      menuActions.showSingleToast({ ...opened, source: 3, editedLine: line, notDependClassId: true }),
    )
    return
  }
  const onChosen = async (newDish: NewLine) => isChoiceOver(await replaceCartDish({ oldDish: line, newDish }))
  const pages = await loadProductPages()
  const open = isMeal(product) ? pages?.openMeal : pages?.openDoublePizza
  await open?.(product, { edited: line, onChosen })
})
