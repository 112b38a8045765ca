/*
 * Settles one price from a product's record and the pricing rules of what surrounds it. Products
 * flagged 'M' or 'S' go to mealPrice, which looks at coupons and the discount label; for the rest
 * the first rule that fits decides. The result is undefined when the record lacks the price asked
 * for.
 */
import type { TableMenuItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuItem'
import { getFoodDetailInfoData } from './foodDetailInfo'

interface Pricing {
  /** "1" the price from which it starts, "2" a percentage. */
  specialType?: string
  percentage?: number
  /** "0": toppings keep their full price. */
  toppingMode?: string
  priceMethod?: string
  promotion?: { promotionClass?: string; promotionValue?: number }
}

/** What a product costs within a set meal or an offer, in whole fen. */
export function getProductRealPrice(product: TableMenuItem, pricing: Pricing = {}): number | undefined {
  const { specialType, percentage = 100, toppingMode, priceMethod } = pricing
  const { menuFlag, startPrice, discountPrice } = product.tdKeyExtAttributeValues ?? {}
  const { price = 0 } = product
  if (menuFlag === 'M' || menuFlag === 'S') return mealPrice(product, pricing)
  // Stands before the specialType checks, so under this method neither a starting price nor a
  // percentage applies.
  if (priceMethod === '00004') return price
  if (specialType === '1') return startPrice
  // Rounded down to a whole fen: 1999 at 85 percent is 1699.15 and gives 1699.
  if (specialType === '2')
    return product.isTopping && toppingMode === '0' ? price : Math.floor((price * percentage) / 100)
  return discountPrice ?? price
}

function mealPrice(product: TableMenuItem, { specialType, promotion }: Pricing): number | undefined {
  const { menuFlag, startPrice, discountPrice } = product.tdKeyExtAttributeValues ?? {}
  const { realPrice = 0, forceMinAddPrice = 0 } = product
  if (product.isCoupon) {
    const reduction = promotion?.promotionClass === '2' ? (promotion.promotionValue ?? 0) : 0
    return realPrice - (menuFlag === 'M' ? forceMinAddPrice : 0) + reduction
  }
  const { discountLabel } = getFoodDetailInfoData(product.linkId)
  if (specialType === '1') return discountLabel?.startPrice ?? startPrice
  if (specialType === '2') return discountLabel?.discountPrice ?? discountPrice
  return discountLabel?.discountPrice ?? product.price
}
