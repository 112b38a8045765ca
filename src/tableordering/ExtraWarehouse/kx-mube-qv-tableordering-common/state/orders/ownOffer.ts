import { GlobalData } from '@table/globalData'
import { diner } from '@table/state/global/slice'
import { tableOrder } from '@table/state/orders/slice'
import { TABLE_CARD_TYPE } from '@table/wire/codes'
import type { CardOffer, TableOrder, UsedPromotion } from '@table/wire/order'

export const tableCardOf = (cards: CardOffer[] = []): CardOffer | null =>
  cards.find(({ primeMemberTypeId }) => primeMemberTypeId === TABLE_CARD_TYPE) ?? null

export const isMatesCoupon = ({ couponCode, useCouponInfo }: Partial<UsedPromotion>) =>
  Boolean(couponCode) && useCouponInfo?.userCode !== tableOrder()?.currentUser?.userCode

/** What an offer on the order is called: a deskmate's says so. */
export const offerName = (used: Partial<UsedPromotion>) =>
  `${isMatesCoupon(used) ? '同桌的' : ''}${used.promotionName || '优惠'}`

interface OwnedCard {
  userCode?: string
  userId?: string
}

/**
 * The diner's among the cards of an order. In some stores guests choose the card first and sign in afterwards; they are
 * known by their seat in the order.
 */
export function ownCards<Card extends OwnedCard>(cards: Card[], order: Partial<TableOrder>): Card[] {
  const { token, userCode } = diner()
  const seat = order.currentUser?.userId
  if (GlobalData.showPrePrime && !token) return seat ? cards.filter(({ userId }) => userId === seat) : []
  return userCode ? cards.filter((card) => card.userCode === userCode) : []
}

export function findOwnOnSalePrime(order: Partial<TableOrder>): CardOffer | null {
  const own = ownCards(order.onSalePrimes ?? [], order)
  return diner().token ? tableCardOf(own) : (own[0] ?? null)
}
