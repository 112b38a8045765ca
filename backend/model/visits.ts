import { randomUUID } from 'node:crypto'
import type { CartReply, InvalidItem } from '@/qv/ordering/wire/cart'
import type { Cart } from './carts'
import type { Member } from './members'

/** One ordering session: a customer's stay in the ordering screens, with the one cart that it has. */
export interface Visit {
  id: string
  /** The last member who was seen in it. */
  member?: Member
  cart?: Cart
  /** What was in each cart that was sent to the app. A cart's place, counted from 1, is its revision. */
  sent: string[]
  /** What the changes of its carts have brought, by their numbers: one that comes again is not made again. */
  changes: Map<string, CartReply>
  /** The revision of the cart that the app shows, when it says so. */
  seen?: number
  /** What could not stay in the carts that the app may not have got. */
  untold: { revision: number; item: InvalidItem }[]
}

export class Visits {
  private readonly open = new Map<unknown, Visit>()

  start(member?: Member): Visit {
    const visit = { id: randomUUID(), member, sent: [], changes: new Map(), untold: [] }
    this.open.set(visit.id, visit)
    return visit
  }

  /** A guest's cart goes on to whoever signs in; one member's never goes to another. */
  resume(id: unknown, member?: Member): Visit | undefined {
    const visit = this.open.get(id)
    if (!visit || !member) return visit
    if (visit.member && visit.member !== member) visit.cart = undefined
    visit.member = member
    return visit
  }

  endAll() {
    this.open.clear()
  }
}
