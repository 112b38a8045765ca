import type { MealItem, TableOrderItem } from '@table/wire/order'

/** A line as the cart shows it, with what the rules have added. */
export interface CartItem extends TableOrderItem {
  maxQty?: number
  /** The line belongs to an offer of two for one; the bought one carries the free one. */
  _isBuyOneGetOne?: boolean
  _giveaway?: CartItem
  _isCouponGiveaway?: boolean
  _isCouponAB?: boolean
  /** Extras of a promotion set meal that stand on lines of their own, and are no longer in its price. */
  hasSuperComboPromotion?: boolean
  _superMealdealTradeUps?: MealItem[]
  _superMealdealGifts?: MealItem[]
}

/** An ordinary product, and neither a fee nor a card. */
export const isDish = ({ itemType = 1 }: Partial<Pick<TableOrderItem, 'itemType'>>) => itemType === 1
