import { randomUUID } from 'node:crypto'
import { minute } from '@/common/base-core/utilities/durations'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { type Cart, type CartLine, changedCart, emptyCart, type NotedChange, withCards } from './carts'
import type { Chain } from './chain'
import { type Diner, hostOf, type Party } from './diners'
import { guestMember, type Member } from './members'
import { withoutCoupon } from './offers/cartCoupons'
import { checkedOffers } from './offers/checkedOffers'
import type { Coupon } from './offers/couponCatalogue'
import { findCoupon } from './offers/coupons'
import type { Order } from './orders'
import { type Bill, priceCart } from './pricing'
import { findStore } from './storeRules'
import type { Store } from './stores'

/** The restaurants' tables. Those who sit at one share an order, and each change of it gives it a new version. */

/** The waiting area, where one can choose before a table is free. */
const waitingArea = /^W\d\d$/
/** From this table on the food comes first and the bill afterwards. */
const firstToPayLater = 'A13'

/** Whoever has chosen something and ordered nothing for so long has gone. */
const timeToChoose = 180 * minute

export interface Caller {
  thirdId: string
  member?: Member
}

/** What the others at the table hear of. */
export type TableNews =
  'added' | 'reduced' | 'cleared' | 'ordered' | 'paid' | 'cancelled' | 'amount' | 'cardLeftOut' | 'spiciness'

interface TableProps {
  personNum?: number
  isNotChild?: boolean
  /** The table's answer about dishes on trial. */
  agreesToTrials?: boolean
  portalSource?: string
}

/** What is charged, and what that takes from whom beside the money. */
const contentOf = ({ total, lines, reductions, coupons, cards }: Bill) =>
  [
    total,
    ...lines.map(({ id, quantity, made }) => `${id} ${quantity} ${made.unitPrice}`),
    ...reductions.map(({ code, vGoldOf }) => `${code} ${vGoldOf?.userCode}`),
    ...coupons.map(({ code }) => code),
    ...cards.map(({ id, buyer }) => `${id} ${buyer?.userCode}`),
  ].join()
const isSameBill = (one: Bill, other: Bill) => contentOf(one) === contentOf(other)

const served = (cart: Cart): Cart => ({ ...cart, lines: cart.lines.filter(({ placedAt }) => placedAt) })

export class Table {
  snapshot = 1
  /** The versions since which all that lies on the table, and the bill of what was placed, are what they are. */
  private pricedAt = 1
  private billedAt = 1
  /** Who has placed the order or asked for the bill last: when nothing is due, that was the payment. */
  settledBy?: Diner
  /** Who has opened a placed order for more dishes; nothing once it is placed again. */
  reopenedBy?: Diner
  readonly openedAt: number
  private changedAt: number
  /** Where the order's changes are announced. Only those who sit here are told. */
  readonly topic = `table/${randomUUID()}`
  /** Everything on the table, with the kitchen or not. */
  bill: Bill
  /** What was placed: it waits for its payment, or has been paid. */
  order?: Order
  /** A diner has asked for the bill. */
  isClosed = false
  /** The restaurant has cleared the table and settles what is open by hand. */
  clearedAt?: number
  props: TableProps = {}
  /** When each diner has last changed the order. */
  readonly lastChanges = new Map<Diner, number>()
  /** The lines of a coupon whose dish lay in the cart before it: they stay when the coupon goes. */
  readonly broughtAnyway = new Set<string>()
  private dinersSeated = 0
  /** What fell off the order and a diner has not been told of yet. */
  private readonly lost = new Map<Diner, InvalidItem[]>()

  constructor(
    private readonly chain: Chain,
    public cart: Cart,
    readonly party: Party,
  ) {
    this.openedAt = chain.now()
    this.changedAt = this.openedAt
    this.bill = this.price(cart)
  }

  get id() {
    return this.cart.id
  }

  get isWaitingArea() {
    return waitingArea.test(this.party.seat)
  }

  /** Somebody may be at the cashier with this bill. */
  get awaitsPayment(): boolean {
    return this.isClosed || (this.order !== undefined && !this.party.paysLater)
  }

  /** Whoever scans the table's code from now on starts anew. */
  get isOver(): boolean {
    if (this.clearedAt !== undefined) return true
    if (this.order) return this.chain.orders.stage(this.order) !== 'unpaid'
    return this.chain.now() > this.changedAt + timeToChoose
  }

