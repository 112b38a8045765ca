import { sumOf } from '@/common/base-core/number'
import { day, minute } from '@/common/base-core/utilities/durations'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import type { Cart } from './carts'
import type { Chain } from './chain'
import type { Company } from './companies'
import { type Diner, type Party, sharersIn, waitingArea } from './diners'
import type { Member } from './members'
import { grantEarnings } from './offers/earnings'
import type { Lottery } from './offers/orderGifts'
import type { Bill } from './pricing'
import { deliveryMinutes, payableUntil } from './storeRules'
import type { Store } from './stores'

/** How long an order waits for its payment, and how long after that more can be ordered with it. */
export const timeToPay = 15 * minute
export const timeToAppend = 3 * minute

/** The kitchen is quick here, so that whoever tries the app sees an order arrive. Counted from its start. */
export const pace = { cooking: 1 * minute, ready: 4 * minute, delivering: 5 * minute, done: 9 * minute }

/** What nobody has fetched by so long after its time is not there any more. */
const timeToFetch = 60 * minute

export type Stage = 'unpaid' | 'expired' | 'cancelled' | 'paid' | 'cooking' | 'ready' | 'delivering' | 'done'

interface Payment {
  /** The cashier's name for the channel, and the customer's. */
  payType: string
  name: string
  amount: number
  /** Who has paid, when that is not the order's own member. */
  payer?: Member
  at: number
}

export interface Refund {
  amount: number
  reason: string
  at: number
  /** How many pieces of which line of the bill. */
  pieces: Record<string, number>
  /** Nothing of the order is left after it. */
  isLast: boolean
  /** The channels that the money went back to, as the customer knows them. */
  channels?: string[]
  returnsCoupons?: boolean
}

interface Complaint {
  content: string
  /** Something was missing and should be brought. */
  replenish: boolean
  at: number
}

export interface Order {
  id: string
  transactionNum: string
  kind: 'delivery' | 'takeout' | 'table'
  member: Member
  store: Store
  address?: Partial<DeliveryAddress>
  /** Who it was ordered for, when that is not the member alone. */
  company?: Company
  /** Where it is brought. Who has ordered in the waiting area has none yet. */
  table?: string
  /** When that customer has come to a table: nothing is made before. */
  seatedAt?: number
  bookingDate: number
  packType: string
  bill: Bill
  remark: string
  phone: string
  tableware: boolean
  /** At a table: those who share it. They may open the order and pay it. */
  party?: Party
  /** What the counter calls out. */
  pickupCode: string
  /** The order that this one is brought with. */
  appendTo?: Order
  /** When more was added to it: the two are then promised and brought together. */
  joinedAt?: number
  placedAt: number
  expiresAt: number
  /** The customer knows of it: it was listed, opened or taken to the cashier. */
  isKnown?: boolean
  /** Added at the cashier; the bill's total includes it. */
  donation?: number
  /** It came through a benefits platform, which knows its customer by this. */
  benefitsId?: string
  payments: Payment[]
  paidAt?: number
  /** The level to which it has raised whoever has earned it. */
  risesTo?: number
  refunds: Refund[]
  /** What was asked for and not given: these have moved no money. */
  refusedRefunds?: Refund[]
  cancelled?: { at: number; reason: string }
  /** When the customer said that the food is in hand. */
  receivedAt?: number
  /** When the customer said to be at the store. */
  arrivedAt?: number
  /** What the customer put right after ordering, which can be done once. */
  changes?: { linkman: string; tablewareNote: string }
  /** At the table: served first and paid afterwards. */
  paysLater?: boolean
  appeal?: { reason: string; at: number }
  complaints?: Complaint[]
  /** The numbers of the customer's changes: one that comes again is not made again. */
  changesMade?: string[]
  lottery?: Lottery
  /** Bought through the retail range, alone or with a group. */
  retail?: 'single' | 'groupBuy'
  /** "byHand": only the customer service can write it. */
  invoice?: 'byHand' | 'underWay' | 'issued' | 'reversed'
  /** The code stands in the questionnaire's address. */
  review?: { code: string; stars?: number }
}

interface Particulars {
  remark?: string
  phone?: string
  placedAt?: number
}

