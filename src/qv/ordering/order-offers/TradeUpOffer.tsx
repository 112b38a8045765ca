/*
 * Connects the trade-up strip to the cart: the items and the price come from the store, and plus,
 * minus and press each lead to a different cart or food service call. Adding and opening an item
 * share `addingOf`, while removing has to find the matching cart line first. All three work under
 * the trade-up screen's name, and nothing is drawn while there are no items.
 */
import { useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { TradeUp } from '@/qv/common-components/business/trade-up/TradeUp'
import { BRAND, BRAND_TAKEOUT, SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { throttleAsync } from '@/qv/ordering/core/throttleAsync'
import { addFood, showFood } from '@/qv/ordering/services/foodService'
import { doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { type CartInfo, cartState } from '@/qv/ordering/state/cart/slice'
import type { TradeUpItem } from '@/qv/ordering/state/cart/tradeUp'

/** The item's `id` is its place in the strip, which the cart would take for a line's. */
const addingOf = (item: TradeUpItem, maximumQuantity: number) => ({
  food: { ...item, id: undefined },
  screen: SCREEN.TRADEUP,
  maximumQuantity,
})

const tradeUpPlus = (item: TradeUpItem, most: number) => addFood(addingOf(item, most))

/**
 * Takes one piece off the cart. Both the link and the promotion must match, since the same product
 * may also be in the cart without this promotion. The line's own `id` is sent, because the item's
 * `id` is only its place in the strip.
 */
async function tradeUpMinus({ linkId, promotionCode }: TradeUpItem) {
  const line = cartState().cartInfo?.items.find(
    (each) => each.linkId === linkId && each.promotionCode === promotionCode,
  )
  if (!line) return
  const items = [{ linkId, id: line.id, promotionCode, quantity: -1 }]
  await store.dispatch(doUpdateCart({ screen: SCREEN.TRADEUP, items, showLoading: false }))
}

export function TradeUpOffer({ cart }: { cart: CartInfo }) {
  const { tradeUpItems, highestPromotionPrice } = useAppSelector((state) => state.cart_data.tradeUpInfo)
  // The state initializer runs once, so one throttled function serves every render. Building it in
  // the render body would give each render a throttle of its own.
  const [tradeUpPress] = useState(() =>
    throttleAsync((item: TradeUpItem, most: number) =>
      showFood({ ...addingOf(item, most), offerPrice: item.price }),
    ),
  )
  if (tradeUpItems.length === 0) return null
  return (
    <TradeUp
      items={tradeUpItems}
      price={highestPromotionPrice}
      brand={DataControl.isDeliveryBrand() ? BRAND : BRAND_TAKEOUT}
      storeCode={cart.store.storecode}
      orderId={cart.id}
      onPlus={tradeUpPlus}
      onMinus={tradeUpMinus}
      onPress={tradeUpPress}
    />
  )
}
