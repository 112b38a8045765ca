import { hour, minute } from '@/common/base-core/utilities/durations'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { emptyCart } from './carts'
import type { Chain } from './chain'
import { type Caller, type Diner, isCaller, type Party, waitingArea } from './diners'
import { guestMember } from './members'
import { endOf, type Order, sharersOf } from './orders'
import { dinerOf, isTaken, signIn } from './seating'
import { findStore } from './storeRules'
import type { Store } from './stores'
import { Table } from './table'

/** The restaurants' tables, each with the order that is open there. */

/** From this table on the food comes first and the bill afterwards. */
const firstToPayLater = 'A13'

/** Whoever scans the table's code so long after the end of an order wants another one. */
const timeToLearn = 30 * minute

/** Nobody sits there any more who has changed nothing for so long: the order was paid at the counter. */
const longestMeal = 8 * hour

export class Tables {
  private readonly byId = new Map<unknown, Table>()
  private readonly diningRooms = new Map<Store, Store>()
  /** Tells the phones at a table; the backend connects it with its broker. */
  announce: (topic: string, message: unknown) => void = () => {}
  /** A diner has taken an order back that was to be paid: the others hear of it. */
  onReopened: (table: Table, diner: Diner) => void = () => {}

  constructor(private readonly chain: Chain) {}

  /** A store as its tables see it. Whatever happens to the store happens to them. */
  private dining(store: Store): Store {
    const known: Store = this.diningRooms.get(store) ?? Object.assign(Object.create(store), { atTable: true })
    this.diningRooms.set(store, known)
    return known
  }

  /** The store with this code, as its tables see it. */
  storeAt(code: unknown): Store | undefined {
    const store = findStore(this.chain, String(code ?? '').toUpperCase())
    return store && this.dining(store)
  }

  has = (store: Store, seat: string) => store.tables.includes(seat) || waitingArea.test(seat)

  /** The orders of a table, the newest last. */
  private ordersAt = (store: Store, seat: string): Table[] =>
    [...this.byId.values()].filter(({ cart, party }) => cart.store.code === store.code && party.seat === seat)

  /** The caller's part in the order, or that of the phone's last customer. */
  dinerAt = (table: Table, caller: Caller): Diner | undefined =>
    dinerOf(table, caller) ?? table.party.phones.get(caller.thirdId)

  /**
   * The order that a table's code leads to: the caller's own with dishes, else the newest that others share since the
   * last one has ended. One that all have left can only be found by themselves, an old one only while others share no
   * newer one, and who waits does so among strangers.
   */
  at(store: Store, seat: string, caller?: Caller): Table | undefined {
    const since = this.chain.now() - longestMeal
    const orders = this.ordersAt(store, seat).filter(({ changedAt }) => changedAt > since)
    const own = orders.filter(
      (table) => !table.isOver && table.cart.lines.length > 0 && caller && this.dinerAt(table, caller),
    )
    if (waitingArea.test(seat)) return own.at(-1)
    const open = orders.slice(orders.findLastIndex(({ isOver }) => isOver) + 1).filter(isTaken)
    // Whoever has taken a deskmate's dishes for a stranger's is alone in an empty one, and can look again.
    const isShared = ({ cart, party }: Table) =>
      cart.lines.length > 0 || [...party.phones.keys()].some((thirdId) => thirdId !== caller?.thirdId)
    return own.findLast(({ isOld }) => !isOld) ?? open.findLast(isShared) ?? own.at(-1) ?? open.at(-1)
  }

  /** The order of a table that has ended lately, for somebody who has shared it and has not heard of its end. */
  endedFor(store: Store, seat: string, caller: Caller): Table | undefined {
    return this.ordersAt(store, seat).findLast((table) => {
      const { order, clearedAt, isOver, isOld } = table
      if (!order || clearedAt !== undefined || !isOver) return false
      // A served order that runs out of time the next day was paid at the counter.
      if (isOld && order.paidAt === undefined) return false
      const diner = sharersOf(order).find((each) => isCaller(each, caller))
      return diner && !diner.knowsEnd && this.chain.now() < endOf(order) + timeToLearn
    })
  }

