import type { GatheredItem, SmartOrderTip } from '@/qv/ordering/state/cart/smartOrder'
import type { ItemChange, WireCartLine } from '@/qv/ordering/wire/cart'
import type { CollectType } from '@/qv/ordering/wire/codes'

type Tip = Pick<SmartOrderTip, 'collectType' | 'differenceAmount'>

export const hasPositiveDifferenceAmount = (tip?: Tip) => Number(tip?.differenceAmount) > 0

/** The thresholds that are still out of reach, of the given kinds or of any. */
export const filterEligibleMenuCollectTips = <Each extends Tip>(tips: Each[] = [], types?: CollectType[]) =>
  tips.filter(
    (tip) =>
      tip.collectType && (types?.includes(tip.collectType) ?? true) && hasPositiveDifferenceAmount(tip),
  )

export const getEligibleMenuCollectTypes = (tips?: Tip[], types?: CollectType[]) =>
  filterEligibleMenuCollectTips(tips, types).map(({ collectType }) => collectType)

/** Names the line: the dish may be in the cart with a coupon or as a trade-up too. */
export function oneLessOf(
  { linkId, promotionCode }: Pick<GatheredItem, 'linkId' | 'promotionCode'>,
  lines: WireCartLine[] = [],
): ItemChange {
  const isItsLine = (line: WireCartLine) =>
    line.linkId === linkId && !line.couponCode && (line.promotionCode || '') === (promotionCode || '')
  return { linkId, id: lines.findLast(isItsLine)?.id, quantity: -1 }
}

/** How many more of a promotion's product may be added; other products have no such limit. */
export function mostToAdd(product: GatheredItem, addedHere: number): number | undefined {
  const {
    promotionCode,
    conflicted,
    promotionMaxCount = 0,
    promotionCurrentCount = 0,
    currentQuantity = 0,
  } = product
  if (!promotionCode) return undefined
  if (conflicted) return 1
  return Math.min(
    promotionMaxCount - promotionCurrentCount,
    Number(product.maxQty) - currentQuantity - addedHere,
  )
}
