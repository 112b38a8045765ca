/*
 * Lists the trade-up dishes on the settlement page and keeps the offers in step with the order.
 * One effect asks for offers when the menu is loaded or the amount changes, another when the count
 * of an offered dish changes. The list joins the offers with the order's lines; plus, minus and
 * press go to clickAdd, removePromotionLine and pressTradeUp.
 */
import { getAiPromotions, removePromotionLine } from '@table/state/offers/promotions'
import type { TableOrder } from '@table/wire/order'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { sumOf } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { TradeUp } from '@/qv/common-components/business/trade-up/TradeUp'
import { mostToAdd } from '@/qv/common-components/business/trade-up/tradeUpProduct'
import { SingleProductLayer } from '@/qv/product-detail/single-layer/SingleProductLayer'
import type { SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import { clickAdd, pressTradeUp } from './pressTradeUp'
import {
  checkMapMaxCountIsSome,
  getTradeUpOrderItemMap,
  type ListedTradeUp,
  listedTradeUps,
} from './tradeUpLines'

/** Dishes that this order can have at a special price. */
export function SettlementTradeUp({ order }: { order: TableOrder }) {
  const tradeUp = useAppSelector(({ discounts }) => discounts.tradeUp)
  const layer = useRef<SingleLayerHandle>(null)
  // The counts of the previous run, in a ref because changing them must not render again.
  const counted = useRef(new Map<string, number>())
  const { items } = order

  // The offers name dishes, which the menu knows. They begin at an amount, to which they do not count themselves.
  const isMenuThere = useAppSelector(({ menu }) => menu.loading === 'done')
  const codes = new Set(tradeUp.map(({ promotionCode }) => promotionCode))
  // In fen. Two dishes at 3000 and one offered dish at 990 make 6000, so adding or removing an
  // offered dish leaves the amount alone and does not set off the first effect.
  const amount = sumOf(items, ({ promotionCode, realPrice, quantity }) =>
    promotionCode && codes.has(promotionCode) ? 0 : realPrice * quantity,
  )
  useEffect(() => {
    if (isMenuThere && amount > 0) void getAiPromotions()
  }, [isMenuThere, amount])

  useEffect(() => {
    const counts = getTradeUpOrderItemMap({ orderItems: items, tradeUp })
    const keys = [...counts.keys()]
    const hasSameKeys = keys.join() === [...counted.current.keys()].join()
    // Differing keys mean that the list of offers itself has changed: the counts are then just
    // noted, as there is nothing to compare them with. Asking again then would answer each new
    // list with another request.
    if (hasSameKeys && !checkMapMaxCountIsSome(counts, counted.current, keys)) void getAiPromotions()
    counted.current = counts
  }, [items, tradeUp])

  const listed = listedTradeUps(tradeUp, items)
  if (listed.length === 0) return null
  // Must stay below the empty check, since Math.max of nothing is -Infinity. The largest
  // reduction, in yuan: 2000 down to 1500 gives 5.
  const most = Math.max(...tradeUp.map(({ price = 0, orgPrice = 0 }) => orgPrice - price)) / 100
  const minus = ({ food: { linkId, promotionCode } }: ListedTradeUp) =>
    removePromotionLine({ linkId, code: promotionCode })
  return (
    <View style={styles.block}>
      <TradeUp
        items={listed}
        price={String(most)}
        storeCode={order.store?.storeCode}
        orderId={order.orderNo}
        onPlus={({ food }) => clickAdd(food)}
        onMinus={minus}
        onPress={(item) => pressTradeUp(item.food, layer.current, mostToAdd(item) > 0)}
      />
      <SingleProductLayer ref={layer} />
    </View>
  )
}

const styles = StyleSheet.create({ block: { marginHorizontal: rpx(32) } })
