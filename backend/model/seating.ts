import { hour } from '@/common/base-core/utilities/durations'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import { fillCart, levelIn, wishOf } from './carts'
import { type Caller, type Diner, isCaller, isOn, isSeated } from './diners'
import { goneBecause, type LostItem } from './lostItems'
import { pricedFor } from './offers/awaitingOffers'
import { dishesFor, standingOf, withCoupon } from './offers/cartCoupons'
import { findCoupon, holds, replaces } from './offers/coupons'
import { type CouponUse, couponUsesOf } from './offers/givingBack'
import { isForSale, priceCard } from './offers/membershipCards'
import { Refusal } from './Refusal'
import { isSpiceLevel } from './saleRules'
import type { Table } from './table'

/** How people come to a table, sign in, hand their phones on and go, and what becomes of their share in its order. */

/** Whether anybody is left of those who share the order. */
export const isTaken = (table: Table): boolean =>
  table.sharers().some((diner) => isSeated(table.party, diner))

/** The diner behind a call. Who signs in stays the same diner and keeps the dishes. */
export function dinerOf(table: Table, caller: Caller): Diner | undefined {
  signIn(table, caller)
  return table.party.diners.find((diner) => isCaller(diner, caller))
}

/** A guest who signs in, and sat there as that member before, is one diner again. */
export function signIn(table: Table, { thirdId, member }: Caller) {
  const { chain, cart, order, party } = table
  const guest = party.diners.find((diner) => isCaller(diner, { thirdId }))
  if (!guest || !member) return
  const known = party.diners.find((diner) => diner.member === member) ?? guest
  known.member = member
  for (const line of [...cart.lines, ...(order?.bill.lines ?? [])])
    if (line.diner === guest) line.diner = known
  if (known !== guest) {
    known.cards = [...new Set([...known.cards, ...guest.cards])]
    table.awaiting.merge(guest, known)
    known.agrees ||= guest.agrees
    party.phones.set(thirdId, known)
    party.diners.splice(party.diners.indexOf(guest), 1)
  }
  table.nameOrder()
  // What is paid, if only in part, keeps its price.
  if (table.isOver || table.isPaidInPart) return
  if (!isForSale(priceCard, member, chain.now())) known.cards = []
  const { changedAt } = table
  table.keep(pricedFor(chain, known, cart))
  // It may be hours later, and at home.
  table.changedAt = changedAt
}

export function sitDown(table: Table, caller: Caller): Diner {
  const { chain, party } = table
  const diner = dinerOf(table, caller) ?? seatAnew(table, caller)
  if (table.mayHaveLeft(diner)) diner.seatedAt = chain.now()
  const former = party.phones.get(caller.thirdId)
  party.phones.set(caller.thirdId, diner)
  // Those who have only looked at the menu are gone, and so is what they have said of themselves.
  if (!former && table.cart.lines.length === 0 && table.sharers().length === 1) table.props = {}
  if (former === diner || table.isOver || table.isPaidInPart) return diner
  if (former && !isSeated(party, former)) succeed(table, former, diner)
  settleAbsent(table)
  table.keep(pricedFor(chain, diner, table.cart))
  return diner
}

function seatAnew(table: Table, caller: Caller): Diner {
  const id = `${table.id}-${++table.dinersSeated}`
  const diner: Diner = { ...caller, id, cards: [], seatedAt: table.chain.now() }
  table.party.diners.push(diner)
  table.snapshot++
  return diner
}

/** The phone has another customer now, who finds the open dishes, and spends nothing that the former one has brought. */
function succeed(table: Table, former: Diner, next: Diner) {
  // Only who has given up the login, or comes back, knows of these offers.
  table.withdrawOffers(former, '需登录后使用', { told: [next.member ? former : next] })
  const lines = table.cart.lines.map((line) =>
    line.diner === former && table.isOpen(line) ? { ...line, diner: next } : line,
  )
  table.cart = { ...table.cart, lines }
}

/** What the phone's customer has chosen at a table and not ordered. */
export const chosenWith = ({ cart, party }: Table, { thirdId }: Caller) =>
  cart.lines.filter((line) => line.diner === party.phones.get(thirdId) && !line.placedAt)

/** Somebody has gone from one table to the other: whoever follows, or comes back, is a deskmate. */
export const haveMoved = (former: Table, { party }: Table) =>
  party.diners.some(({ cameFrom }) => cameFrom === former.id || cameFrom === former.party.seat)

/** The diner's coupons from the former table are used at this one, too, unless another's had to make way for them. */
function useAgain(table: Table, diner: Diner, uses: CouponUse[]) {
  const { chain } = table
  for (const { coupon, lines } of uses) {
    // What was bought beside the coupon's own dish has come along already.
    const wanted = lines.map((line) => ({ ...wishOf(line), isNew: !line.former && !line.isMain }))
    const customer = { chain, cart: table.cartOf(diner), member: diner.member }
    const standing = standingOf(customer)
    if (standing.used.some((other) => replaces(coupon, other)) || !holds(customer, coupon, standing)) continue
    const { cart, items } = dishesFor(customer, wanted)
    try {
      table.putCoupon(diner, coupon, withCoupon({ ...customer, cart }, coupon, items))
    } catch (error) {
      // Its dish may have run out.
      if (!(error instanceof Refusal)) throw error
    }
  }
}

