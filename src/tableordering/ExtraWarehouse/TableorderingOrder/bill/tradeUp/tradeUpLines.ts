/*
 * Matches the offers with the order's open lines and builds the products that the trade-up block
 * shows. getTradeUpOrderItemMap does the counting for both the list and the effect that watches
 * for changes.
 */
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import type { TradeUpFood } from '@table/state/offers/discountsSlice'
import type { TableOrderItem } from '@table/wire/order'
import { sumOf, yuan } from '@/common/base-core/number'
import type { TradeUpProduct } from '@/qv/common-components/business/trade-up/tradeUpProduct'

export interface ListedTradeUp extends TradeUpProduct {
  food: TradeUpFood
}

/**
 * One dish may stand in two promotions, so both codes are needed to count them apart.
 */
const keyOf = ({ promotionCode, linkId }: TradeUpFood) => `${promotionCode}_${linkId}`

/** The lines that came by an offer: by product, how many the order has. */
export function getTradeUpOrderItemMap({
  orderItems,
  tradeUp,
}: {
  orderItems: TableOrderItem[]
  tradeUp: TradeUpFood[]
}): Map<string, number> {
  // Each offer gets an entry, with 0 if the order has none of it. The keys thus depend on the
  // offers alone, and their order follows the list.
  const pieces = tradeUp.map((food): [string, number] => {
    // Lines already placed do not count. A line matches by its own linkId or by its groupId.
    const lines = orderItems.filter(
      ({ promotionCode, linkId, groupId, isPlacedItem }) =>
        !isPlacedItem && promotionCode === food.promotionCode && [linkId, groupId].includes(food.linkId),
    )
    return [keyOf(food), sumOf(lines, ({ quantity }) => quantity)]
  })
  return new Map(pieces)
}

export const checkMapMaxCountIsSome = (
  mapA: Map<string, number>,
  mapB: Map<string, number>,
  keys: string[],
) => keys.every((key) => mapA.get(key) === mapB.get(key))

/** The products of the offers with what the order has of them. */
export function listedTradeUps(tradeUp: TradeUpFood[], orderItems: TableOrderItem[]): ListedTradeUp[] {
  const counts = getTradeUpOrderItemMap({ orderItems, tradeUp })
  return tradeUp.map((food) => {
    // The limit is compared per promotion, not per dish: with 1 of one dish and 2 of another, both
    // show a promotionCurrentCount of 3.
    const ofPromotion = tradeUp.filter(({ promotionCode }) => promotionCode === food.promotionCode)
    const { price = 0, orgPrice = 0, maxCount = 1 } = food
    return {
      food,
      linkId: food.linkId,
      productName: getSingleShowName(food),
      imagePath: getMenuItemImageS(food),
      showPrice: yuan(price),
      showOriginPrice: orgPrice > price ? yuan(orgPrice) : undefined,
      currentQuantity: counts.get(keyOf(food)) ?? 0,
      promotionCurrentCount: sumOf(ofPromotion, (each) => counts.get(keyOf(each)) ?? 0),
      promotionMaxCount: maxCount,
    }
  })
}
