import { toFen } from '@/common/base-core/number'
import { preferentialCalculate } from '@/qv/ordering-shared/priceArithmetic'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { calculateSuperEnough, handleSuperMealInit, isShort } from '@/qv/product-detail/model/meal/limits'
import {
  calculateSuperMealLocalPrice,
  calculateSuperMealPrimePrice,
  isFixedPriceBaseline,
  specialOf,
} from '@/qv/product-detail/model/meal/mealPrice'
import { condimentPriceOf } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import type { Promotion } from '@/qv/product-detail/wire'
import { getDiscountLevelData } from './levels'
import { isPricedByCount, type Selection } from './selection'

export interface Standing extends Selection {
  /** The server's answer for this very selection. */
  superPromotion: Promotion | null
  params: Pick<MealParams, 'brand' | 'noLogin' | 'preferential' | 'cartName'>
}

/** Amounts are fen. */
export interface MealPrice {
  sale: number
  /** What is charged under the coupon that the set meal is chosen with. */
  displayed: number
  /** What its dishes cost one by one. */
  origin: number
  showDiscountView: boolean
  /** With the membership card; 0 when the card brings nothing. */
  primePrice: number
  userHavePrime: boolean
  /** The card is offered along. */
  showPrimeLabelPrice: boolean
  canConfirm: 'complete' | 'min_incomplete' | 'level_incomplete'
}

export const isCouponMeal = ({ couponFlag }: ProductDetail) => couponFlag === '1'

/** Only the server knows its price, and it cannot be added without one. */
export const isLivePriced = (detail: ProductDetail) =>
  isSuperMeal(detail) && Boolean(detail.superComboPromotionFlag) && !isCouponMeal(detail)

const sumOver = ({ selectedRoundList }: Selection, unitPrice: (entry: ProductDetail) => number) =>
  selectedRoundList
    .flatMap(({ itemList }) => itemList)
    .reduce((sum, entry) => sum + unitPrice(entry) * (entry.count ?? 0), 0)

const differenceOf = ({ diffPriceInfo }: ProductDetail) => diffPriceInfo?.originPrice ?? 0

/** Its price is made of its dishes' own, not of the set meal's and their differences. */
export const isSummed = (detail: ProductDetail) => isPricedByCount(detail) || specialOf(detail)?.type === '2'

function totalsOf(standing: Standing): Pick<MealPrice, 'sale' | 'origin'> {
  const { detailInfo, superPromotion } = standing
  const isFixedBaseline = isFixedPriceBaseline(standing)
  const { saleTotal, originTotal } = calculateSuperMealLocalPrice({ ...standing, isFixedBaseline })
  if (isLivePriced(detailInfo) && superPromotion)
    return { sale: superPromotion.priceTotal, origin: superPromotion.interfaceUnitPrice || originTotal }
  const head = isPricedByCount(detailInfo) && (detailInfo.showOriginPriceInfo ?? detailInfo.showPriceInfo)
  return { sale: saleTotal, origin: originTotal + (head ? head.originPrice : 0) }
}

function underCoupon(standing: Standing, sale: number): number {
  const { preferential } = standing.params
  const isApplied = preferential && Object.keys(preferential).length > 0 && !preferential.disablePromotion
  if (!isApplied || (isSummed(standing.detailInfo) && !isSuperMeal(standing.detailInfo))) return sale
  const condiments = sumOver(standing, condimentPriceOf)
  return toFen(
    preferentialCalculate({
      preferential,
      type: 'mealdeal',
      mealdealPrice: (sale - condiments) / 100,
      condimentPrice: condiments / 100,
    }),
  )
}

function canConfirmOf(selection: Selection): MealPrice['canConfirm'] {
  if (selection.selectedRoundList.some(isShort)) return 'min_incomplete'
  const isOffLevel = isPricedByCount(selection.detailInfo) && !getDiscountLevelData(selection).isComplete
  return isOffLevel ? 'level_incomplete' : 'complete'
}

function showsDiscount(standing: Standing, price: Pick<MealPrice, 'sale' | 'displayed' | 'origin'>): boolean {
  const { detailInfo, params } = standing
  const { sale, displayed, origin } = price
  if (isCouponMeal(detailInfo) || origin <= displayed) return false
  if (isSuperMeal(detailInfo)) {
    const { config } = handleSuperMealInit(detailInfo)
    const { isSuperMin, isSuperAmount } = calculateSuperEnough({ ...standing, config, totalPrice: sale })
    return sale > 0 && origin > sale && isSuperMin && isSuperAmount
  }
  if (isSummed(detailInfo)) return true
  // A saving below the one that is advertised is not named.
  const { promotionClass, promotionValue = 0 } = params.preferential ?? {}
  const special = specialOf(detailInfo)
  const isAmountOff = promotionClass === '2' || promotionClass === '7'
  const advertised = isAmountOff ? promotionValue : special?.type === '1' ? special.value : 0
  const differences = sumOver(standing, (entry) =>
    entry.attrValues?.categoryForPrinting === '2' ? 0 : differenceOf(entry),
  )
  return (
    canConfirmOf(standing) === 'complete' &&
    origin - displayed >= advertised &&
    origin > (detailInfo.mStaticPrice ?? detailInfo.showPriceInfo.originPrice) + differences
  )
}

function memberPriceOf(standing: Standing, sale: number) {
  const { detailInfo, superPromotion, params } = standing
  const { primeLabelType, priceMethod } = detailInfo
  const head = detailInfo.showPriceInfo.originPrice
  const label = toFen(detailInfo.primeLabelPrice)
  const isAtTable = params.brand === 'qvpto'
  const local =
    isAtTable && label && !isSuperMeal(detailInfo)
      ? label + sale - head
      : calculateSuperMealPrimePrice(standing)
  return {
    primePrice: superPromotion?.primePriceTotal ?? local,
    userHavePrime: isAtTable || primeLabelType === 0,
    showPrimeLabelPrice:
      (primeLabelType === 1 || primeLabelType === 2) &&
      !params.noLogin &&
      label > 0 &&
      label < head &&
      (priceMethod === PRICE_METHOD.WHOLE || isAtTable),
  }
}

export function calculatePriceAndCount(standing: Standing): MealPrice {
  const totals = totalsOf(standing)
  const price = { ...totals, displayed: underCoupon(standing, totals.sale) }
  return {
    ...price,
    ...memberPriceOf(standing, price.sale),
    showDiscountView: showsDiscount(standing, price),
    canConfirm: canConfirmOf(standing),
  }
}

/** Fen by which the dishes chosen so far would be cheaper at the next level. */
export function nextLevelSaving(selection: Selection, { displayed, origin }: MealPrice): number {
  const { next, selectedCount } = getDiscountLevelData(selection)
  if (!next || next.count <= selectedCount) return 0
  const extras = sumOver(selection, differenceOf)
  return Math.max(0, displayed - Math.floor(((origin - extras) * next.discount) / 100) - extras)
}