  /** Nothing is placed, or no longer: a deskmate has gone on choosing after an order that is paid first. */
  get isChoosing(): boolean {
    return !this.order && !this.isOver
  }

  /** The diner behind a call. Who signs in stays the same diner and keeps the dishes. */
  dinerOf({ thirdId, member }: Caller): Diner | undefined {
    const { diners } = this.party
    const same = diners.filter((diner) => diner.thirdId === thirdId)
    const known = same.find((diner) => diner.member === member)
    if (known || !member) return known
    const guest = same.find((diner) => !diner.member)
    if (guest) this.signIn(guest, member)
    return guest ?? diners.find((diner) => diner.member === member)
  }

  private signIn(guest: Diner, member: Member) {
    guest.member = member
    if (this.order && this.order.member === this.party.guest) this.order.member = member
    // What is paid, if only in part, keeps its price.
    if (this.isOver || this.order?.payments.length) return
    this.keep(withCards({ chain: this.chain, cart: this.cartOf(guest), member }, {}))
  }

  seat(caller: Caller): Diner {
    const diner = this.dinerOf(caller) ?? this.seatAnew(caller)
    for (const former of this.party.diners)
      if (former !== diner && former.thirdId === caller.thirdId) this.withdrawOffers(former, diner)
    return diner
  }

  private seatAnew(caller: Caller): Diner {
    const diner: Diner = { ...caller, id: `${this.id}-${++this.dinersSeated}`, cards: [] }
    this.party.diners.push(diner)
    this.snapshot++
    return diner
  }

  /** The phone has another customer now, who is not to spend what the former one has brought to the order. */
  private withdrawOffers(former: Diner, diner: Diner) {
    const { member } = former
    if (this.isOver || this.order?.payments.length || !(member || former.cards.length > 0)) return
    const ownCoupons = () =>
      [...this.cart.coupons, ...this.cart.lines.map(({ couponCode }) => couponCode)].flatMap(
        (code) => (code && findCoupon(member, code)) || [],
      )
    for (let [coupon] = ownCoupons(); coupon; [coupon] = ownCoupons()) this.withdrawCoupon(diner, coupon)
    if (former.cards.length > 0) this.changeCards(former, [])
    if (member && this.party.vGoldOf === member) this.putVGold(diner)
  }

  /** Where one settles an order that is paid later, the bill is for what the kitchen has. */
  private servedOrder = (isSettling: boolean) => (isSettling && this.party.paysLater ? this.order : undefined)

  /** What the diner is to pay, or would be if all that lies on the table were placed. */
  billFor = (isSettling = false): Bill => this.servedOrder(isSettling)?.bill ?? this.bill

  /** The cart as a diner changes it, with the cards that are that diner's; of a bill only what is on it. */
  cartOf(diner: Diner, isSettling = false): Cart {
    const { cards, leavesCardsOut } = diner
    const cart = { ...this.cart, diner, cards, leavesCardsOut }
    return this.servedOrder(isSettling) ? { ...served(cart), isBill: true } : cart
  }

  /** All of the changes, or none of them. */
  change(diner: Diner, items: NotedChange[]) {
    this.put(diner, changedCart(this.chain, this.cartOf(diner), items, diner.member))
  }

  /** Takes the coupon's last use back. A dish that lay in the cart before it stays, at its own price. */
  withdrawCoupon(diner: Diner, coupon: Coupon, isSettling = false) {
    const cart = this.cartOf(diner, isSettling)
    this.put(
      diner,
      withoutCoupon(cart, coupon, ({ id }) => this.broughtAnyway.has(id)),
    )
  }

  /** The diner's V-gold in the place of any other; without a code there is none on the order. */
  putVGold(diner: Diner, code?: string, isSettling = false) {
    this.party.vGoldOf = code ? diner.member : undefined
    this.put(diner, { ...this.cartOf(diner, isSettling), vGoldCode: code })
  }

  takeOff(diner: Diner, gone: CartLine[]) {
    const cart = this.cartOf(diner)
    this.put(diner, { ...cart, lines: cart.lines.filter((line) => !gone.includes(line)) })
  }

