import { diner } from '@table/state/global/slice'
import { ownCards } from '@table/state/orders/ownOffer'
import { tableOrder } from '@table/state/orders/slice'

/** The names of what the diner has brought to the table's order, and takes along to another table. */
export function ownOffers(): string[] {
  const order = tableOrder()
  const { userCode } = diner()
  if (!order || !userCode) return []
  const { usedPromotions = [], ruleVo, buyPrimeCards = [] } = order
  const coupons = usedPromotions.filter(
    ({ couponCode, useCouponInfo }) => couponCode && useCouponInfo?.userCode === userCode,
  )
  const isOwnVGold = ruleVo?.code && ruleVo.userCode === userCode
  return [
    ...coupons.map(({ promotionName = '' }) => promotionName),
    ...ownCards(buyPrimeCards, order).map(({ cardName = '' }) => cardName),
    ...(isOwnVGold ? ['V金'] : []),
  ]
}