/** Minutes from an order to its food, as the customer is promised. */
export function promisedMinutes({ store, address }: Pick<Order, 'store' | 'address'>): number {
  if (!address) return 15
  return deliveryMinutes(store, { latitude: Number(address.latitude), longitude: Number(address.longitude) })
}

export const promiseTimeOf = (order: Order): number =>
  order.bookingDate || (order.joinedAt ?? order.paidAt ?? order.placedAt) + promisedMinutes(order) * minute

/** By how many minutes a delivery may be early or late. */
export const deliveryReach = 10

/** Between which times a delivery is promised, the same as before the order. */
export function promiseWindowOf(order: Order) {
  const [time, reach] = [promiseTimeOf(order), deliveryReach * minute]
  return { promiseTimeFrom: time - reach, promiseTimeTo: time + reach }
}

/** Whom the order of a table concerns. */
export const sharersOf = ({ party, bill }: Order): Diner[] => (party ? sharersIn(party, bill) : [])

/** When an order that is over was paid or cancelled, or ran out of time. */
export const endOf = ({ cancelled, paidAt, expiresAt }: Order): number => cancelled?.at ?? paidAt ?? expiresAt

/** Whether it is the member's, alone or with others at a table, or paid by the member. */
export const concerns = (order: Order, member: Member | undefined): boolean =>
  member !== undefined &&
  (order.member === member ||
    sharersOf(order).some((diner) => diner.member === member) ||
    order.payments.some(({ payer }) => payer === member))

/** Whoever has ordered at a table without signing in is known by the phone. */
export const isGuestOf = (order: Order, thirdId: unknown): boolean =>
  sharersOf(order).some((diner) => !diner.member && diner.thirdId === thirdId)

/** The one list of orders, whichever bundle they were placed in. */
export class Orders {
  private readonly byId = new Map<unknown, Order>()
  private idsGiven = 0
  private ordersPlaced = 0
  /** It was paid or cancelled: the phones at a table hear of it. */
  onEnded: (order: Order) => void = () => {}

  constructor(private readonly chain: Chain) {}

  private now = () => this.chain.now()

  /** A cart has the id of its order from the start, so that it cannot become two. */
  nextId(): string {
    return `${String(this.now()).slice(0, 10)}${String(++this.idsGiven).padStart(6, '0')}`
  }

  place(cart: Cart, bill: Bill, member: Member, particulars: Particulars = {}): Order {
    const { id, store, bookingDate, packType, tableware, appendTo, party, company } = cart
    // Where an addition goes may have been put right since its cart was begun.
    const { address } = appendTo ?? cart
    const { remark = '', phone = address?.phone ?? member.phone, placedAt = this.now() } = particulars
    // An addition is paid before the rider leaves.
    const latest =
      (appendTo && this.timeline(appendTo)?.delivering) ??
      (party ? Number.POSITIVE_INFINITY : payableUntil(store, bookingDate, cart.saleMode, placedAt))
    const order: Order = {
      id,
      transactionNum: `T${id}`,
      kind: party ? 'table' : cart.saleMode === SALE_MODE.DELIVERY ? 'delivery' : 'takeout',
      member,
      store,
      address,
      company,
      bookingDate,
      packType,
      bill,
      remark,
      phone,
      tableware,
      party,
      ...(party && waitingArea.test(party.seat)
        ? { seatedAt: Number.POSITIVE_INFINITY }
        : { table: party?.seat }),
      paysLater: party?.paysLater,
      pickupCode: `A${String((this.ordersPlaced++ % 900) + 100)}`,
      appendTo,
      placedAt,
      expiresAt: Math.min(latest, placedAt + (party?.paysLater ? day : timeToPay)),
      payments: [],
      paidAt: bill.total === 0 && !party ? placedAt : undefined,
      refunds: [],
    }
    this.byId.set(id, order)
    return order
  }

  find(id: unknown): Order | undefined {
    return this.byId.get(id)
  }

  all(): Order[] {
    return [...this.byId.values()]
  }

  /** Takes back what was placed and not paid; its cart is one again. */
  withdraw({ id }: Order) {
    this.byId.delete(id)
  }

  /**
   * Counts as if the order were not there yet. The bill of a table grows after it was placed, and what it has
   * spent itself, such as a coupon, does not stand in its way.
   */
  without<Result>(id: string, count: () => Result): Result {
    const order = this.byId.get(id)
    this.byId.delete(id)
    try {
      return count()
    } finally {
      if (order) this.byId.set(id, order)
    }
  }