  /** The diner's own dishes have the card's prices from now on, or no longer. */
  changeCards(diner: Diner, cards: string[], leavesCardsOut = diner.leavesCardsOut) {
    const customer = { chain: this.chain, cart: this.cartOf(diner), member: diner.member }
    const cart = withCards(customer, { cards, leavesCardsOut })
    Object.assign(diner, { cards, leavesCardsOut })
    this.put(diner, cart)
  }

  /** Those who have chosen a card, and have not agreed to its terms or are not known yet. */
  withoutAgreement = () =>
    this.party.diners.filter(({ cards, agrees, member }) => cards.length > 0 && !(agrees && member))

  /** Works the offers out anew: some hold only at certain times. */
  recalculate(diner: Diner) {
    const { cart, invalidItems } = this.checked(diner, this.cart)
    if (invalidItems.length > 0 || !isSameBill(this.price(cart), this.bill)) this.keep(cart)
  }

  private tellLost(invalidItems: InvalidItem[]) {
    for (const diner of this.party.diners)
      this.lost.set(diner, [...(this.lost.get(diner) ?? []), ...invalidItems])
  }

  clearCart(diner: Diner) {
    const cart = this.cartOf(diner)
    this.put(diner, { ...cart, lines: cart.lines.filter(({ placedAt }) => placedAt) })
  }

  /** The cart without the offers that hold neither for all that lies on the table nor for the bill. All are told. */
  private checked(diner: Diner, cart: Cart) {
    const onBill = this.servedOrder(true) ? this.price(served(cart)).reductions.map(({ code }) => code) : []
    const customer = { chain: this.chain, cart, member: diner.member }
    const { cart: checked, invalidItems } = this.unplaced(() => checkedOffers(customer))
    const lost = invalidItems.filter(({ linkId }) => !onBill.includes(linkId))
    this.tellLost(lost)
    const stays = (code: string | undefined) => code !== undefined && onBill.includes(code)
    return {
      cart: {
        ...checked,
        coupons: cart.coupons.filter((code) => checked.coupons.includes(code) || stays(code)),
        vGoldCode: stays(cart.vGoldCode) ? cart.vGoldCode : checked.vGoldCode,
      },
      invalidItems: lost,
    }
  }

  /** Takes a changed cart, without the offers that no longer hold. */
  put(diner: Diner, changed: Cart) {
    this.lastChanges.set(diner, this.chain.now())
    this.reopen(diner)
    const open = changed.isBill ? this.cart.lines.filter(({ placedAt }) => !placedAt) : []
    const lines = [...changed.lines, ...open]
    const { cart } = this.checked(diner, { ...changed, lines, cards: [], isBill: undefined })
    // A card is bought with an order, so it goes with the last dish.
    if (cart.lines.length === 0) for (const each of this.party.diners) each.cards = []
    this.keep(cart)
  }

  note(props: TableProps) {
    this.props = { ...this.props, ...props }
    this.snapshot++
  }

  /** What has fallen off the order since the diner was last told. */
  lostFor(diner: Diner): InvalidItem[] {
    const lost = this.lost.get(diner) ?? []
    this.lost.delete(diner)
    return lost
  }

  private keep(cart: Cart) {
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

  private price = (cart: Cart): Bill => this.unplaced(() => priceCart(this.chain, cart, hostOf(this.party)))

  /** The bill is for what the kitchen has. It stays the same one as long as nothing in it changes. */
  private chargeFor(order: Order) {
    const bill = this.price(this.party.paysLater ? served(this.cart) : this.cart)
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
    this.keep({
      ...cart,
      lines: cart.lines.map((line) => ({ ...line, placedAt: line.placedAt ?? placedAt })),
    })
    if (!this.order) {
      this.order = chain.orders.place(this.cart, { ...this.bill }, hostOf(party))
      this.order.transactionNum = `T${this.id}-${this.snapshot}`
      this.billedAt = this.snapshot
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

  /** The order that is open at a table now. */
  at(store: Store, seat: string): Table | undefined {
    const table = this.byPlace.get(`${store.code} ${seat}`)
    return table?.isOver ? undefined : table
  }

  find = (id: unknown): Table | undefined => this.byId.get(id)

  open(store: Store, seat: string): Table {
    const party: Party = {
      seat,
      paysLater: seat >= firstToPayLater && !waitingArea.test(seat),
      diners: [],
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
