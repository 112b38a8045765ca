import { getMenuItemImageS } from '@table/menu/pictures'
import type { TableMenuItem } from '@table/wire/menuItem'
import { store } from '@/common/base-core/store/store'
import { type FingerPoint, menuActions, menuState } from './slice'

/** So long the sheet needs that was open over the menu. */
const untilSeen = 800

/** Lets an added dish fly into the cart, from where the diner tapped. Without that point nothing flies. */
export function beanFn(product: TableMenuItem, fingerPoint?: FingerPoint) {
  if (!fingerPoint) return
  const addFoodImgUrl = menuState().dinnerSkin.add_food_animation_gif || getMenuItemImageS(product)
  setTimeout(() => store.dispatch(menuActions.updateBeans({ ...fingerPoint, addFoodImgUrl })), untilSeen)
}
