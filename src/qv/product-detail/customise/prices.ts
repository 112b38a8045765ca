import { operationNumber, preferentialCalculate } from '@/qv/ordering-shared/priceArithmetic'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { type DisplayMode, displayModeOf } from '@/qv/product-detail/model/displayMode'
import { type Lines, portionPrice } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { FooterPrice } from '@/qv/product-detail/sheet/FooterActionButton'
import type { ComboParams } from '@/qv/product-detail/state/openParams'
import type { Promotion } from '@/qv/product-detail/wire'

interface Priced {
  params: ComboParams
  product: ProductDetail
  lines: Lines
  comboCount: number
  /** That of the promotion set meal which is open. */
  promotion?: Promotion | null
}

const numberIn = (value?: number | string) => (value === 0 ? 0 : Number(value) || undefined)

/** Copies that may still be added. A caller's cap below the product's own is net of the cart already. */
export function copiesLeft(
  params: ComboParams,
  { maxQty = Number.POSITIVE_INFINITY }: ProductDetail,
): number {
  const cap = numberIn(params.maximumQuantity)
  if (cap === undefined) return maxQty
  return cap < maxQty ? cap : maxQty - (numberIn(params.selectedQuantity) ?? 0)
}

export const hasMemberPrice = (variant?: ProductDetail) =>
  Boolean(variant?.primeLabelName && variant.primeLabelPrice)

const isCountDiscounted = ({ product, lines: [variant] }: Priced) =>
  (variant.activityType === '8' || product.priceMethod === PRICE_METHOD.BY_COUNT) &&
  Boolean(product.discountDetails?.use)

/** Yuan for one copy. In a promotion set meal, too, it is the chosen variant that counts, not the dish's usual one. */
function oneCopyPrice(priced: Priced, mode?: DisplayMode): number {
  const { params, product, lines } = priced
  const { preferential = {}, isBuyTicket } = params
  const [variant] = lines
  const { sale, origin, condiments } = portionPrice(lines)
  const own = variant.showPriceInfo
  const withCondiments = (fen = 0) => (fen + condiments) / 100
  if (mode === 'CORE_DISCOUNT') return withCondiments((variant.showOriginPriceInfo ?? own).originPrice)
  if (mode === 'CORE_FIXED')
    return withCondiments((variant.diffPriceInfo ?? product.diffPriceInfo)?.originPrice)
  if (mode === 'ATTACH') return withCondiments(product._apiRealPrice || own.originPrice)
  if (Object.keys(preferential).length > 0 && !preferential.disablePromotion)
    return preferentialCalculate({
      preferential,
      singlePrice: isBuyTicket ? 0 : own.price,
      condimentPrice: condiments / 100,
    })
  return (isCountDiscounted(priced) ? origin : sale) / 100
}

/** Yuan for the one copy that the card's price holds for. */
function memberPrice({ params: { brand, isBuyTicket, isSetMeal }, lines }: Priced): number {
  const { member, condiments } = portionPrice(lines)
  if (member > 0 && brand !== 'qvpto' && !isBuyTicket && !isSetMeal) return member / 100
  return preferentialCalculate({
    singlePrice: isBuyTicket ? 0 : lines[0].primeLabelPrice,
    condimentPrice: condiments / 100,
  })
}

/**
 * What the buttons say for all copies: `main` with the card's price where there is one, `regular` without.
 * Nothing for a dish that makes its set meal cheaper.
 */
export function computeDisplayedPrices(priced: Priced): { main?: FooterPrice; regular?: FooterPrice } {
  const { params, product, lines, comboCount, promotion } = priced
  const { isSetMeal, isBuyTicket, multipleCopiesAreNotSupported } = params
  const head = product._superComboHeadInfo
  const mode =
    isSetMeal && head?.menuFlag === 'S' ? displayModeOf(head, promotion, product.roundType) : undefined
  const one = oneCopyPrice(priced, mode)
  const isOwnPrice = mode === 'CORE_DISCOUNT' || mode === 'ATTACH'
  const isMealCharge = !isOwnPrice && isSetMeal && !isBuyTicket && !isCountDiscounted(priced)
  if (isMealCharge && one < 0) return {}

  const { sale, origin } = portionPrice(lines)
  const isZun = hasMemberPrice(lines[0])
  const regularReference = isBuyTicket ? sale : isSetMeal ? 0 : origin
  const isSummed = product.priceMethod === PRICE_METHOD.SUMMED && mode !== 'CORE_FIXED' && !isZun
  const reference = mode === 'CORE_DISCOUNT' ? 0 : isSummed ? regularReference : origin

  const times = (copies: number) => operationNumber(one, copies, '*')
  const shown = (amount: number, referenceFen: number): FooterPrice => {
    const struck = (referenceFen * comboCount) / 100
    return {
      amount,
      struck: struck > amount && head?.couponFlag !== '1' ? struck : undefined,
      plus: Boolean(mode === 'CORE_FIXED' || isMealCharge) && one > 0,
    }
  }
  const total =
    isZun && !multipleCopiesAreNotSupported
      ? operationNumber(memberPrice(priced), times(comboCount - 1), '+')
      : times(comboCount)
  return { main: shown(total, reference), regular: shown(times(comboCount), regularReference) }
}
