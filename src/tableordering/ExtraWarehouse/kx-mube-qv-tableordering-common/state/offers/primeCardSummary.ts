import type { CardBenefit, CardOffer } from '@table/wire/order'
import { register } from '@/common/base-core/moduleRegistry'
import { yuan } from '@/common/base-core/number'
import { trueTime } from '@/common/base-core/utilities/clock'
import { day } from '@/common/base-core/utilities/durations'
import { fieldsOf } from '@/common/network/unpacked'

/** What the discount centre says of the membership card that a diner holds. */

interface HeldCard {
  primeInfo?: Partial<CardOffer> | null
  /** The menu has dishes with a price for card holders. */
  isHavePrimeMenu: boolean
}

const NO_OBSTACLE = 999
const UNUSABLE_PART = '433'

const numberOf = (value: unknown) => (Number.isFinite(Number(value)) ? Number(value) : 0)

const usesOf = ({ remainTimesToday, availableCount }: Partial<CardBenefit>) =>
  numberOf(remainTimesToday) || numberOf(availableCount)

function isUsable(offer: CardBenefit): boolean {
  const { subPrimeOffers = [], unavailableCode = NO_OBSTACLE } = offer
  if (usesOf(offer) <= 0) return false
  if (subPrimeOffers.length === 0) return unavailableCode === NO_OBSTACLE
  return subPrimeOffers.some((part) => String(part.unavailableCode) !== UNUSABLE_PART && usesOf(part) > 0)
}

export const getPrimeAvailableCount = ({ primeInfo, isHavePrimeMenu }: HeldCard): number =>
  isHavePrimeMenu ? (primeInfo?.primeOffers ?? []).filter(isUsable).length : 0

/** Whole days; null for a card without an end. */
export function getPrimeValidityDays(primeInfo?: Partial<CardOffer> | null, now = trueTime()): number | null {
  const [start, end] = [numberOf(primeInfo?.validstarttime), numberOf(primeInfo?.validendtime)]
  if (!end || (start && end <= start)) return null
  return Math.max(0, Math.floor((end - now) / day))
}

export function buildPrimeCardSummary({
  primeInfo,
  isHavePrimeMenu,
  cardPrice = primeInfo?.cardPrice,
  now,
}: HeldCard & { cardPrice?: number; now?: number }) {
  const { primemembertypename, primeMemberTypeName, memberTypeExtandValue } = primeInfo ?? {}
  const { memberTypeLogoPicUrl } = fieldsOf(memberTypeExtandValue)
  const availableCount = getPrimeAvailableCount({ primeInfo, isHavePrimeMenu })
  const validityDays = getPrimeValidityDays(primeInfo, now)
  const saving = numberOf(primeInfo?.saving)
  return {
    cardName: primemembertypename || primeMemberTypeName || '尊享卡',
    cardLogoUrl: memberTypeLogoPicUrl || '',
    availableCount,
    hasAvailableBenefits: availableCount > 0,
    savingAmountText: yuan(saving),
    shouldShowSaving: saving > numberOf(cardPrice),
    validityDays,
    hasValidity: validityDays !== null,
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsPrimecardsummary', {
  getPrimeAvailableCount,
  getPrimeValidityDays,
  buildPrimeCardSummary,
})
