import { minute } from '@/common/base-core/utilities/durations'
import type { Member } from './members'
import type { Bill } from './pricing'

/** The waiting area, where one can choose before a table is free. */
export const waitingArea = /^W\d\d$/

export interface Caller {
  thirdId: string
  member?: Member
}

/** Someone at a table. What a diner brings to the shared order, such as coupons and cards, stays that diner's. */
export interface Diner extends Caller {
  /** By which the others at the table know the diner. */
  id: string
  /** The phone that the diner sat down with. It is all that is known of a guest, so nobody else is told. */
  thirdId: string
  /** When the diner has come, or has said to sit there still. */
  seatedAt: number
  /** The id of the table that the diner has left for this one, or the waiting area, where friends have one each. */
  cameFrom?: string
  /** When the diner has last changed the order. */
  changedAt?: number
  /** The diner has learnt how the order has ended. */
  knowsEnd?: boolean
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
  /** Those who sit there, and those who have left something there that was placed. */
  diners: Diner[]
  /** Who orders with each phone at the table. */
  phones: Map<string, Diner>
  /** Who has put V-gold on the order. */
  vGoldOf?: Member
  /** The order's own customer while only guests sit there. */
  guest: Member
}

export const membersOf = (party: Party | undefined): Member[] =>
  party?.diners.flatMap(({ member }) => member ?? []) ?? []

/** In whose name the order stands. */
export const hostOf = (party: Party): Member => membersOf(party)[0] ?? party.guest

export const isSeated = ({ phones }: Party, diner: Diner): boolean => [...phones.values()].includes(diner)

/** A guest is the phone's; a member is the same one on every phone. */
export const isCaller = (diner: Diner, { thirdId, member }: Caller): boolean =>
  diner.member === member && (member !== undefined || diner.thirdId === thirdId)

/** Whether something on the bill is the diner's: a dish, an offer or a card. */
export const isOn = ({ lines, coupons, reductions, cards }: Bill, diner: Diner): boolean => {
  const { member } = diner
  if (lines.some((line) => line.diner === diner)) return true
  if (!member) return false
  const isBrought = coupons.some((coupon) => member.coupons.includes(coupon))
  return (
    isBrought ||
    [...reductions.map(({ vGoldOf }) => vGoldOf), ...cards.map(({ buyer }) => buyer)].includes(member)
  )
}

/** Those who sit down together do so within this time. */
const timeToGather = 5 * minute

/**
 * Those who surely share what lies on a table. Who came long before all of it, and has nothing there, may have left
 * again: a phone that asks for the order by itself does not tell, so its diner is asked.
 */
export function sharersIn(party: Party, bill: Bill): Diner[] {
  const seats = (those: Diner[]) => those.map(({ seatedAt }) => seatedAt)
  const lastSign = ({ seatedAt, changedAt = 0 }: Diner) => Math.max(seatedAt, changedAt)
  const owners = party.diners.filter((diner) => isOn(bill, diner) || diner.cards.length > 0)
  const seated = party.diners.filter((diner) => isSeated(party, diner))
  const since = owners.length > 0 ? Math.min(...seats(owners)) : Math.max(...seats(seated))
  const isThere = (diner: Diner) => seated.includes(diner) && lastSign(diner) >= since - timeToGather
  return party.diners.filter((diner) => owners.includes(diner) || isThere(diner))
}
