import type { FoodLine } from '@/qv/orderDetails/model/view'
import type { UsedPromotion } from '@/qv/orderDetails/wire/lines'
import { cardTags } from './cardTags'
import { promotionOf } from './promotionTags'

const SUPER_MEAL_SALE = 100

const unitPrice = (item: FoodLine, field: 'itemUnitPrice' | 'netSalePrice') =>
  (item.condimentItems ?? []).reduce(
    (sum, extra) => sum + (extra[field] ?? 0) * extra.quantity,
    item[field] ?? 0,
  )

function onItsOwn(item: FoodLine, promotions?: UsedPromotion[]): FoodLine | undefined {
  const markers = promotionOf(item, promotions)?.promotionMarkers ?? []
  const isTradeUp = markers.includes('SUPER_MEALDEAL_TRADEUP')
  if (!isTradeUp && !markers.includes('SUPER_MEALDEAL_GIFT')) return
  return {
    ...item,
    ...(isTradeUp ? cardTags.discount : cardTags.gift),
    _isSuperMealdeal: true,
    price: unitPrice(item, 'itemUnitPrice'),
    realPrice: unitPrice(item, 'netSalePrice'),
  }
}

/** Takes the add-ons and gifts out of super meal deals, with their share of the price. */
export function splitSuperMealDealItems(lines: FoodLine[], promotions?: UsedPromotion[]): FoodLine[] {
  return lines.map((line) => {
    if (line.saleMode !== SUPER_MEAL_SALE) return line
    const split = line.subItems.flatMap((item) => onItsOwn(item, promotions) ?? [])
    if (split.length === 0) return line
    const rest = (field: 'price' | 'realPrice') =>
      split.reduce((left, item) => left - item[field] * item.quantity, line[field])
    return {
      ...line,
      price: rest('price'),
      realPrice: rest('realPrice'),
      hasSuperComboPromotion: true,
      subItems: line.subItems.filter((item) => !onItsOwn(item, promotions)),
      freeItems: [
        ...line.freeItems,
        ...split.map((item) => ({ ...item, quantity: item.quantity * line.quantity })),
      ],
    }
  })
}
