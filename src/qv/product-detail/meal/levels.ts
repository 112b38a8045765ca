import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { calculateSuperEnough, countIn, handleSuperMealInit } from '@/qv/product-detail/model/meal/limits'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import { isPricedByCount, type Selection } from './selection'

/** Where a set meal stands between the counts that its discounts ask for. Without levels, its rounds set the count. */
export function getDiscountLevelData({ detailInfo, selectedRoundList }: Selection) {
  const levels = (detailInfo.priceLevel ?? []).toSorted((one, other) => one.count - other.count)
  const selectedCount = countIn(selectedRoundList)
  const reached = levels.findLast(({ count }) => count <= selectedCount)
  const next = levels.find(({ count }) => count > selectedCount) ?? levels.at(-1)
  const nextCount =
    next?.count || selectedRoundList.reduce((sum, { minItemCount = 0 }) => sum + minItemCount, 0)
  const isOnLevel = reached?.count === selectedCount
  return {
    selectedCount,
    reached,
    next,
    isComplete: levels.length === 0 || isOnLevel,
    /** The count that the footer and the plate lead to. */
    levelProducts: isOnLevel ? selectedCount : nextCount,
  }
}

/** Of a promotion set meal whose discount the phone reckons itself: what earns it. */
export function getMcDiscountComboKind(detail: ProductDetail) {
  const { superComboPromotionFlag, activityType, discountLabel, priceMethod } = detail
  const isMcDiscountSuperCombo =
    isSuperMeal(detail) &&
    !superComboPromotionFlag &&
    activityType === '8' &&
    discountLabel &&
    priceMethod !== PRICE_METHOD.WHOLE
  if (!isMcDiscountSuperCombo) return 'none'
  const { hasMinAmountField, hasCiMinCountField } = handleSuperMealInit(detail).config
  return hasMinAmountField ? 'amount' : hasCiMinCountField ? 'countLimit' : 'legacy'
}

/** Once its discount is certain, the price formula takes the place of the bar that advertises it. */
export function shouldMcDiscountFormulaTakeover(selection: Selection): boolean {
  const kind = getMcDiscountComboKind(selection.detailInfo)
  const { selectedCount, reached } = getDiscountLevelData(selection)
  if (kind === 'none' || isPricedByCount(selection.detailInfo) || selectedCount === 0) return false
  const { config } = handleSuperMealInit(selection.detailInfo)
  const { isSuperMax } = calculateSuperEnough({ ...selection, config, totalPrice: 0 })
  return kind === 'amount' || isSuperMax || (kind === 'countLimit' && Boolean(reached?.count))
}

export function mcDiscountTitle(selection: Selection): string {
  const { discountLabel } = selection.detailInfo
  const kind = getMcDiscountComboKind(selection.detailInfo)
  const { selectedCount, reached, next } = getDiscountLevelData(selection)
  if (kind === 'amount') return `可享${discountLabel}`
  if (shouldMcDiscountFormulaTakeover(selection)) return ''
  if (kind !== 'countLimit' || reached?.count || !next?.count) return ''
  return `${selectedCount === 0 ? `满${next.count}` : `还差${next.count - selectedCount}`}件享${discountLabel}`
}

/** Said when the count earns the discount. */
export function mcDiscountToast(selection: Selection): string {
  const kind = getMcDiscountComboKind(selection.detailInfo)
  const { reached } = getDiscountLevelData(selection)
  const isEarned = kind !== 'none' && kind !== 'amount' && reached?.count
  return isEarned ? `已享${reached.count}件${selection.detailInfo.discountLabel}` : ''
}