  /** What the caller's party has said of itself with its last order at a table, if it may sit there still. */
  answersOf(store: Store, seat: string, caller: Caller) {
    const last = this.ordersAt(store, seat).findLast(({ order }) => order?.paidAt !== undefined)
    return last && !last.isOld && this.dinerAt(last, caller) ? last.props : {}
  }

  /**
   * What the caller has paid in the waiting area is brought to the table, also when a wrong one was scanned first.
   * Answers the newest of it until the caller has seen where it goes.
   */
  seatPreOrders(store: Store, seat: string, caller: Caller): Table | undefined {
    if (waitingArea.test(seat)) return
    const { orders } = this.chain
    const callerIn = (order: Order) => sharersOf(order).find((diner) => isCaller(diner, caller))
    const preOrders = orders.all().filter((order) => {
      const isComing = order.seatedAt !== undefined && ['paid', 'cooking'].includes(orders.stage(order))
      return isComing && order.store === store && callerIn(order)
    })
    const newest = preOrders.at(-1)
    const diner = newest && callerIn(newest)
    if (!diner) return
    if (newest.table !== seat) diner.knowsEnd = false
    for (const order of preOrders) {
      order.table = seat
      order.seatedAt = Math.min(order.seatedAt ?? 0, this.chain.now())
    }
    return diner.knowsEnd ? undefined : this.find(newest.id)
  }

  /** Who sees an order that is over need not be told of its end. */
  noteSeen(id: string, caller: Caller) {
    const table = this.find(id)
    const diner = table?.isOver && table.party.diners.find((each) => isCaller(each, caller))
    if (diner) diner.knowsEnd = true
  }

  /**
   * One of those who share an order gives it up before it is paid. Dishes of others are theirs: they go on choosing, with
   * what the one has brought given back. Answers whether there are any.
   */
  leaveToMates(order: Order, caller: Caller): boolean {
    const table = this.find(order.id)
    const diner = table && dinerOf(table, caller)
    const isShared = order.payments.length === 0 && order.bill.lines.some((line) => line.diner !== diner)
    if (!diner || !isShared) return false
    table.reopen(diner)
    table.withdrawOffers(diner, '因持有人取消使用已退回')
    this.onReopened(table, diner)
    return true
  }

  /** The tables that the phone was at before. */
  leftFor(table: Table, { thirdId }: Caller): Table[] {
    return [...this.byId.values()].filter(
      (other) => other !== table && !other.isOver && other.party.phones.has(thirdId),
    )
  }

  /** Who signs in keeps what a guest has ordered with the phone. Where it is still in use, it joins the table anew. */
  signIn(caller: Caller) {
    for (const table of this.byId.values()) {
      if (!(table.isChoosing && table.party.phones.has(caller.thirdId))) signIn(table, caller)
    }
  }

  find = (id: unknown): Table | undefined => this.byId.get(id)

  open(store: Store, seat: string): Table {
    const party: Party = {
      seat,
      paysLater: seat >= firstToPayLater && !waitingArea.test(seat),
      diners: [],
      phones: new Map(),
      guest: guestMember(),
    }
    const destination = { store, saleMode: SALE_MODE.TAKEOUT, bookingDate: 0, packType: '2', party }
    const table = new Table(this.chain, emptyCart(this.chain, destination), party)
    this.byId.set(table.id, table)
    return table
  }

  /** The restaurant clears the table: what was not paid is settled by hand. */
  clear(table: Table) {
    const now = this.chain.now()
    table.clearedAt = now
    table.snapshot++
    // Whoever is at the cashier still would pay a second time.
    if (table.order) table.order.expiresAt = Math.min(table.order.expiresAt, now)
  }
}
