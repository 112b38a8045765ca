import type { Member } from './members'

/** Someone at a table. What a diner brings to the shared order, such as coupons and cards, stays that diner's. */
export interface Diner {
  /** By which the others at the table know the diner. */
  id: string
  /** The phone. It is all that is known of a guest, so nobody else is told. */
  thirdId: string
  member?: Member
  /** The ids of the paid cards that the diner buys with the order. */
  cards: string[]
  /** The service agreement of those cards is ticked. */
  agrees?: boolean
  /** The diner does without the cards that are held already. */
  leavesCardsOut?: boolean
}

/** Those who share an order, and how it is served. */
export interface Party {
  seat: string
  /** Served first and paid afterwards. */
  paysLater: boolean
  diners: Diner[]
  /** Who has put V-gold on the order. */
  vGoldOf?: Member
  /** The order's own customer while only guests sit there. */
  guest: Member
}

export const membersOf = (party: Party | undefined): Member[] =>
  party?.diners.flatMap(({ member }) => member ?? []) ?? []

/** In whose name the order stands. */
export const hostOf = (party: Party): Member => membersOf(party)[0] ?? party.guest