/** In ms. What was chosen so long ago and never ordered with the app was ordered at the counter, and eaten. */
const timeToMove = hour

/** What a diner has chosen and not ordered is eaten at the table where the diner sits now. */
export function bringAlong(former: Table, table: Table, caller: Caller) {
  const diner = dinerOf(table, caller)
  if (!diner || former.cart.store !== table.cart.store || former.isOld) return
  const isLongAgo = table.chain.now() > former.changedAt + timeToMove
  const isEaten = former.isChoosing && !former.isWaitingArea && isLongAgo
  const sharer = dinerOf(former, caller)
  // Deskmates who have gone first may have left too little for the diner’s offers.
  const isDiners = ({ linkId, invalidCode, vGoldOf }: LostItem) =>
    invalidCode === INVALID_ITEM_CODE.V_GOLD_INVALID
      ? vGoldOf === diner.member
      : (table.chain.product(linkId) ?? findCoupon(diner.member, linkId))
  if (sharer) table.lost.tell(former.lost.take(sharer).filter(isDiners), [diner])
  if (sharer && former.order?.paysLater && !former.mayHaveLeft(sharer))
    table.lost.tell([goneBecause(former.id, `${former.party.seat}桌已下单的餐品`, '仍在该桌结账')], [diner])
  if (former.isPaidInPart) return
  const tellMissed = (reason: string, lines = chosenWith(former, caller)) =>
    table.lost.tell(
      lines.map(({ made: { product } }) => goneBecause(product.linkId, product.name, reason)),
      [diner],
    )
  if (table.isPaidInPart) return tellMissed('本桌正在付款，未能加入')
  // The phone may have another customer by now.
  const owner = sitDown(former, caller)
  const isOwn = ({ coupon, lines }: CouponUse) =>
    diner.member?.coupons.includes(coupon) && lines.every((line) => line.diner === owner && !line.placedAt)
  const uses = couponUsesOf(former).filter(isOwn)
  const offers = former.withdrawOffers(owner, '因持有人离桌已退回')
  for (const offer of offers) table.lost.tell([{ ...offer, desc: '换桌后请重新使用' }], [diner])
  const chosen = chosenWith(former, caller)
  if (chosen.length === 0) return
  // Who has only waited for friends can choose it again.
  if (isEaten) return tellMissed('选好已超过1小时，未随您换桌')
  const level = levelIn(table.cart)?.made.product
  const spare = chosen.filter(({ made }) => level && isSpiceLevel(made.product))
  const others = spare.filter(({ made }) => made.product !== level)
  tellMissed(`本桌已选${level?.name}`, others)
  // A deskmate's coupon stays with the deskmate.
  const wishes = chosen
    .filter((line) => !spare.includes(line))
    .map((line) => ({
      ...wishOf(line.former ?? line),
      quantity: line.quantity,
      notes: line.notes,
    }))
  const { cart, invalidItems } = fillCart(table.chain, table.cartOf(diner), wishes, diner.member)
  table.put(diner, cart)
  table.unplaced(() => useAgain(table, diner, uses))
  table.note({ ...former.props, personNum: undefined, ...table.props })
  table.lost.tell(invalidItems, [diner])
  former.takeOff(owner, chosen, '')
}

/** The phone is at another table now. */
export function leave(table: Table, thirdId: string) {
  table.party.phones.delete(thirdId)
  settleAbsent(table)
}

/**
 * Who has left takes along the offers and what was only chosen, and has no part in the order unless something of theirs
 * was placed.
 */
function settleAbsent(table: Table) {
  const { party } = table
  const { diners } = party
  const hasPlaced = (diner: Diner) => table.order !== undefined && isOn(table.order.bill, diner)
  for (const diner of diners.filter((each) => !isSeated(party, each) && !table.isOver)) {
    const isLast = !table
      .sharers()
      .some((each) => each !== diner && (isSeated(party, each) || hasPlaced(each)))
    // What the last one to leave has only chosen is shown to nobody else, and can be found again.
    if (isLast && !hasPlaced(diner)) continue
    if (!table.isPaidInPart) {
      table.withdrawOffers(diner, '因持有人离桌已退回')
      const open = table.cart.lines.filter((line) => line.diner === diner && !line.placedAt)
      if (open.length > 0 && !isLast) table.takeOff(diner, open, '')
    }
    if (isLast || hasPlaced(diner)) continue
    diners.splice(diners.indexOf(diner), 1)
    table.nameOrder()
    if (!table.isPaidInPart) table.keep(table.cart)
  }
}
