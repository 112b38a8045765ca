import { randomUUID } from 'node:crypto'
import { sumOf } from '@/common/base-core/number'
import { minute } from '@/common/base-core/utilities/durations'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE, SALE_MODE } from '@/qv/ordering/wire/codes'
import { type Cart, type CartLine, changedCart, emptyCart, type NotedChange, openLines } from './carts'
import type { Chain } from './chain'
import { type Caller, type Diner, hostOf, isCaller, isOn, type Party } from './diners'
import { cardSavingOf } from './lines'
import { guestMember } from './members'
import { AwaitingOffers, pricedFor } from './offers/awaitingOffers'
import { withoutCoupon } from './offers/cartCoupons'
import { checkedOffers } from './offers/checkedOffers'
import type { Coupon } from './offers/couponCatalogue'
import { findCoupon } from './offers/coupons'
import { isForSale, priceCard } from './offers/membershipCards'
import { type Order, sharersOf } from './orders'
import { type Bill, priceCart } from './pricing'
import type { Product } from './products'
import { findStore } from './storeRules'
import type { Store } from './stores'

/** The restaurants' tables. Those who sit at one share an order, and each change of it gives it a new version. */

/** The waiting area, where one can choose before a table is free. */
const waitingArea = /^W\d\d$/
/** From this table on the food comes first and the bill afterwards. */
const firstToPayLater = 'A13'

/** Whoever has chosen something and ordered nothing for so long has gone. */
const timeToChoose = 180 * minute
/** Whoever comes then does not join them any more. */
const timeToReturn = 60 * minute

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

/** Why an offer has gone, when a deskmate's has taken its place. */
export const replacedBy = (name: string) => `已被同桌的${name}替换`

/** What has fallen off the order for another reason than its own terms. */
const goneBecause = (linkId: string, nameCN: string, desc: string): InvalidItem => ({
  linkId,
  nameCN,
  quantity: 1,
  invalidCode: INVALID_ITEM_CODE.PROMOTION_MODIFY,
  desc,
})

