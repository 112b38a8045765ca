import { isMatesVGold } from '@table/state/offers/vgold'
import { getOrderDiscountTotal } from '@table/state/orders/lines/totals'
import { offerName } from '@table/state/orders/ownOffer'
import { amountDue, paidPart } from '@table/state/orders/promotions'
import type { TableOrder } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'
import { countInCart } from './cartGeometry'

/** In fen. Once the kitchen has some of the order, the cart counts the rest alone. */
export function cartTotals(order: TableOrder | null) {
  if (!order) return { count: 0, total: 0, saved: 0 }
  const open = order.items.filter(({ isPlacedItem }) => !isPlacedItem)
  const isWhole = open.length === order.items.length
  const cards = order.buyPrimeCards?.filter(({ placed }) => !placed) ?? []
  const openTotal =
    sumOf(open, ({ realPrice, quantity }) => realPrice * quantity) +
    sumOf(cards, ({ cardRealPrice }) => cardRealPrice)
  return {
    count: countInCart(open),
    total: isWhole ? amountDue(order) - paidPart(order) : openTotal,
    saved: isWhole
      ? getOrderDiscountTotal()
      : sumOf(open, ({ price, realPrice, quantity }) => (price - realPrice) * quantity),
  }
}

interface Saving {
  name: string
  amount: number
  note?: string
}

/** What the order costs less, by its causes: together exactly what the bar tells. */
export function savingsOf(order: TableOrder, saved: number): Saving[] {
  const known: Saving[] = (order.usedPromotions ?? [])
    .filter(({ orderDiscount, productDiscount, discountAmount }) =>
      Boolean(orderDiscount && !productDiscount && discountAmount),
    )
    .map((used) => ({ name: offerName(used), amount: used.discountAmount ?? 0 }))
  const vGold = Math.trunc(Number(order.ruleVo?.deductionAmount ?? 0))
  if (vGold > 0) known.push({ name: isMatesVGold(order.ruleVo) ? '同桌的V金抵扣' : 'V金抵扣', amount: vGold })
  const rest = saved - sumOf(known, ({ amount }) => amount)
  return rest > 0 ? [{ name: '餐品优惠', amount: rest, note: '会员价、折扣价与用券' }, ...known] : known
}
