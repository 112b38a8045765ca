import { minute } from '@/common/base-core/utilities/durations'
import type { Cart, CartLine } from './carts'
import type { Chain } from './chain'
import { type Diner, hostOf, type Party, sharersIn } from './diners'
import { AwaitingOffers } from './offers/awaitingOffers'
import { type Order, sharersOf } from './orders'
import { type Bill, priceCart } from './pricing'

/** Whoever has changed nothing for so long has gone, also when a served order was paid at the counter. */
const timeToStay = 180 * minute

/** What is charged, and what that takes from whom beside the money. */
const contentOf = ({ total, lines, reductions, coupons, cards }: Bill) =>
  [
    total,
    ...lines.map(({ id, quantity, made }) => `${id} ${quantity} ${made.unitPrice}`),
    ...reductions.map(({ code, vGoldOf }) => `${code} ${vGoldOf?.userCode}`),
    ...coupons.map(({ code }) => code),
    ...cards.map(({ id, buyer }) => `${id} ${buyer?.userCode}`),
  ].join()
export const isSameBill = (one: Bill, other: Bill) => contentOf(one) === contentOf(other)

/** What lies on a table and what it costs, from the first dish to the payment. Each change gives it a new version. */
export class TableBill {
  snapshot = 1
  /** The versions since which all that lies on the table, and the bill of what was placed, are what they are. */
  private pricedAt = 1
  private billedAt = 1
  /** Who has placed the order or asked for the bill last: when nothing is due, that was the payment. */
  settledBy?: Diner
  /** Who has opened a placed order for more dishes; nothing once it is placed again. */
  reopenedBy?: Diner
  readonly openedAt: number
  /** When somebody has come last, or has changed what lies here. */
  changedAt: number
  /** Everything on the table, with the kitchen or not. */
  bill: Bill
  /** What was placed: it waits for its payment, or has been paid. */
  order?: Order
  /** A diner has asked for the bill. */
  isClosed = false
  /** The restaurant has cleared the table and settles what is open by hand. */
  clearedAt?: number
  readonly awaiting: AwaitingOffers

  constructor(
    readonly chain: Chain,
    public cart: Cart,
    readonly party: Party,
  ) {
    this.openedAt = chain.now()
    this.changedAt = this.openedAt
    this.awaiting = new AwaitingOffers(chain, party)
    this.bill = this.price(cart)
  }

  get id() {
    return this.cart.id
  }

  /** Somebody may be at the cashier with this bill. */
  get awaitsPayment(): boolean {
    return this.isClosed || (this.order !== undefined && !this.party.paysLater)
  }

  /** Money was taken for the order, also when it has not heard of that yet: it stays as it is. */
  get isPaidInPart(): boolean {
    const { order, chain } = this
    return order !== undefined && (order.payments.length > 0 || chain.payments.isOnItsWay(order))
  }

  /** Those who surely sit here. */
  sharers = (): Diner[] => sharersIn(this.party, this.bill)

  /** There is something to share, and whether this diner sits here still nobody else knows. */
  mayHaveLeft = (diner: Diner) => this.cart.lines.length > 0 && !this.sharers().includes(diner)

  /** Those who have shared it may come for another meal by now. */
  get isOld(): boolean {
    return this.chain.now() > this.changedAt + timeToStay
  }

  /** Whoever scans the table's code from now on starts anew. */
  get isOver(): boolean {
    if (this.clearedAt !== undefined) return true
    if (this.order) return this.chain.orders.stage(this.order) !== 'unpaid'
    return this.isOld
  }

  /** Nothing is placed, or no longer: a deskmate has gone on choosing after an order that is paid first. */
  get isChoosing(): boolean {
    return !this.order && !this.isOver
  }

  /** The order stands in the name of a member whom it concerns. */
  nameOrder() {
    const { order } = this
    if (!order) return
    const members = sharersOf(order).flatMap(({ member }) => member ?? [])
    if (members.includes(order.member)) return
    order.member = members[0] ?? this.party.guest
    order.phone = order.member.phone
  }

  /** It was not placed: where one pays first, that is the whole order. */
  isOpen = ({ placedAt }: CartLine) => !placedAt && (this.party.paysLater || !this.order)

  /** Where one settles an order that is paid later, the bill is for what the kitchen has. */
  protected servedOrder = (isSettling: boolean) =>
    isSettling && this.party.paysLater ? this.order : undefined

  /** What the diner is to pay, or would be if all that lies on the table were placed. */
  billFor = (isSettling = false): Bill => this.servedOrder(isSettling)?.bill ?? this.bill

  keep(cart: Cart) {
    this.cart = { ...cart, diner: undefined, cards: [], leavesCardsOut: undefined }
    const bill = this.price(this.cart)
    this.changedAt = this.chain.now()
    this.snapshot++
    if (!isSameBill(bill, this.bill)) this.pricedAt = this.snapshot
    this.bill = bill
    if (this.order) this.chargeFor(this.order)
  }

  /** Whether a diner who has seen that version knows what the kitchen is to get, or what is to be paid. */
  hasSeen = (snapshot: unknown, isSettling = false) =>
    snapshot === undefined ||
    Number(snapshot) >= (this.servedOrder(isSettling) ? this.billedAt : this.pricedAt)

  /** What the diners still have, as if this order had not spent anything yet. */
  unplaced = <Result>(count: () => Result) => this.chain.orders.without(this.id, count)

  protected price = (cart: Cart): Bill => this.unplaced(() => priceCart(this.chain, cart, hostOf(this.party)))

  /** The bill is for what the kitchen has. It stays the same one as long as nothing in it changes. */
  private chargeFor(order: Order) {
    const bill = this.price(this.party.paysLater ? this.awaiting.served(this.cart) : this.cart)
    const { donation = 0 } = order
    if (isSameBill({ ...bill, total: bill.total + donation }, order.bill)) return
    order.donation = undefined
    order.bill = bill
    this.billedAt = this.snapshot
    // A cashier that was opened for the former amount has another number.
    order.transactionNum = `T${order.id}-${this.snapshot}`
  }

  /** Gives the unplaced dishes to the kitchen. Where one pays first, it starts when they are paid. */
  place(diner: Diner): Order {
    this.settledBy = diner
    const { chain, cart, party } = this
    const placedAt = party.paysLater ? chain.now() : undefined
    this.reopenedBy = undefined
    if (party.paysLater) this.awaiting.settle()
    this.keep({
      ...cart,
      lines: cart.lines.map((line) => ({ ...line, placedAt: line.placedAt ?? placedAt })),
    })
    if (!this.order) {
      this.order = chain.orders.place(this.cart, { ...this.bill }, hostOf(party))
      this.order.transactionNum = `T${this.id}-${this.snapshot}`
      this.billedAt = this.snapshot
      this.nameOrder()
    }
    if (!party.paysLater) chain.orders.settle(this.order)
    return this.order
  }

  /** Asks for the bill. What nobody has placed yet is not in it. */
  close(order: Order, diner: Diner) {
    this.settledBy = diner
    if (!this.isClosed) this.snapshot++
    this.isClosed = true
    this.reopenedBy = undefined
    this.chain.orders.settle(order)
  }

  /** Lets the diners choose again. An order that was to be paid first is a cart again, and its payment void. */
  reopen(diner: Diner): boolean {
    const { order } = this
    if (!this.awaitsPayment) return false
    this.reopenedBy = diner
    this.isClosed = false
    if (order && !this.party.paysLater) {
      this.chain.orders.withdraw(order)
      this.order = undefined
    }
    this.snapshot++
    return true
  }
}
