import { register } from '@/common/base-core/moduleRegistry'
import { type PriceInfo, separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { getPrice, PRICED_LEVELS, primePriceOf } from '@/qv/product-detail/model/superComboPrices'
import type { RawProduct, RawRound } from '@/qv/product-detail/wire'

/** The prices of a promotion set meal as callers outside read them: written on its items, `price` being what is charged. */

interface Item extends RawProduct {
  diffPriceInfo?: PriceInfo
  showOriginPriceInfo?: PriceInfo
}

const formatPrice = (value?: number | string | null) => Number(value || 0)
const getAdjustPrice = ({ adjustPrice }: Item) => formatPrice(adjustPrice)
const getOriginPrice = ({ standardPrice, price }: Item) => formatPrice(standardPrice || price)

function flattenPrimePrice(activities: RawProduct['primeActivityInfos'], items: Item[] = []) {
  for (const item of items) {
    const primePrice = primePriceOf(item, activities)
    if (primePrice) item.primePrice = primePrice
  }
}

function synthesizeDiffPriceInfo(item: Item) {
  if (item.diffPriceInfo) return
  item.diffPriceInfo = separatePrice(getAdjustPrice(item))
  const origin = getOriginPrice(item)
  if (origin > getPrice(item)) item.showOriginPriceInfo = separatePrice(origin)
}

function setPrices(item: Item) {
  item.price = getPrice(item)
  item.adjustPrice = getAdjustPrice(item)
  Object.assign(item, {
    originPrice: getOriginPrice(item),
    primePrice: item.primePrice || 0,
    showOriginalPrice: true,
    // An item that has been here before says false.
    disabledStatus: !['0', 'false'].includes(String(item.disabledStatus)),
  })
  synthesizeDiffPriceInfo(item)
}

/** The items of a set meal's rounds, then those of their own rounds, and so on. */
function levelsOf(rounds: RawRound[]): Item[][] {
  const items = rounds.flatMap(({ itemList }) => itemList ?? [])
  const below = items.flatMap(({ superCombo }) => superCombo?.roundList ?? [])
  return items.length > 0 ? [items, ...levelsOf(below)] : []
}

function analyse(detail: RawProduct): RawProduct {
  const levels = levelsOf(detail?.superComboDetail?.roundList ?? [])
  flattenPrimePrice(detail?.primeActivityInfos, levels.flat())
  levels.slice(0, PRICED_LEVELS).flat().forEach(setPrices)
  return detail
}

register('qvOrderingCommonServiceFoodSuperComboPriceAnalyse', { default: analyse })
register('qvOrderingCommonServiceFoodSuperComboPriceUtils', {
  formatPrice,
  getPrice,
  getAdjustPrice,
  getOriginPrice,
  flattenPrimePrice,
  synthesizeDiffPriceInfo,
})
