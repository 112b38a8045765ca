import { sumOf, toFen } from '@/common/base-core/number'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { displayModeOf } from '@/qv/product-detail/model/displayMode'
import { condimentPriceOf } from '@/qv/product-detail/model/portion'
import { getSelectCount, type ProductDetail, type Round } from '@/qv/product-detail/model/records'
import { isAttachRound, isGiftRound } from '@/qv/product-detail/model/roundKinds'
import type { Promotion } from '@/qv/product-detail/wire'

/** The price starts from that of the set meal, and its dishes add only their differences. */
export function isFixedPriceBaseline({
  detailInfo,
  superPromotion,
}: {
  detailInfo: ProductDetail
  superPromotion?: Promotion | null
}): boolean {
  return (
    Boolean(detailInfo.couponHeadPriceBaseline) || displayModeOf(detailInfo, superPromotion) === 'CORE_FIXED'
  )
}

/** "1" is a special price, "2" the sum of the dishes' own prices. */
export function specialOf({ activityType, specialType, promotionValue, specialResInfo }: ProductDetail) {
  const value = promotionValue ?? specialResInfo?.promotionValue
  const isSpecial = activityType === '8' && typeof value === 'number'
  return isSpecial ? { type: String(specialType ?? specialResInfo?.specialType), value } : undefined
}

interface PricedSelection {
  detailInfo: ProductDetail
  /** With the round that shows the fixed dishes. */
  selectedRoundList: Round[]
  isFixedBaseline?: boolean
}

const priceOfRounds = (rounds: Round[], unitPrice: (entry: ProductDetail, round: Round) => number) =>
  sumOf(rounds, (round) => sumOf(round.itemList, (entry) => unitPrice(entry, round) * (entry.count ?? 0)))

/** The percentage that is paid: that of the level reached, and below the lowest level a preview of that one. */
function levelDiscount({ detailInfo, selectedRoundList }: PricedSelection): number {
  const levels = (detailInfo.priceLevel ?? []).toSorted((one, other) => one.count - other.count)
  const count = getSelectCount(selectedRoundList.flatMap(({ itemList }) => itemList))
  return (levels.findLast((level) => level.count <= count) ?? levels[0])?.discount ?? 100
}

/**
 * A set meal's price in fen as far as the phone can know it, and what its dishes cost one by one. It is the cart's
 * price for every set meal but those that the server prices live.
 */
export function calculateSuperMealLocalPrice(selection: PricedSelection): {
  saleTotal: number
  originTotal: number
} {
  const { detailInfo, selectedRoundList, isFixedBaseline = isFixedPriceBaseline(selection) } = selection
  const head = detailInfo.showPriceInfo.originPrice
  const isPricedByCount = detailInfo.priceMethod === PRICE_METHOD.BY_COUNT
  const differenceOf = (entry: ProductDetail) => entry.diffPriceInfo?.originPrice ?? 0
  const originTotal = priceOfRounds(selectedRoundList, (entry) => {
    if (entry.attrValues?.categoryForPrinting === '2') return 0
    const own = (entry.showOriginPriceInfo ?? entry.menuPriceInfo).originPrice
    // No discount is given on the differences, so that both sides of the saving have them.
    return own + (isPricedByCount ? differenceOf(entry) : condimentPriceOf(entry))
  })
  if (specialOf(detailInfo)?.type === '2') {
    const saleTotal = priceOfRounds(
      selectedRoundList,
      (entry) => entry.menuPriceInfo.originPrice + condimentPriceOf(entry),
    )
    return { saleTotal, originTotal }
  }
  const differences = priceOfRounds(selectedRoundList, differenceOf)
  const ownPrices = priceOfRounds(selectedRoundList, (entry, round) =>
    isAttachRound(round) || (!isGiftRound(round) && !isFixedBaseline) ? entry.menuPriceInfo.originPrice : 0,
  )
  if (isPricedByCount)
    return {
      saleTotal: Math.floor(((head + ownPrices) * levelDiscount(selection)) / 100) + differences,
      originTotal,
    }
  return { saleTotal: (isFixedBaseline ? head : 0) + ownPrices + differences, originTotal }
}

/** What the set meal costs a holder of the membership card, in fen; 0 when it has no price for them. */
export function calculateSuperMealPrimePrice(selection: PricedSelection): number {
  const { detailInfo, selectedRoundList, isFixedBaseline = isFixedPriceBaseline(selection) } = selection
  const head = toFen(detailInfo.primeLabelPrice ?? 0)
  if (!head) return 0
  const added = priceOfRounds(selectedRoundList, (entry, round) =>
    isGiftRound(round) ? 0 : toFen(entry.showPrimePrice ?? 0),
  )
  return (isFixedBaseline ? head : 0) + added
}
