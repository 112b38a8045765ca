import { minute } from '@/common/base-core/utilities/durations'
import { type Caller, type Diner, isCaller, isOn, isSeated } from './diners'
import { pricedFor } from './offers/awaitingOffers'
import { isForSale, priceCard } from './offers/membershipCards'
import { sharersOf } from './orders'
import type { Table } from './table'

/** How people come to a table, sign in, hand their phones on and go, and what becomes of their share in its order. */

/** Who has been silent for so long has gone: whoever comes then does not join them any more. */
const timeToReturn = 60 * minute

/** Those who sit there, or will be back soon. */
function presentAt({ chain, order, party }: Table): Diner[] {
  const isSilent = ({ heardAt }: Diner) => chain.now() > heardAt + timeToReturn
  return [...party.phones.values()].filter(
    (diner) => !isSilent(diner) || (order && sharersOf(order).includes(diner)),
  )
}

export const isTaken = (table: Table): boolean => presentAt(table).length > 0

/** Whoever was not heard of for long, and by now shares the table only with people who have come since. */
function dismissAbsent(table: Table) {
  const present = presentAt(table)
  const { phones } = table.party
  for (const [phone, { heardAt }] of phones) {
    const isAlone = present.every(({ seatedAt }) => seatedAt > heardAt)
    if (present.length > 0 && isAlone) phones.delete(phone)
  }
  settleAbsent(table)
}

/** The diner behind a call. Who signs in stays the same diner and keeps the dishes. */
export function dinerOf(table: Table, caller: Caller): Diner | undefined {
  signIn(table, caller)
  dismissAbsent(table)
  const known = table.party.diners.find((diner) => isCaller(diner, caller))
  if (known) known.heardAt = table.chain.now()
  return known
}

/** A guest who signs in, and sat there as that member before, is one diner again. */
export function signIn(table: Table, { thirdId, member }: Caller) {
  const { chain, cart, order, party } = table
  const guest = party.diners.find((diner) => isCaller(diner, { thirdId }))
  if (!guest || !member) return
  const known = party.diners.find((diner) => diner.member === member) ?? guest
  known.member = member
  // Also what the member has left on the table before.
  for (const line of [...cart.lines, ...(order?.bill.lines ?? [])])
    if (line.diner === guest || line.diner?.member === member) line.diner = known
  if (known !== guest) {
    known.cards = [...new Set([...known.cards, ...guest.cards])]
    table.awaiting.merge(guest, known)
    known.agrees ||= guest.agrees
    party.phones.set(thirdId, known)
    party.diners.splice(party.diners.indexOf(guest), 1)
  }
  table.nameOrder()
  // What is paid, if only in part, keeps its price.
  if (table.isOver || order?.payments.length) return
  if (!isForSale(priceCard, member, chain.now())) known.cards = []
  table.keep(pricedFor(chain, known, cart))
}

export function sitDown(table: Table, caller: Caller): Diner {
  const { chain, party } = table
  const diner = dinerOf(table, caller) ?? seatAnew(table, caller)
  const former = party.phones.get(caller.thirdId)
  party.phones.set(caller.thirdId, diner)
  if (former === diner || table.isOver || table.order?.payments.length) return diner
  if (former && !isSeated(party, former)) succeed(table, former, diner)
  settleAbsent(table)
  table.keep(pricedFor(chain, diner, table.cart))
  return diner
}

function seatAnew(table: Table, caller: Caller): Diner {
  const { chain, cart, party } = table
  // Who comes back finds the dishes that were left on the table.
  const left = cart.lines.find((line) => line.diner && isCaller(line.diner, caller))?.diner
  const now = { seatedAt: chain.now(), heardAt: chain.now() }
  const diner = Object.assign(
    left ?? { ...caller, id: `${table.id}-${++table.dinersSeated}`, cards: [] },
    now,
  )
  party.diners.push(diner)
  table.snapshot++
  return diner
}

/** The phone has another customer now, who finds the open dishes, and spends nothing that the former one has brought. */
function succeed(table: Table, former: Diner, next: Diner) {
  // Only who has given up the login knows of these offers.
  table.withdrawOffers(former, '需登录后使用', { told: next.member ? [] : [next] })
  const lines = table.cart.lines.map((line) =>
    line.diner === former && table.isOpen(line) ? { ...line, diner: next } : line,
  )
  table.cart = { ...table.cart, lines }
}

/** The phone is at another table now. */
export function leave(table: Table, thirdId: string) {
  if (table.isOver) return
  table.party.phones.delete(thirdId)
  settleAbsent(table)
}

/** Who has left takes the offers along, and has no part in the order unless something of theirs was placed. */
function settleAbsent(table: Table) {
  const { party } = table
  const { diners } = party
  const hasPlaced = (diner: Diner) => table.order !== undefined && isOn(table.order.bill, diner)
  for (const diner of diners.filter((each) => !isSeated(party, each) && !table.isOver)) {
    const isLast = !diners.some((each) => each !== diner && (isSeated(party, each) || hasPlaced(each)))
    // What the last one to leave has only chosen is shown to nobody else, and can be found again.
    if (isLast && !hasPlaced(diner)) continue
    if (!table.order?.payments.length) table.withdrawOffers(diner, '因持有人离桌已退回')
    if (isLast || hasPlaced(diner)) continue
    diners.splice(diners.indexOf(diner), 1)
    table.lastChanges.delete(diner)
    table.nameOrder()
    if (!table.order?.payments.length) table.keep(table.cart)
  }
}
