/*
 * Runs the card offer on the settlement page, in two ways that GlobalData.showPrePrime chooses
 * between. With it, both ticks go through validateBuyPrimeCard and consentAgreement, and a popup
 * stands before the consent. Without it, the first tick is a local primeState, and the agreement
 * calls purchasePrimeCardByUser. cardTicks merges the order's state and the local one into what
 * CardOfferView shows.
 */
import { GlobalData } from '@table/globalData'
import { discountsActions } from '@table/state/offers/discountsSlice'
import { paysFirst } from '@table/state/orders/paysFirst'
import {
  consentAgreement,
  purchasePrimeCardByUser,
  validateBuyPrimeCard,
} from '@table/state/orders/primeCard'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { showToast } from '@table/utils/dialogs'
import { TABLE_CARD_TYPE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { tracker } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { trackTap } from '@/tableordering/ExtraWarehouse/TableorderingOrder/tracking'
import { CardOfferView } from './CardOfferView'
import { aboutCard, useCardExposure } from './cardOffer'
import { cardTicks } from './cardTicks'
import { PrimeCardConfirmPopup } from './PrimeCardConfirmPopup'

/**
 * The card on the settlement page. In some stores it is ticked first and agreed to afterwards; elsewhere the agreement
 * is what puts it on the order. The ticks show what the order holds, so that a refusal leaves nothing to be corrected.
 */
export function SettlementPrimeCard({ order }: { order: TableOrder }) {
  const { onSalePrime, onlyBuyPrimeState, agreementSelect } = useAppSelector(({ orders }) => orders)
  const primeState = useAppSelector(({ discounts }) => discounts.primeState)
  const { isTicked, isAgreed } = cardTicks({ onlyBuyPrimeState, agreementSelect }, { primeState })
  const [isAsked, setAsked] = useState(false)
  const { showPrePrime } = GlobalData
  useCardExposure()

  // Answers whether the purchase went through. Both reports go out after the reply whatever its
  // code, but not when the request throws.
  async function changeBuyPrimeSwitch(value: 0 | 1) {
    const reply = await purchasePrimeCardByUser(value)
    tracker.adClickedWithObject({
      id: String(TABLE_CARD_TYPE),
      positionId: 'ordering_settlement_prime_0',
      ext: { storeCode: order.store?.storeCode, orderId: order.orderNo },
    })
    Tdsdk.onEvent('settlement_prime_click', '', {
      orderid: order.orderId,
      primetype: TABLE_CARD_TYPE,
      switch: value === 1 ? 'yes' : 'no',
    })
    return reply.code === 0
  }

  // The flag keepsCard tells the two ways of switching off apart. Taking back the agreement calls
  // (false, true): the card leaves the order, yet primeState stays true and the tick remains.
  // Unticking the card calls (false), and both go.
  async function onTogglePrime(on: boolean, keepsCard = false) {
    if (paysFirst(order)) trackTap('prime', { ...aboutCard(), switch: on ? 'Y' : 'N' })
    // A refusal ends here, before the slice is touched, so the ticks stay as they were.
    if (!(await changeBuyPrimeSwitch(on ? 1 : 0))) return
    store.dispatch(discountsActions.updatePrimeArgeeState(on))
    store.dispatch(discountsActions.updatePrimeState(on || keepsCard))
  }

  const toggleCard = useOneAtATime(async () => {
    if (showPrePrime)
      return validateBuyPrimeCard({ value: onlyBuyPrimeState ? '0' : '1', consentAgreement: 0 })
    // A card already on the order has to be taken off by request; one that is merely ticked here
    // is flipped locally below.
    if (onlyBuyPrimeState) return onTogglePrime(false)
    store.dispatch(discountsActions.updatePrimeState(!primeState))
  })
  const selectPrimeAgree = useOneAtATime(async () => {
    trackTap('agreement', { ...aboutCard(), switch: agreementSelect ? 'N' : 'Y' }, order.orderId)
    if (!isTicked) return showToast('请勾选尊享卡')
    // With the card ticked but not on the order, isAgreed is false, so this buys it.
    if (!showPrePrime) return onTogglePrime(!isAgreed, true)
    if (agreementSelect) return validateBuyPrimeCard({ value: '0' })
    // Nothing is sent yet: the consent follows from closeConfirm.
    setAsked(true)
  })
  const closeConfirm = useOneAtATime(async () => {
    // Closed before the request, so the popup does not wait for the reply.
    setAsked(false)
    await consentAgreement({ value: '1' })
  })

  if (!onSalePrime) return null
  return (
    <>
      <CardOfferView
        order={order}
        card={onSalePrime}
        isTicked={isTicked}
        isAgreed={isAgreed}
        onToggleCard={toggleCard}
        onToggleAgreement={selectPrimeAgree}
      />
      {isAsked && (
        <PrimeCardConfirmPopup
          name={onSalePrime.primeMemberTypeName || '尊享卡'}
          onCloseConfirm={closeConfirm}
        />
      )}
    </>
  )
}
