import { toFen } from '@/common/base-core/number'
import { separateLightPrice as yuan } from '@/qv/ordering-shared/priceCalculation'
import { type DisplayMode, getCoreDiscountDisplayPrice } from '@/qv/product-detail/model/displayMode'
import { condimentPriceOf } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'

export interface DishPrice {
  /** Yuan; absent for a dish that adds nothing. */
  price?: string
  /** It comes on top of the set meal's price. */
  isDifference?: boolean
  struck?: string
}

/** What a dish of a set meal shows as its price: an item as it is offered, or an entry with its condiments. */
export function dishPriceOf(dish: ProductDetail, mode: DisplayMode): DishPrice {
  if (dish.isSoldOut || mode === 'GIFT') return {}
  if (mode === 'CORE_FIXED') {
    const difference = dish.diffPriceInfo?.originPrice ?? 0
    return difference > 0 ? { price: yuan(difference), isDifference: true } : {}
  }
  const condiments = dish.count ? condimentPriceOf(dish) : 0
  if (mode === 'CORE_DISCOUNT') return { price: yuan(toFen(getCoreDiscountDisplayPrice(dish)) + condiments) }
  const price = (dish._apiRealPrice ?? dish.showPriceInfo.originPrice) + condiments
  const standard = (dish.showOriginPriceInfo?.originPrice ?? 0) + condiments
  return { price: yuan(price), struck: standard > price ? yuan(standard) : undefined }
}
