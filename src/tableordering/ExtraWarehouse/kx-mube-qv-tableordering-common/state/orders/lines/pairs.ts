import { offerSlots } from '@table/state/orders/offerSlots'
import { tableOrder } from '@table/state/orders/slice'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { StorePromotion } from '@table/wire/miscCalls'
import type { TableOrderItem, UsedPromotion } from '@table/wire/order'
import type { CartItem } from './cartItem'

/** Two for the price of one: the free dish is shown with the one that was bought. */

export const promotionOf = (discountGuid?: string): UsedPromotion | undefined =>
  discountGuid
    ? tableOrder()?.usedPromotions?.find((promotion) => promotion.discountGuid === discountGuid)
    : undefined

const hasMarker = (promotion: UsedPromotion | undefined, marker: string) =>
  Boolean(promotion?.promotionMarkers?.includes(marker))

/** In a pair the bought dish is 2 and the free one 1. */
const BOUGHT = 2
const FREE = 1

export function getBogoFlags(line: Partial<TableOrderItem>) {
  const none = { isBOGO: false, isGiveaway: false }
  const promotion = promotionOf(line.discountGuid)
  if (!promotion || !line.discountRelFlag || hasMarker(promotion, PROMOTION_MARKER.AUTO)) return none
  const pair = (tableOrder()?.items ?? []).filter(({ discountGuid }) => discountGuid === line.discountGuid)
  const flags = pair.map(({ discountRelFlag }) => discountRelFlag)
  if (pair.length !== 2 || !flags.includes(BOUGHT) || !flags.includes(FREE)) return none
  return { isBOGO: true, isGiveaway: line.discountRelFlag === FREE }
}

/** The coupon's own product, if the line's promotion names one. */
function offeredBy(item: CartItem, isGiveaway: boolean): StorePromotion | undefined {
  const code =
    item.promotionCode ??
    (!isGiveaway && item.couponCode ? promotionOf(item.discountGuid)?._promotionCode : undefined)
  return code ? offerSlots.giftPromotions?.().findLast((promotion) => promotion.code === code) : undefined
}

export function markBuyOneGetOne({ item, list }: { item: CartItem; list: CartItem[] }) {
  if (item._isBuyOneGetOne) return { isBuyOneGetOne: true, isGiveaway: !item._giveaway }
  const { isBOGO, isGiveaway } = getBogoFlags(item)
  const offer = item.discountGuid ? offeredBy(item, isGiveaway) : undefined
  const couponProduct = offer?.extendRule?.couponLinkId?.value
  const marks = (line: CartItem): Partial<CartItem> => ({
    ...(couponProduct && String(line.linkId) === String(couponProduct) && { _isCouponGiveaway: true }),
    ...(hasMarker(promotionOf(line.discountGuid), PROMOTION_MARKER.COUPON) && { _isCouponAB: true }),
  })
  const itemTemp: CartItem = { ...item, ...((isBOGO || offer) && { _isBuyOneGetOne: true }) }
  if (isBOGO && isGiveaway) Object.assign(itemTemp, marks(item))
  if (isBOGO && !isGiveaway) {
    const free = list.find(
      ({ discountGuid, discountRelFlag }) => discountGuid === item.discountGuid && discountRelFlag === FREE,
    )
    if (free) itemTemp._giveaway = { ...free, _isBuyOneGetOne: true, ...marks(free) }
  }
  return { isBuyOneGetOne: isBOGO, isGiveaway, itemTemp }
}
