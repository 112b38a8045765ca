import { PROMOTION_MARKER } from '@table/wire/codes'
import type { MealItem } from '@table/wire/order'
import type { CartItem } from './cartItem'
import { promotionOf } from './pairs'

const PROMOTION_MEAL = 100
const ADD_ON_ROUND = '56'
const GIFT_ROUND = '57'

/** What one piece of an extra costs, in fen. */
const unitPrice = ({ price = 0, realPrice = price }: MealItem) => ({ price, realPrice })

/** Takes the add-ons and gifts of a promotion set meal out of it, and out of its price. */
export function splitSuperMealDealItems<Line extends CartItem>(line: Line): Line {
  if (line.saleMode !== PROMOTION_MEAL || !line.mealItems?.length) return line
  const isMarked = (item: MealItem, marker: string) =>
    promotionOf(item.discountGuid)?.promotionMarkers?.includes(marker) ?? false
  const take = (marker: string, roundId: string) =>
    (line.mealItems ?? [])
      .filter((item) => isMarked(item, marker))
      .map((item) => ({ ...item, ...unitPrice(item), roundId, _origRoundId: item.roundId }))
  const tradeUps = take(PROMOTION_MARKER.MEAL_TRADE_UP, ADD_ON_ROUND)
  const gifts = take(PROMOTION_MARKER.MEAL_GIFT, GIFT_ROUND)
  const extras = [...tradeUps, ...gifts]
  if (extras.length === 0) return line
  const sum = (price: 'price' | 'realPrice') =>
    extras.reduce((total, item) => total + item[price] * item.quantity, 0)
  const { MEAL_TRADE_UP, MEAL_GIFT } = PROMOTION_MARKER
  return {
    ...line,
    price: line.price - sum('price'),
    realPrice: line.realPrice - sum('realPrice'),
    hasSuperComboPromotion: true,
    mealItems: line.mealItems.filter((item) => !isMarked(item, MEAL_TRADE_UP) && !isMarked(item, MEAL_GIFT)),
    _superMealdealTradeUps: tradeUps,
    _superMealdealGifts: gifts,
  }
}
