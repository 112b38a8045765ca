/*
 * Chooses the words that promote a paid card and registers the helpers under one name. A card
 * falls through three arguments in order: a discount on this order, past savings greater than the
 * card's price, and last its slogan. Each copy text has a highlighted middle between two plain
 * ends.
 */
import { register } from '@/common/base-core/moduleRegistry'
import { primePrice } from './priceCalculation'

/** The paid cards that are also offered when they take nothing off this order. */
export const isSpecialMemberType = (id: number | string | undefined) => [7, 40].includes(Number(id))

interface PrimeCopy {
  left: string
  highlight: string
  right: string
}

/**
 * The copy texts are absent for `currentDiscount`, so whoever shows that type needs words of its
 * own.
 */
interface PrimePushCardDisplay {
  hasCurrentDiscount: boolean
  primeCopyType: 'currentDiscount' | 'historySaving' | 'cardPromTip'
  mainCopyTexts?: PrimeCopy
  bubbleCopyTexts?: PrimeCopy
}

interface PushedCard {
  currentDiscount?: number
  saving?: number
  cardPrice?: number
  cardMemberId?: number | string
  isRenew?: boolean
  cardName?: string
  cardPromTip?: string
}

/**
 * Missing, unreadable or infinite values count as 0, so the comparisons below never meet NaN;
 * numeric text such as "12" is accepted.
 */
function normalizePrimeAmount(value: unknown): number {
  return Number.isFinite(Number(value)) ? Number(value) : 0
}

export const getPrimeSaving = (card: { saving?: unknown }) => normalizePrimeAmount(card.saving)

export const getPrimeCardPromTip = (values: { cardPromTip?: string; CardPromTip?: string }) =>
  values.cardPromTip || values.CardPromTip || ''

/** The first words in square brackets stand out. */
function parsePrimeCardPromTip(tip?: string | null): PrimeCopy {
  const text = tip ?? ''
  // Only the first pair with something inside counts: "a [b] c" gives "a ", "b" and " c", while
  // "[]" does not match and stays in the text.
  const found = /\[([^\]]+)\]/.exec(text)
  if (!found) return { left: text, highlight: '', right: '' }
  return {
    left: text.slice(0, found.index),
    highlight: found[1],
    right: text.slice(found.index + found[0].length),
  }
}

/** The best argument for a paid card: what it takes off now, what it has saved so far, or its own slogan. */
export function getPrimePushCardDisplay(card: PushedCard): PrimePushCardDisplay {
  // A card that is not special ends here even with a discount of 0; only special ones go on to the
  // other arguments.
  if (!isSpecialMemberType(card.cardMemberId) || normalizePrimeAmount(card.currentDiscount) > 0)
    return { hasCurrentDiscount: true, primeCopyType: 'currentDiscount' }

  const saving = getPrimeSaving(card)
  // A saving equal to the price is not enough. A missing price counts as 0, so then any positive
  // saving will do.
  if (saving > normalizePrimeAmount(card.cardPrice)) {
    // `primePrice` takes fen, so a saving of 1250 is shown as "12.5".
    const copy = (left: string) => ({ left, highlight: primePrice(saving), right: '元' })
    return {
      hasCurrentDiscount: false,
      primeCopyType: 'historySaving',
      mainCopyTexts: copy(card.isRenew ? '累计已省' : '购卡累计已省'),
      bubbleCopyTexts: copy(card.isRenew ? '累计已省' : `购买${card.cardName ?? ''}，已累计节省`),
    }
  }

  const slogan = parsePrimeCardPromTip(card.cardPromTip)
  return {
    hasCurrentDiscount: false,
    primeCopyType: 'cardPromTip',
    mainCopyTexts: slogan,
    bubbleCopyTexts: slogan,
  }
}

register('qvOrderingCommonUtilsPrimePushCard', {
  normalizePrimeAmount,
  getPrimeSaving,
  getPrimeCardPromTip,
  parsePrimeCardPromTip,
  getPrimePushCardDisplay,
})
