/** Set meals and half-and-half pizzas are put together on pages of their own. Fetched with the first of them. */

import type { NewLine } from '@table/menu/cartLine'
import { lineOfMeal, lineOfPortion } from '@table/menu/chosenLine'
import { choicesOfLine } from '@table/menu/lineChoices'
import { menuData } from '@table/menu/menuData'
import { getSingleShowName } from '@table/menu/names'
import { getDetailInfo, realTimeCalculate } from '@table/menu/productDetail'
import { isXAdd } from '@table/menu/quantities'
import { createArrivalReminderAdapter } from '@table/reminder/reminders'
import { diner } from '@table/state/global/slice'
import { orderId } from '@table/state/orders/slice'
import { handleClickLoginButton } from '@table/utils/login'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { TableOrderItem } from '@table/wire/order'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { hasLostChoices, linesOfChoices } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
import { jumpDoublePizzaView, jumpMealView } from '@/qv/product-detail/state/jumps'

export interface Choosing {
  /** Takes what was made; the page stays open when this answers false. */
  onChosen(line: NewLine): unknown
  /** The order's line that is made anew. */
  edited?: TableOrderItem
  couponName?: string
}

/** As many as were asked for on the way here; the first of a product with a least quantity brings that many. */
function quantityOf(product: TableMenuItem, { edited }: Choosing) {
  const { flag, addNum } = isXAdd(product)
  return edited?.quantity ?? Math.max(product.quantity ?? 1, flag ? addNum : 1)
}

const openingOf = (product: TableMenuItem) => ({
  brand: 'qvpto',
  orderId: orderId(),
  preDetailInfo: { linkId: product.linkId, nameCn: getSingleShowName(product) },
  noLogin: !diner().token,
  cakeBaseSizeOrder: !menuData.specsOriginalOrder,
  arrivalReminderAdapter: createArrivalReminderAdapter(),
})

/** The product has to be a complete one. */
export async function openMeal(product: TableMenuItem, choosing: Choosing) {
  const { edited, couponName, onChosen } = choosing
  const detailInfo = await getDetailInfo(product, edited).catch(loadFailed)
  if (!detailInfo) return
  return jumpMealView({
    ...openingOf(product),
    detailInfo,
    ...(edited && {
      defaultSelectMeals: choicesOfLine(edited).mealItems,
      isModify: true,
      sourcetype: 'shoppingbox',
      cartName: '选好了',
    }),
    couponName,
    uniqueid: product.uniqueId,
    memberProduct: product.tdKeyExtAttributeValues?.Is_Member_Product === 'Member' ? 1 : 2,
    token: diner().token,
    async login() {
      await handleClickLoginButton()
      return diner()
    },
    realTimeCalculate,
    onConfirm: (meal) => onChosen(lineOfMeal(product, meal, quantityOf(product, choosing))),
  })
}

/** How the order's line was made, without what has sold out since. */
function editedLines(detailInfo: ProductDetail, edited: TableOrderItem) {
  const choices = choicesOfLine(edited)
  const lines = linesOfChoices(detailInfo, choices)
  if (hasLostChoices(lines, choices)) toastInMiddle('部分选项已售罄，请重新确认')
  return lines
}

export async function openDoublePizza(product: TableMenuItem, choosing: Choosing) {
  const { edited, onChosen } = choosing
  const detailInfo = await getDetailInfo(product, edited)
  return jumpDoublePizzaView({
    ...openingOf(product),
    detailInfo,
    isSingleProduct: detailInfo.productItemType !== 'MORE_SPECIFICATIONS',
    ...(edited && { selectedLines: editedLines(detailInfo, edited) }),
    onConfirm: (lines) => onChosen(lineOfPortion(product, lines, quantityOf(product, choosing))),
  })
}
