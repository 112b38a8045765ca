import { randomUUID } from 'node:crypto'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { type Cart, type CartLine, changedCart, isNamed, type NotedChange, openLines } from './carts'
import { type Diner, waitingArea } from './diners'
import { cardSavingOf } from './lines'
import { goneBecause, LostItems, replacedBy } from './lostItems'
import { pricedFor } from './offers/awaitingOffers'
import { withoutCoupon } from './offers/cartCoupons'
import { checkedOffers } from './offers/checkedOffers'
import type { Coupon } from './offers/couponCatalogue'
import { findCoupon } from './offers/coupons'
import { priceCard } from './offers/membershipCards'
import { isSameBill, TableBill } from './tableBill'

/** What the others at the table hear of. */
export type TableNews =
  'added' | 'reduced' | 'cleared' | 'ordered' | 'paid' | 'cancelled' | 'amount' | 'cardLeftOut' | 'spiciness'

/** Why an offer has gone together with what it was for. */
const dishGone = '对应的餐品已取消'

interface TableProps {
  personNum?: number
  isNotChild?: boolean
  /** The table's answer about dishes on trial. */
  agreesToTrials?: boolean
  portalSource?: string
}

/** What a diner decides about the membership cards. */
interface CardChoice {
  leavesCardsOut?: boolean
  /** On the bill, and not for dishes that are still open. */
  isSettling?: boolean
}

/** Those who sit at a table share what lies on it. Each changes it with dishes, coupons, V-gold and cards. */
export class Table extends TableBill {
  /** Where the order's changes are announced. Only those who sit here are told. */
  readonly topic = `table/${randomUUID()}`
  props: TableProps = {}
  /** How many have come so far. */
  dinersSeated = 0
  readonly lost = new LostItems(this)

  get isWaitingArea() {
    return waitingArea.test(this.party.seat)
  }

  note(props: TableProps) {
    this.props = { ...this.props, ...props }
    this.snapshot++
  }

  /** The cart as a diner changes it, with the cards that are that diner's; of a bill only what is on it. */
  cartOf(diner: Diner, isSettling = false): Cart {
    const { cards, leavesCardsOut } = diner
    const cart = this.servedOrder(isSettling)
      ? { ...this.awaiting.served(this.cart), isBill: true }
      : this.cart
    return { ...cart, diner, cards, leavesCardsOut }
  }

  /** All of the changes, or none of them. A dish that is made anew stays its owner's. */
  change(diner: Diner, items: NotedChange[], whyGone?: string) {
    const former = this.cart.lines.find((line) => items.some(({ replaces = '' }) => isNamed(line, replaces)))
    const owner = former?.diner ?? diner
    this.put(diner, changedCart(this.chain, this.cartOf(owner), items, owner.member), whyGone)
  }

  takeOff(diner: Diner, gone: CartLine[], why: string) {
    const cart = this.cartOf(diner)
    this.put(diner, { ...cart, lines: cart.lines.filter((line) => !gone.includes(line)) }, why)
  }

  clearCart(diner: Diner) {
    const cart = this.cartOf(diner)
    this.put(diner, { ...cart, lines: cart.lines.filter(({ placedAt }) => placedAt) })
  }

  /** Takes a changed cart, without the offers that no longer hold. */
  put(diner: Diner, changed: Cart, whyGone = '被同桌取消') {
    diner.changedAt = this.chain.now()
    this.reopen(diner)
    const whole = changed.isBill ? this.awaiting.withOpen(changed, this.cart) : changed
    this.lost.noteTakenOff(diner, this.cart.lines, whole.lines, whyGone)
    this.tellCouponsGone(diner, whole.lines)
    const { cart } = this.checked(diner, { ...whole, cards: [] })
    // A card is bought with an order, so it goes with the last dish.
    if (cart.lines.length === 0)
      for (const each of this.party.diners) {
        if (each.cards.length > 0 && each !== diner)
          this.tellOwner(each, priceCard.id, priceCard.name, dishGone)
        each.cards = []
      }
    this.keep(cart)
    // Nothing is left to wait for: what was chosen is for the bill of those who have a part in it.
    if (!this.servedOrder(true) || !this.awaiting.isAny || openLines(cart).length > 0) return
    this.leaveOutForsaken()
    this.awaiting.settle()
    this.keep(this.cart)
  }

  /** Whose coupon it is. */
  ownerOf = (code: string) => this.party.diners.find(({ member }) => findCoupon(member, code))

  private tellOwner(owner: Diner | undefined, linkId: string, nameCN: string, why: string) {
    if (owner) this.lost.tell([goneBecause(linkId, nameCN, why)], [owner])
  }

  /** A deskmate's coupon has gone with its dish. */
  private tellCouponsGone(diner: Diner, left: CartLine[]) {
    const gone = this.cart.lines.flatMap(({ couponCode }) =>
      left.some((line) => line.couponCode === couponCode) ? [] : (couponCode ?? []),
    )
    for (const code of new Set(gone)) {
      const owner = this.ownerOf(code)
      const coupon = findCoupon(owner?.member, code)
      if (coupon && owner !== diner) this.tellOwner(owner, code, coupon.name, dishGone)
    }
  }

  /** The cart without the offers that hold neither for all that lies on the table nor for the bill. All are told. */
  private checked(diner: Diner, cart: Cart) {
    const onBill = this.servedOrder(true)
      ? this.price(this.awaiting.served(cart)).reductions.map(({ code }) => code)
      : []
    const customer = { chain: this.chain, cart, member: diner.member }
    const { cart: checked, invalidItems } = this.unplaced(() => checkedOffers(customer))
    const lost = invalidItems.filter(({ linkId }) => !onBill.includes(linkId))
    const isDish = ({ linkId }: InvalidItem) => this.chain.product(linkId) !== undefined
    const { vGoldOf } = this.party
    this.lost.tell(lost.filter((item) => !isDish(item)).map((item) => ({ ...item, vGoldOf })))
    this.lost.tell(lost.filter(isDish), [diner])
    this.lost.noteTakenOff(diner, cart.lines, checked.lines, '未达使用条件')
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

  /** Works the offers out anew: some hold only at certain times. */
  recalculate(diner: Diner) {
    const { cart, invalidItems } = this.checked(diner, this.cart)
    if (invalidItems.length > 0 || !isSameBill(this.price(cart), this.bill)) this.keep(cart)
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
      const owner = this.ownerOf(gone)
      const replaced = findCoupon(owner?.member, gone)
      if (replaced && owner !== diner && !this.cart.coupons.includes(gone))
        this.tellOwner(owner, gone, replaced.name, replacedBy(name))
    }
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
      this.tellOwner(owner, cart.vGoldCode, 'V金抵扣', replacedBy('V金抵扣'))
    party.vGoldOf = code ? diner.member : undefined
    const isBilled = owner === diner && cart.vGoldCode !== undefined && this.isOnBill(cart.vGoldCode)
    if (code) this.chooseOffer(code, diner, this.cartOf(diner, isSettling), isBilled)
    this.put(diner, { ...this.cartOf(diner, isSettling), vGoldCode: code })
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
      this.withdrawOffers(owner, dishGone, { told: [owner], isMeant })
    }
  }

  /** Takes what the diner has brought off the order, and tells why it went. */
  withdrawOffers(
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
      this.put(diner, withoutCoupon(this.cartOf(diner), coupon, true))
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
    this.lost.tell(lost, told)
    return lost
  }
}
