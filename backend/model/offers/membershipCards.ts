import { day } from '@/common/base-core/utilities/durations'
import type { Cart } from '../carts'
import { PRIME_CARD } from '../makeup'
import type { Member } from '../members'

/** The paid cards, which can be bought with an order and count for that order already. Amounts are fen. */

export interface MembershipCard {
  id: string
  typeId: number
  name: string
  price: number
  formerPrice: number
  days: number
  /** Where a member's record says until when it runs. */
  until: 'cardUntil' | 'deliveryCardUntil'
  /** The words in square brackets stand out. */
  slogan: string
}

export const priceCard: MembershipCard = {
  ...PRIME_CARD,
  typeId: 7,
  price: 1800,
  formerPrice: 3800,
  days: 30,
  until: 'cardUntil',
  slogan: '指定餐品[7.4折]起',
}

export const deliveryCard: MembershipCard = {
  id: '88002',
  typeId: 6,
  name: 'Velocard',
  price: 1500,
  formerPrice: 2500,
  days: 30,
  until: 'deliveryCardUntil',
  slogan: '每单[免外送费]',
}

export const membershipCards = [priceCard, deliveryCard]

export const daysLeft = (card: MembershipCard, member: Member | undefined, now: number) =>
  Math.max(0, Math.ceil(((member?.[card.until] ?? 0) - now) / day))

/** A card that is held can be renewed in its last week. */
export const isForSale = (card: MembershipCard, member: Member | undefined, now: number) =>
  daysLeft(card, member, now) <= 7

export const enjoys = (card: MembershipCard, cart: Cart, member: Member | undefined, now: number) =>
  cart.cards.includes(card.id) || (!cart.leavesCardsOut && daysLeft(card, member, now) > 0)
