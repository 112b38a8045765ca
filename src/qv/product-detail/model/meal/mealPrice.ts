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

export interface PricedSelection {
  detailInfo: ProductDetail
  /** With the round that shows the fixed dishes. */
  selectedRoundList: Round[]
  isFixedBaseline?: boolean
}

const sumOf = (rounds: Round[], unitPrice: (entry: ProductDetail, round: Round) => number) =>
  rounds.reduce(
    (sum, round) =>
      round.itemList.reduce((sum, entry) => sum + unitPrice(entry, round) * (entry.count ?? 0), sum),
    0,
  )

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
  const originTotal = sumOf(selectedRoundList, (entry) =>
    entry.attrValues?.categoryForPrinting === '2'
      ? 0
      : (entry.showOriginPriceInfo ?? entry.menuPriceInfo).originPrice + condimentPriceOf(entry),
  )
  const differences = sumOf(selectedRoundList, (entry) => entry.diffPriceInfo?.originPrice ?? 0)
  const ownPrices = sumOf(selectedRoundList, (entry, round) =>
    isAttachRound(round) || (!isGiftRound(round) && !isFixedBaseline) ? entry.menuPriceInfo.originPrice : 0,
  )
  if (detailInfo.priceMethod === '00004')
    return {
      saleTotal: Math.floor(((head + ownPrices) * levelDiscount(selection)) / 100) + differences,
      originTotal,
    }
  return { saleTotal: (isFixedBaseline ? head : 0) + ownPrices + differences, originTotal }
}

/** The same for a holder of the card; 0 when the set meal has no price for them. */
export function calculateSuperMealPrimePrice(selection: PricedSelection): number {
  const { detailInfo, selectedRoundList, isFixedBaseline = isFixedPriceBaseline(selection) } = selection
  const head = Math.round(Number(detailInfo.primeLabelPrice ?? 0) * 100)
  if (!head) return 0
  const added = sumOf(selectedRoundList, (entry, round) =>
    isGiftRound(round) ? 0 : Math.round((entry.showPrimePrice ?? 0) * 100),
  )
  return (isFixedBaseline ? head : 0) + added
}
