import { fieldsOf } from '@/common/network/unpacked'
import type { WirePrimeCard } from '@/qv/ordering/wire/offers'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import {
  getPrimeCardPromTip,
  getPrimePushCardDisplay,
  getPrimeSaving,
  isSpecialMemberType,
} from '@/qv/ordering-shared/primePushCard'

export type PrimeCard = ReturnType<typeof formatPrimeCard>

function formatPrimeCard(card: WirePrimeCard, isSelected: boolean) {
  const {
    brandId,
    primeCardId,
    primeCardActivityId,
    primeMemberTypeId,
    primeMemberTypeName = '',
    cardPrice,
  } = card
  const values = fieldsOf<Record<string, string>>(card.cardExtandValue)
  const { memberTypeLogoPicUrl = '' } = fieldsOf<Record<string, string>>(card.memberTypeExtandValue)
  const saving = getPrimeSaving(card)
  const cardPromTip = getPrimeCardPromTip(values)
  const display = getPrimePushCardDisplay({
    currentDiscount: card.discountPrice,
    saving,
    cardPrice,
    cardPromTip,
    isRenew: card.isRenew === 1,
    cardName: primeMemberTypeName,
    cardMemberId: primeMemberTypeId,
  })
  const originalPrice = Number(values.OriginalPrice)
  return {
    brandId,
    primeCardId,
    primeCardActivityId,
    primeMemberTypeId,
    primeMemberTypeName,
    onlineSubtitle: card.onlineSubtitle,
    savingDesc: card.savingDesc,
    price: primePrice(cardPrice),
    discountPrice: primePrice(card.discountPrice),
    originPrice: originalPrice > cardPrice ? primePrice(originalPrice) : null,
    validity: card.validity,
    isRenew: card.isRenew,
    discountDesc: card.label,
    periodOfValidity: values.PeriodOfValidity ? `/${values.PeriodOfValidity}` : '',
    leftImageUrl: values.PromotionUrl,
    rightTipText: values.PromotionDesc,
    expandImageUrl: values.OfferUrl,
    liftPic: memberTypeLogoPicUrl,
    isSelected,
    expandable: card.expandable,
    notMeetThreshold: card.notMeetThreshold,
    saving,
    cardPromTip,
    hasCurrentPrimeDiscount: display.hasCurrentDiscount,
    primeCopyType: display.primeCopyType,
    mainCopyTexts: display.mainCopyTexts,
    bubbleCopyTexts: display.bubbleCopyTexts,
  }
}

/** The agreement stays accepted only for a card that is still in the cart. */
export function formatOnSalePrimes(
  cards: WirePrimeCard[],
  held: { primeItems: { primeCardId?: string }[]; checkedServiceCardIds: string[] },
) {
  const isInCart = (card: WirePrimeCard) =>
    held.primeItems.some((line) => line.primeCardId === card.primeCardId)
  const shown = cards.map((card) => formatPrimeCard(card, isInCart(card)))
  return {
    onSalePrimes: isSpecialMemberType(shown[0]?.primeMemberTypeId) ? shown.toReversed() : shown,
    checkedServiceCardIds: shown
      .filter(({ isSelected, primeCardId }) => isSelected && held.checkedServiceCardIds.includes(primeCardId))
      .map(({ primeCardId }) => primeCardId),
  }
}
