import { getImageUrl } from '@table/menu/pictures'
import { tableOrder } from '@table/state/orders/slice'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { TableOrder, TableOrderItem, UsedPromotion } from '@table/wire/order'

const couponOf =
  (category: string) =>
  ({ discountCategory, promotionMarkers = [] }: UsedPromotion) =>
    String(discountCategory) === category &&
    promotionMarkers.includes(PROMOTION_MARKER.COUPON) &&
    !promotionMarkers.includes(PROMOTION_MARKER.PRIME)

/** One for a dish. */
export const isDishCoupon = couponOf('2')
const isPlainCoupon = couponOf('3')

/** Set when the dish was bought with a coupon that only the app gives. */
export function getLineAppCoupon(
  { discountGuid, discountRelFlag }: Partial<TableOrderItem>,
  promotions: UsedPromotion[] = [],
) {
  if (!discountGuid || discountRelFlag === 0) return
  const own = promotions.find((each) => each.discountGuid === discountGuid && !isPlainCoupon(each))
  return own?.useCouponInfo?.extend?.appCoupon
}

interface AppCouponLine {
  linkId: string
  imgUrl: string
  nameCn?: string
  quantity: number
  /** What they cost less together, in fen. */
  discountPrice: number
  appCoupon?: boolean
  couponCode?: string
  vipLevel?: number | string
  primeTag?: string
}

/** Adds a line of the cart to the dishes that a coupon has made cheaper: one entry for each dish and coupon. */
export function collectAppCouponLines(
  lines: AppCouponLine[],
  linkId: string,
  { quantity, price, realPrice, couponCode, imageUrl, nameCn }: TableOrderItem,
  appCoupon: boolean | undefined,
  discount: UsedPromotion,
): AppCouponLine[] {
  const discountPrice = (price - realPrice) * quantity
  if (!isDishCoupon(discount) || discountPrice <= 0) return [...lines]
  const at = lines.findIndex(
    (each) => each.linkId === linkId && each.appCoupon === appCoupon && each.couponCode === couponCode,
  )
  const known = lines[at]
  if (known)
    return lines.with(at, {
      ...known,
      quantity: known.quantity + quantity,
      discountPrice: known.discountPrice + discountPrice,
    })
  const { vipLevel, extend } = discount.useCouponInfo ?? {}
  const facts = { linkId, imgUrl: getImageUrl(imageUrl), nameCn, quantity, discountPrice, appCoupon }
  return [...lines, { ...facts, couponCode, vipLevel, primeTag: extend?.primeCouponTagName }]
}

const events = {
  1: { first: 'shoppingbox_plus_click', more: 'shoppingbox_adddishplus_click' },
  [-1]: { first: 'shoppingbox_reduce_click', more: 'shoppingbox_adddishreduce_click' },
}

/** Reports a plus or a minus in the cart; those after the kitchen has begun have names of their own. */
export function doTdsdk(linkId?: string, step?: number, order: Partial<TableOrder> | null = tableOrder()) {
  const names = events[step as keyof typeof events]
  if (!linkId || !names) return
  const hasPlaced = order?.items?.some(({ isPlacedItem }) => isPlacedItem === 1)
  Tdsdk.onEvent(hasPlaced ? names.more : names.first, '', { productsid: String(linkId) })
}
