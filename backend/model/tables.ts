import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { emptyCart } from './carts'
import type { Chain } from './chain'
import type { Caller, Party } from './diners'
import { guestMember } from './members'
import { dinerOf, isTaken, signIn } from './seating'
import { findStore } from './storeRules'
import type { Store } from './stores'
import { Table, waitingArea } from './table'

/** The restaurants' tables, each with the order that is open there. */

/** From this table on the food comes first and the bill afterwards. */
const firstToPayLater = 'A13'

export class Tables {
  private readonly byId = new Map<unknown, Table>()
  private readonly byPlace = new Map<string, Table>()
  private readonly diningRooms = new Map<Store, Store>()
  /** Tells the phones at a table; the backend connects it with its broker. */
  announce: (topic: string, message: unknown) => void = () => {}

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

  /** The order that is open at a table now. One that all have left can only be found by themselves. */
  at(store: Store, seat: string, caller?: Caller): Table | undefined {
    const table = this.byPlace.get(`${store.code} ${seat}`)
    if (!table || table.isOver) return
    return isTaken(table) || (caller && dinerOf(table, caller)) ? table : undefined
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
      const isChoosing = table.party.phones.has(caller.thirdId) && !table.awaitsPayment && !table.isOver
      if (!isChoosing) signIn(table, caller)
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
    this.byPlace.set(`${store.code} ${seat}`, table)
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
