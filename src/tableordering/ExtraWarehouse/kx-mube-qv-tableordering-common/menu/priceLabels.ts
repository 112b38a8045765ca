import { diner } from '@table/state/global/slice'
import { menuState } from '@table/state/menu/slice'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { TableOrderItem } from '@table/wire/order'
import { getFoodDetailInfoData } from './foodDetailInfo'
import { groupOf } from './quantities'

/** What the menu's labels say of a product's price, in fen. */
export interface PriceLabels {
  discountLabel?: { discountPrice?: number }
  /** The price with the membership card, for one piece of an order. */
  primeAllInfo?: { discountPrice?: number; tagText?: string }
  /** The diner gets that price. */
  isOrShowPrime?: boolean
}

/** The card's price is for the first piece of a dish that the diner has in an order, also when that is made anew. */
export function priceLabelsOf(food: TableMenuItem, edited?: TableOrderItem): PriceLabels {
  const labels = getFoodDetailInfoData(food.linkId, food)
  const { userCode } = diner()
  const isHeld = menuState().selectedFoodList.some(
    ({ userInfoUserCode, itemId, linkId, groupId = linkId }) =>
      userInfoUserCode === userCode && groupId === groupOf(food) && (!edited || itemId !== edited.itemId),
  )
  return { ...labels, isOrShowPrime: labels.isOrShowPrime && !isHeld }
}
