import { GlobalData } from '@table/globalData'
import type { DiscountsState } from '@table/state/offers/discountsSlice'
import type { OrdersState } from '@table/state/orders/slice'

type OfOrder = Pick<OrdersState, 'onlyBuyPrimeState' | 'agreementSelect'>

/**
 * Whether the diner wants the card, and has agreed to its terms. It may have come onto the order with the cart, where the
 * agreement is a tick of its own. In most stores a tick on the bill stays on this phone until the agreement follows.
 */
export const cardTicks = (
  { onlyBuyPrimeState, agreementSelect }: OfOrder,
  { primeState }: Pick<DiscountsState, 'primeState'>,
) => ({
  isTicked: onlyBuyPrimeState || (!GlobalData.showPrePrime && primeState),
  isAgreed: onlyBuyPrimeState && agreementSelect,
})
