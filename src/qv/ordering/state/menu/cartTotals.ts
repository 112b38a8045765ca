import type { ProductCountMap } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { formatYellowTip } from '@/qv/ordering/core/lineTexts'
import type { WireCart } from '@/qv/ordering/wire/cart'
import { type PriceInfo, separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'

export interface TotalPriceInfo {
  /** Pieces of food; fees and discounts do not count. */
  totalCount: number
  priceInfo: PriceInfo
  /** The total before discounts, when there are any. */
  originPriceInfo?: PriceInfo
  /** The spice level in the cart, of which there is one at most. */
  pepperyId?: string
}

export type CountedCart = Pick<WireCart, 'items' | 'total' | 'originTotal' | 'discountTipList'>

/** The band above the cart bar has two lines. */
const TIP_LINES = 2

/** What the menu shows of a cart. */
export function cartTotals(cart: CountedCart, cartAmount = cart.total) {
  const food = cart.items.filter(({ lineKind = 'food' }) => lineKind === 'food')
  const productCountMap: ProductCountMap = {}
  for (const { linkId, productGroupId, quantity } of food) {
    const card = productGroupId || linkId
    productCountMap[card] = (productCountMap[card] ?? 0) + quantity
  }
  const totalPriceInfo: TotalPriceInfo = {
    totalCount: food.reduce((sum, { quantity }) => sum + quantity, 0),
    priceInfo: separatePrice(cartAmount),
    originPriceInfo: cart.originTotal > cartAmount ? separatePrice(cart.originTotal) : undefined,
    pepperyId: food.find((line) => line.specialProductFlag === SPECIAL_PRODUCT_FLAG.PEPPERY)?.linkId,
  }
  const tipList = formatYellowTip(cart.discountTipList ?? []).slice(0, TIP_LINES)
  return { productCountMap, totalPriceInfo, promotionShowTipInfo: { tip: tipList[0] ?? '', tipList } }
}
