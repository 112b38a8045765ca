import { displayModeOf } from '@/qv/product-detail/model/displayMode'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { FooterPrice } from '@/qv/product-detail/sheet/FooterActionButton'
import type { Promotion } from '@/qv/product-detail/wire'

/** The first purchase of a product may have to be several pieces; what the order holds counts against the most. */
export function limitsOf(product: ProductDetail, selectedQty = 0) {
  const { productItemType, menuFlag, minQty = 1, maxQty, isNotAdd } = product
  const isMeal = productItemType ? productItemType === 'MEAL_UNFIXED' : menuFlag.includes('M')
  return {
    least: !isMeal && isNotAdd ? Math.max(1, Number(minQty)) : 1,
    most: maxQty === undefined ? undefined : maxQty - selectedQty,
  }
}

/** The prices on the ordinary button and on that for the card; a button without one is left out. */
export function singleTotals(
  product: ProductDetail,
  count: number,
  held?: Promotion | null,
): { regular?: FooterPrice; member?: FooterPrice } {
  if (product.isSoldOut) return {}
  const { isFromMealDetail: inMeal, showPriceInfo, showOriginPriceInfo, diffPriceInfo } = product
  const mode = inMeal ? displayModeOf(product._superComboHeadInfo, held, product.roundType) : undefined
  const inYuan = (fen: number) => (fen * count) / 100

  const isOwnPrice = mode === 'CORE_DISCOUNT' || mode === 'ATTACH'
  const hasDifference = diffPriceInfo && diffPriceInfo.originPrice >= 0 && !isOwnPrice
  const difference = hasDifference ? { amount: inYuan(diffPriceInfo.originPrice), plus: true } : undefined
  if (inMeal && product.attrValues?.categoryForPrinting === '2') return { regular: difference }

  const unit = ((mode === 'CORE_DISCOUNT' && showOriginPriceInfo) || showPriceInfo).originPrice
  const origin = mode === 'CORE_DISCOUNT' ? 0 : inYuan(showOriginPriceInfo?.originPrice ?? 0)
  const shown = difference ?? { amount: inYuan(unit) }
  const isStruck = difference ? origin !== difference.amount : origin > shown.amount
  const regular = { ...shown, struck: (isStruck && origin) || undefined }
  if (!product.primeLabelPrice || !product.primeLabelName) return { regular }

  // The card's price holds for one piece.
  const withCard = (Math.round(Number(product.primeLabelPrice) * 100) + unit * (count - 1)) / 100
  const member = {
    amount: withCard,
    ...difference,
    struck: inYuan(unit) > withCard ? inYuan(unit) : undefined,
  }
  const holdsCard = product.primeLabelType === 0
  return holdsCard && !difference ? { member } : { regular, member }
}

/** Four digits and more need the smaller type. */
export const hasLongAmount = (...prices: (FooterPrice | undefined)[]) =>
  prices
    .flatMap((price) => [price?.amount, price?.struck])
    .some((amount = 0) => String(amount).replace('.', '').length >= 4)