  /** Newest first, with those that the member shared at a table. */
  of(member: Member): Order[] {
    return this.all()
      .filter((order) => concerns(order, member))
      .sort((one, other) => other.placedAt - one.placedAt)
  }

  /** What was ordered and paid on top of this order. */
  additionTo(order: Order): Order | undefined {
    return this.all().find((each) => each.appendTo === order && each.paidAt !== undefined && !each.cancelled)
  }

  /** It and all that the same rider is going to take along, paid or not. */
  leavingWith(order: Order): Order[] {
    const first = order.appendTo ?? order
    return this.all().filter(
      (each) =>
        (each === first || each.appendTo === first) &&
        ['unpaid', 'paid', 'cooking', 'ready'].includes(this.stage(each)),
    )
  }

  due(order: Order): number {
    return order.bill.total - sumOf(order.payments, ({ amount }) => amount)
  }

  /** Takes the place of an earlier donation. */
  setDonation(order: Order, donation: number) {
    const more = donation - (order.donation ?? 0)
    order.bill.total += more
    order.bill.originTotal += more
    order.donation = donation || undefined
  }

  pay(order: Order, payment: Omit<Payment, 'at'>, at = this.now()) {
    order.payments.push({ ...payment, at })
    this.settle(order, at)
  }

  /** Paid is an order of which nothing is due, also when the diners' V-gold has paid it all. */
  settle(order: Order, at = this.now()) {
    if (this.due(order) > 0 || order.paidAt !== undefined || order.cancelled) return
    grantEarnings(this.chain, order, at)
    order.paidAt = at
    this.onEnded(order)
    // What is paid after the rider has left is brought by another.
    const { appendTo } = order
    if (appendTo && ['paid', 'cooking', 'ready'].includes(this.stage(appendTo))) appendTo.joinedAt = at
  }

  cancel(order: Order, reason: string, at = this.now()) {
    if (order.cancelled) return
    order.cancelled = { at, reason }
    this.onEnded(order)
  }

  /** When a paid order reaches each stage. A booked one starts so that it is done at its time. */
  timeline(order: Order): Record<'paid' | 'cooking' | 'ready' | 'delivering' | 'done', number> | undefined {
    const { placedAt, paidAt, seatedAt = 0, joinedAt = 0, bookingDate, receivedAt, kind, paysLater } = order
    if (paidAt === undefined) return
    const start = Math.max(
      // At a table that pays later the kitchen has begun by then, with the last round last.
      paysLater ? Math.max(placedAt, ...order.bill.lines.map((line) => line.placedAt ?? 0)) : paidAt,
      bookingDate - (kind === 'delivery' ? pace.done : pace.ready),
      seatedAt,
    )
    const onTheWay = Math.max(start, joinedAt)
    const ready = start + pace.ready
    // A delivery has arrived by then; at the counter the food waits for its customer.
    const end =
      kind === 'takeout' ? Math.max(promiseTimeOf(order), ready) + timeToFetch : onTheWay + pace.done
    return {
      paid: paidAt,
      cooking: start + pace.cooking,
      ready,
      delivering: onTheWay + pace.delivering,
      done: receivedAt ?? Math.max(paidAt, end),
    }
  }

  stage(order: Order): Stage {
    if (order.cancelled) return 'cancelled'
    const times = this.timeline(order)
    const now = this.now()
    if (!times) return now < order.expiresAt ? 'unpaid' : 'expired'
    if (now >= times.done) return 'done'
    if (now >= times.delivering && order.kind === 'delivery') return 'delivering'
    if (now >= times.ready) return 'ready'
    return now >= times.cooking ? 'cooking' : 'paid'
  }

  /** Until when more can be ordered with a delivery, once; nothing when that time is over or never was. */
  appendableUntil(order: Order): number | undefined {
    if (order.kind !== 'delivery' || order.appendTo || this.additionTo(order)) return
    if (order.paidAt === undefined || order.cancelled) return
    const until = order.bookingDate ? order.bookingDate - 30 * minute : order.paidAt + timeToAppend
    return this.now() < until ? until : undefined
  }
}
