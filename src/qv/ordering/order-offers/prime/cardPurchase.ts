import { useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import type { Screen } from '@/qv/ordering/core/constants'
import { doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { renewMenu } from '@/qv/ordering/state/cart/laterSteps'
import { queryOnSalePrime } from '@/qv/ordering/state/cart/offerActions'
import type { PrimeCard } from '@/qv/ordering/state/cart/primeCards'
import { cartState, doUpdatePrimeInfo } from '@/qv/ordering/state/cart/slice'
import { isSpecialMemberType } from '@/qv/ordering-shared/primePushCard'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

/** Buying a paid card with the order: it is a line of the cart, and its agreement must be ticked. */

type Card = Pick<PrimeCard, 'primeCardId'>
type Reminders = Record<string, boolean>

const isInCart = ({ primeCardId }: Card) =>
  cartState().primeInfo.primeItems.some((line) => line.primeCardId === primeCardId)

export const togglePrimeCard = oneAtATime(async (card: Card, screen: Screen) => {
  const items = [{ linkId: card.primeCardId, quantity: isInCart(card) ? -1 : 1, card: true }]
  if (!(await store.dispatch(doUpdateCart({ screen, items })))) return
  // The card's prices hold from here on, in the menu too.
  renewMenu()
  await store.dispatch(queryOnSalePrime(false, { hidePrimeToast: true }))
})

export function toggleAgreement(card: Card) {
  if (!isInCart(card)) return toastInMiddle('请先选择会员卡')
  const ticked = cartState().primeInfo.checkedServiceCardIds
  const others = ticked.filter((id) => id !== card.primeCardId)
  const checkedServiceCardIds = others.length < ticked.length ? others : [...ticked, card.primeCardId]
  store.dispatch(doUpdatePrimeInfo({ checkedServiceCardIds }))
}

/** Of two cards on offer, the special one that is chosen alone is brought to the front. */
function isPrimeServiceSelected(cards: PrimeCard[]): Reminders {
  const special = cards.findLast(({ primeMemberTypeId }) => isSpecialMemberType(primeMemberTypeId))
  const home = cards.findLast(({ primeMemberTypeName }) => primeMemberTypeName === 'Velocard')
  return cards.length === 2 && special?.isSelected && !home?.isSelected ? { [special.primeCardId]: true } : {}
}

export function useAgreementReminders() {
  const [isShowPrimeServiceTip, setReminders] = useState(() =>
    isPrimeServiceSelected(cartState().primeInfo.onSalePrimes),
  )

  /** Points at the agreements that are not ticked, and answers whether the order may be paid. */
  function checkAgreements(): boolean {
    const { primeItems, checkedServiceCardIds } = cartState().primeInfo
    const open = primeItems.flatMap(({ primeCardId = '' }) =>
      checkedServiceCardIds.includes(primeCardId) ? [] : [primeCardId],
    )
    setReminders(Object.fromEntries(open.map((id) => [id, true])))
    if (open.length > 0) toastInMiddle('请阅读并勾选会员卡服务协议')
    return open.length === 0
  }

  return { isShowPrimeServiceTip, checkAgreements }
}