/** What a diner decides about the membership cards. */
interface CardChoice {
  leavesCardsOut?: boolean
  /** On the bill, and not for dishes that are still open. */
  isSettling?: boolean
}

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
  private readonly awaiting: AwaitingOffers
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
    this.awaiting = new AwaitingOffers(chain, party)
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

  /** Those who sit there, or will be back soon. */
  private get present(): Diner[] {
    const { chain, order, party } = this
    const isSilent = ({ heardAt }: Diner) => chain.now() > heardAt + timeToReturn
    return [...party.phones.values()].filter(
      (diner) => !isSilent(diner) || (order && sharersOf(order).includes(diner)),
    )
  }

  get isTaken(): boolean {
    return this.present.length > 0
  }

  /** Whoever was not heard of for long, and by now shares the table only with people who have come since. */
  private dismissAbsent() {
    const { present, party } = this
    for (const [phone, { heardAt }] of party.phones) {
      const isAlone = present.every(({ seatedAt }) => seatedAt > heardAt)
      if (present.length > 0 && isAlone) party.phones.delete(phone)
    }
    this.settleAbsent()
  }

  /** The diner behind a call. Who signs in stays the same diner and keeps the dishes. */
  dinerOf(caller: Caller): Diner | undefined {
    this.signIn(caller)
    this.dismissAbsent()
    const known = this.party.diners.find((diner) => isCaller(diner, caller))
    if (known) known.heardAt = this.chain.now()
    return known
  }

  /** A guest who signs in, and sat there as that member before, is one diner again. */
  signIn({ thirdId, member }: Caller) {
    const { chain, cart, order, party } = this
    const guest = party.diners.find((diner) => isCaller(diner, { thirdId }))
    if (!guest || !member) return
    const known = party.diners.find((diner) => diner.member === member) ?? guest
    known.member = member
    // Also what the member has left on the table before.
    for (const line of [...cart.lines, ...(order?.bill.lines ?? [])])
      if (line.diner === guest || line.diner?.member === member) line.diner = known
    if (known !== guest) {
      known.cards = [...new Set([...known.cards, ...guest.cards])]
      this.awaiting.merge(guest, known)
      known.agrees ||= guest.agrees
      party.phones.set(thirdId, known)
      party.diners.splice(party.diners.indexOf(guest), 1)
    }
    if (order) this.nameOrder(order)
    // What is paid, if only in part, keeps its price.
    if (this.isOver || order?.payments.length) return
    if (!isForSale(priceCard, member, chain.now())) known.cards = []
    this.keep(pricedFor(chain, known, cart))
  }

  seat(caller: Caller): Diner {
    const { phones } = this.party
    const diner = this.dinerOf(caller) ?? this.seatAnew(caller)
    const former = phones.get(caller.thirdId)
    phones.set(caller.thirdId, diner)
    if (former === diner || this.isOver || this.order?.payments.length) return diner
    if (former && !this.isSeated(former)) this.succeed(former, diner)
    this.settleAbsent()
    this.keep(pricedFor(this.chain, diner, this.cart))
    return diner
  }

  private isSeated = (diner: Diner) => [...this.party.phones.values()].includes(diner)

  private seatAnew(caller: Caller): Diner {
    // Who comes back finds the dishes that were left on the table.
    const left = this.cart.lines.find((line) => line.diner && isCaller(line.diner, caller))?.diner
    const now = { seatedAt: this.chain.now(), heardAt: this.chain.now() }
    const diner = Object.assign(
      left ?? { ...caller, id: `${this.id}-${++this.dinersSeated}`, cards: [] },
      now,
    )
    this.party.diners.push(diner)
    this.snapshot++
    return diner
  }

  /** The phone has another customer now, who finds the open dishes, and spends nothing that the former one has brought. */
  private succeed(former: Diner, next: Diner) {
    // Only who has given up the login knows of these offers.
    this.withdrawOffers(former, '需登录后使用', { told: next.member ? [] : [next] })
    const lines = this.cart.lines.map((line) =>
      line.diner === former && this.isOpen(line) ? { ...line, diner: next } : line,
    )
    this.cart = { ...this.cart, lines }
  }

  /** The phone is at another table now. */
  leave(thirdId: string) {
    if (this.isOver) return
    this.party.phones.delete(thirdId)
    this.settleAbsent()
  }

  /** Who has left takes the offers along, and has no part in the order unless something of theirs was placed. */
  private settleAbsent() {
    const { diners } = this.party
    const hasPlaced = (diner: Diner) => this.order !== undefined && isOn(this.order.bill, diner)
    for (const diner of diners.filter((each) => !this.isSeated(each) && !this.isOver)) {
      // What the last one to leave has chosen is shown to nobody else, and can be found again.
      if (!diners.some((each) => each !== diner && (this.isSeated(each) || hasPlaced(each)))) continue
      if (!this.order?.payments.length) this.withdrawOffers(diner, '属于已离开的同桌')
      if (hasPlaced(diner)) continue
      diners.splice(diners.indexOf(diner), 1)
      this.lastChanges.delete(diner)
      if (this.order) this.nameOrder(this.order)
      if (!this.order?.payments.length) this.keep(this.cart)
    }
  }

  /** The order stands in the name of a member whom it concerns. */
  private nameOrder(order: Order) {
    const members = sharersOf(order).flatMap(({ member }) => member ?? [])
    if (members.includes(order.member)) return
    order.member = members[0] ?? this.party.guest
    order.phone = order.member.phone
  }

  /** It was not placed: where one pays first, that is the whole order. */
  private isOpen = ({ placedAt }: CartLine) => !placedAt && (this.party.paysLater || !this.order)

  private withdrawOffers(
    diner: Diner,
    reason: string,
    { told = this.party.diners, isMeant = (_offer: string | Diner): boolean => true } = {},
  ) {
    const { member } = diner
    const lost: InvalidItem[] = []
    const note = (linkId: string, nameCN: string) => lost.push(goneBecause(linkId, nameCN, reason))
    const ownCoupons = () =>
      [...this.cart.coupons, ...this.cart.lines.map(({ couponCode }) => couponCode)].flatMap(
        (code) => (code && isMeant(code) && findCoupon(member, code)) || [],
      )
    for (let [coupon] = ownCoupons(); coupon; [coupon] = ownCoupons()) {
      note(coupon.code, coupon.name)
      this.withdrawCoupon(diner, coupon)
    }
    if (diner.cards.length > 0 && isMeant(diner)) {
      note(priceCard.id, priceCard.name)
      this.changeCards(diner, [])
    }
    const { vGoldCode = '' } = this.cart
    if (member && this.party.vGoldOf === member && isMeant(vGoldCode)) {
      if (vGoldCode) note(vGoldCode, 'V金抵扣')
      this.putVGold(diner)
    }
    this.tellLost(lost, told)
  }

  /** Where one settles an order that is paid later, the bill is for what the kitchen has. */
  private servedOrder = (isSettling: boolean) => (isSettling && this.party.paysLater ? this.order : undefined)

  /** What the diner is to pay, or would be if all that lies on the table were placed. */
  billFor = (isSettling = false): Bill => this.servedOrder(isSettling)?.bill ?? this.bill

  /** The cart as a diner changes it, with the cards that are that diner's; of a bill only what is on it. */
  cartOf(diner: Diner, isSettling = false): Cart {
    const { cards, leavesCardsOut } = diner
    const cart = this.servedOrder(isSettling)
      ? { ...this.awaiting.served(this.cart), isBill: true }
      : this.cart
    return { ...cart, diner, cards, leavesCardsOut }
  }

  /** All of the changes, or none of them. */
  change(diner: Diner, items: NotedChange[], whyGone?: string) {
    this.put(diner, changedCart(this.chain, this.cartOf(diner), items, diner.member), whyGone)
  }

  /** In the place of the diner's own one on the bill it is there at once: the bill gets no dearer meanwhile. */
  private chooseOffer(code: string, diner: Diner, cart: Cart, isBilled: boolean) {
    if (isBilled) this.awaiting.forget(code)
    else this.awaiting.choose(code, diner, cart)
  }

  /** Takes a cart that the diner's coupon was put on. Whose coupon has made way for it is told. */
  putCoupon(diner: Diner, { code, name }: Coupon, changed: Cart) {
    const before = this.cart.coupons
    const isBilled = before.some((each) => !changed.coupons.includes(each) && this.isOnBill(each))
    if (changed.coupons.includes(code)) this.chooseOffer(code, diner, changed, isBilled)
    this.put(diner, changed)
    for (const gone of before.filter((each) => each !== code && !changed.coupons.includes(each))) {
      const owner = this.party.diners.find(({ member }) => findCoupon(member, gone))
      const replaced = findCoupon(owner?.member, gone)
      if (replaced && owner !== diner && !this.cart.coupons.includes(gone))
        this.tellReplaced(owner, gone, replaced.name, name)
    }
  }

  /** Tells the owner of an offer that a deskmate's has taken its place. */
  private tellReplaced(owner: Diner | undefined, linkId: string, nameCN: string, by: string) {
    if (owner) this.tellLost([goneBecause(linkId, nameCN, replacedBy(by))], [owner])
  }

  /** Takes the coupon's last use back. */
  withdrawCoupon(diner: Diner, coupon: Coupon, isSettling = false) {
    this.put(diner, withoutCoupon(this.cartOf(diner, isSettling), coupon))
  }

  /** The diner's V-gold in the place of any other; without a code there is none on the order. */
  putVGold(diner: Diner, code?: string, isSettling = false) {
    const { party, cart } = this
    const owner = party.diners.find(({ member }) => member && member === party.vGoldOf)
    if (code && cart.vGoldCode && owner !== diner)
      this.tellReplaced(owner, cart.vGoldCode, 'V金抵扣', 'V金抵扣')
    party.vGoldOf = code ? diner.member : undefined
    const isBilled = owner === diner && cart.vGoldCode !== undefined && this.isOnBill(cart.vGoldCode)
    if (code) this.chooseOffer(code, diner, this.cartOf(diner, isSettling), isBilled)
    this.put(diner, { ...this.cartOf(diner, isSettling), vGoldCode: code })
  }

  takeOff(diner: Diner, gone: CartLine[], why: string) {
    const cart = this.cartOf(diner)
    this.put(diner, { ...cart, lines: cart.lines.filter((line) => !gone.includes(line)) }, why)
  }

  /** The diner's own dishes have the card's prices from now on, or no longer. */
  changeCards(
    diner: Diner,
    cards: string[],
    { leavesCardsOut = diner.leavesCardsOut, isSettling = false }: CardChoice = {},
  ) {
    const isNew = cards.some((id) => !diner.cards.includes(id))
    if (isNew || isSettling) this.awaiting.choose(diner, diner, this.cartOf(diner, isSettling))
    Object.assign(diner, { cards, leavesCardsOut })
    this.put(diner, pricedFor(this.chain, diner, this.cartOf(diner)))
  }

  isOnBill = (code: string) => this.servedOrder(true) !== undefined && !this.awaiting.has(code)

  /** Those who buy a card with the order, or with the bill of what was served. */
  cardBuyers = (isSettling = false) =>
    this.party.diners.filter(
      (diner) => diner.cards.length > 0 && !(this.servedOrder(isSettling) && this.awaiting.has(diner)),
    )

  /** What the order costs less at the card's prices, with which it may also miss the threshold of another offer. */
  savedByCard(diner: Diner, isSettling = false): number {
    const cart = this.cartOf(diner, isSettling)
    if (!cart.lines.some((line) => line.diner === diner && cardSavingOf(line.made.product) > 0)) return 0
    const totalWith = (cards: string[]) => this.price(pricedFor(this.chain, diner, cart, cards)).total
    return Math.max(0, totalWith([]) - totalWith([priceCard.id]))
  }

  /** Those of them who have not agreed to its terms, or are not known yet. */
  withoutAgreement = (isSettling = false) =>
    this.cardBuyers(isSettling).filter(({ agrees, member }) => !(agrees && member))

  /** Leaves out what was chosen by those who have taken back all their dishes, and tells them. The bill keeps its own. */
  leaveOutForsaken(placer?: Diner) {
    for (const [offer, owner] of this.awaiting.forsaken(this.cart, placer)) {
      this.awaiting.forget(offer)
      const isMeant = (each: string | Diner) => each === offer
      this.withdrawOffers(owner, '对应的餐品已取消', { told: [owner], isMeant })
    }
  }

  /** Works the offers out anew: some hold only at certain times. */
  recalculate(diner: Diner) {
    const { cart, invalidItems } = this.checked(diner, this.cart)
    if (invalidItems.length > 0 || !isSameBill(this.price(cart), this.bill)) this.keep(cart)
  }

  private tellLost(invalidItems: InvalidItem[], diners = this.party.diners) {
    for (const diner of diners) this.lost.set(diner, [...(this.lost.get(diner) ?? []), ...invalidItems])
  }

  clearCart(diner: Diner) {
    const cart = this.cartOf(diner)
    this.put(diner, { ...cart, lines: cart.lines.filter(({ placedAt }) => placedAt) })
  }

  /** The cart without the offers that hold neither for all that lies on the table nor for the bill. All are told. */
  private checked(diner: Diner, cart: Cart) {
    const onBill = this.servedOrder(true)
      ? this.price(this.awaiting.served(cart)).reductions.map(({ code }) => code)
      : []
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

  /** Whoever would wait for the dish is told once that nobody makes it. */
  tellDishLost(owner: Diner, { linkId, name }: Product, desc = '') {
    this.tellLost([goneBecause(linkId, name, desc)], [owner])
  }

  /** What goes without its owner's doing. */
  private tellTakenOff(diner: Diner, { lines }: Cart, desc: string) {
    const isFewer = (isMeant: (line: CartLine) => boolean) => {
      const piecesOf = (of: CartLine[]) => sumOf(of.filter(isMeant), ({ quantity }) => quantity)
      return piecesOf(lines) < piecesOf(this.cart.lines)
    }
    for (const { made, diner: owner } of this.cart.lines) {
      const isSame = (line: CartLine) => line.made.product === made.product
      // A coupon only takes the dish over.
      const isGone = isFewer(isSame) && isFewer((line) => isSame(line) && line.diner === owner)
      if (owner && owner !== diner && isGone) this.tellDishLost(owner, made.product, desc)
    }
  }

  /** Takes a changed cart, without the offers that no longer hold. */
  put(diner: Diner, changed: Cart, whyGone = '被同桌取消') {
    this.lastChanges.set(diner, this.chain.now())
    this.reopen(diner)
    const whole = changed.isBill ? this.awaiting.withOpen(changed, this.cart) : changed
    this.tellTakenOff(diner, whole, whyGone)
    const { cart } = this.checked(diner, { ...whole, cards: [] })
    // A card is bought with an order, so it goes with the last dish.
    if (cart.lines.length === 0) for (const each of this.party.diners) each.cards = []
    this.keep(cart)
    // Nothing is left to wait for: what was chosen is for the bill of those who have a part in it.
    if (!this.servedOrder(true) || !this.awaiting.isAny || openLines(cart).length > 0) return
    this.leaveOutForsaken()
    this.awaiting.settle()
    this.keep(this.cart)
  }

  note(props: TableProps) {
    this.props = { ...this.props, ...props }
    this.snapshot++
  }

  /** What has fallen off the order since the diner was last told. */
  untold = (diner: Diner): InvalidItem[] => this.lost.get(diner) ?? []

  lostFor(diner: Diner): InvalidItem[] {
    const lost = this.untold(diner)
    this.lost.delete(diner)
    return lost
  }

  /** Open dishes of those who have left stay on the table, but not at the price of their cards. */
  private withoutCardsOfAbsent = (line: CartLine): CartLine => {
    const { made, diner, couponCode } = line
    if (!diner || couponCode || !this.isOpen(line) || this.isSeated(diner)) return line
    return { ...line, made: { ...made, unitPrice: made.furtherPrice } }
  }

  private keep(cart: Cart) {
    const lines = cart.lines.map(this.withoutCardsOfAbsent)
    this.cart = { ...cart, lines, diner: undefined, cards: [], leavesCardsOut: undefined }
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
      this.nameOrder(this.order)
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

  /** The order that is open at a table now. One that all have left can only be found by themselves. */
  at(store: Store, seat: string, caller?: Caller): Table | undefined {
    const table = this.byPlace.get(`${store.code} ${seat}`)
    if (!table || table.isOver) return
    return table.isTaken || (caller && table.dinerOf(caller)) ? table : undefined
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
      if (!isChoosing) table.signIn(caller)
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
