/*
 * Offers the card on the confirm page and turns its two ticks into requests. What is ticked or
 * agreed is read from the orders slice and handed to CardOfferView; nothing is kept in the
 * component, so a tap shows once the slice has changed.
 */
import { consentAgreement, validateBuyPrimeCard } from '@table/state/orders/primeCard'
import { showToast } from '@table/utils/dialogs'
import type { TableOrder } from '@table/wire/order'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useOneAtATime } from '@/platform/oneAtATime'
import { trackTap } from '@/tableordering/ExtraWarehouse/TableorderingOrder/tracking'
import { CardOfferView } from './CardOfferView'
import { aboutCard, useCardExposure } from './cardOffer'

/** The card on the confirm page: it is bought together with the order. */
export function ConfirmPrimeCard({ order }: { order: TableOrder }) {
  const { onSalePrime, onlyBuyPrimeState, agreementSelect, selectArgee } = useAppSelector(
    ({ orders }) => orders,
  )
  useCardExposure()
  const toggleCard = useOneAtATime(() =>
    validateBuyPrimeCard({ value: onlyBuyPrimeState ? '0' : '1', consentAgreement: 0 }),
  )
  // Agreeing needs the card to be ticked first, and a tap without it is not reported.
  const selectPrimeAgree = useOneAtATime(async () => {
    if (!onlyBuyPrimeState) return showToast('请勾选尊享卡')
    trackTap('agreement', { ...aboutCard(), switch: agreementSelect ? 'N' : 'Y' }, order.orderId)
    // Taking the agreement back sends value '0', the same request as unticking the card.
    if (agreementSelect) await validateBuyPrimeCard({ value: '0', consentAgreement: 0 })
    else await consentAgreement({ value: '1' })
  })
  if (!onSalePrime) return null
  return (
    <CardOfferView
      order={order}
      card={onSalePrime}
      isTicked={onlyBuyPrimeState}
      isAgreed={agreementSelect}
      isReminded={selectArgee}
      onToggleCard={toggleCard}
      onToggleAgreement={selectPrimeAgree}
    />
  )
}
