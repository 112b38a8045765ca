import type { FrontExtend } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import type { InvalidItem, ItemChange } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE, REFUSAL, type SaleMode } from '@/qv/ordering/wire/codes'
import type { Chain } from './chain'
import type { Company } from './companies'
import type { Diner, Party } from './diners'
import { LINE_REFUSALS } from './dishLines'
import { cardSavingOf, type MadeLine, makeLine } from './lines'
import type { Member } from './members'
import type { Customer } from './offers/coupons'
import { fullGift, giftsOnSale, isFullGift } from './offers/fullGift'
import { enjoys, membershipCards, priceCard } from './offers/membershipCards'
import { isTradeUp, tradeUp, tradeUpPriceOf, tradeUpsIn } from './offers/tradeUps'
import { isInPair, isOfTwo, twoForOne } from './offers/twoForOne'
import type { Order } from './orders'
import { furtherCopiesId } from './pricing'
import { Refusal } from './Refusal'
import { isSpiceLevel, largestCart, menuAt, missedHours, needsSpiceLevel, quantityLimits } from './saleRules'
import type { Store } from './stores'

export interface CartLine {
  id: string
  quantity: number
  productGroupId?: string
  /** The product coupon that it came with; such a line is one piece. */
  couponCode?: string
  /** What it was in the cart before the coupon has taken it, and whether it had to be bought for the coupon. */
  former?: CartLine
  isMain?: boolean
  /** The trade-up that it is bought under. */
  promotionCode?: string
  /** At a table: who has chosen it, and when the kitchen got it. */
  diner?: Diner
  placedAt?: number
  /** The line with which the kitchen got it, when a coupon has taken it out of that. */
  servedWith?: string
  /** What the app has noted on it for itself. */
  notes?: Record<string, unknown>
  /** It was made anew as another line, and is taken off next. */
  isMadeAnew?: boolean
  /** As it was priced when the customer last saw it. */
  made: MadeLine
}

/** Where and when the food is wanted. */
export interface Destination {
  store: Store
  saleMode: SaleMode
  /** Without `id` it is only where a guest stands. */
  address?: Partial<DeliveryAddress>
  /** 0 is as soon as possible. */
  bookingDate: number
  packType: string
  /** The order that this one is brought with. */
  appendTo?: Order
  /** Who it is ordered for: a company, which may pay a part, or a community. */
  company?: Company
}

export interface Cart extends Destination {
  id: string
  lines: CartLine[]
  linesStarted: number
  /** The codes of the coupons on the whole order. */
  coupons: string[]
  /** The ids of the paid cards that are bought with it. */
  cards: string[]
  /** The member does without the cards that are held already. */
  leavesCardsOut?: boolean
  vGoldCode?: string
  tableware: boolean
  thermalBag: boolean
  /** At a table: those who share it, and which of them is changing it. */
  party?: Party
  diner?: Diner
  /** It holds only what the kitchen has, to be settled at a table that pays later. */
  isBill?: boolean
}

export function emptyCart(chain: Chain, destination: Destination): Cart {
  const id = chain.orders.nextId()
  return {
    ...destination,
    id,
    lines: [],
    linesStarted: 0,
    coupons: [],
    cards: [],
    tableware: false,
    thermalBag: false,
  }
}

/** A change with what the app notes on the line that it makes. */
export interface NotedChange extends ItemChange, Pick<CartLine, 'notes'> {
  /** What the line was called in a cart that is over, so that a change which is on its way still finds it. */
  formerId?: string
}

class ItemRefusal extends Refusal {
  constructor(
    message: string,
    readonly invalidCode: number = INVALID_ITEM_CODE.ITEM_INVALID,
  ) {
    super(REFUSAL.ITEM_REFUSED, message)
  }
}

const piecesIn = (lines: CartLine[]) => sumOf(lines, ({ quantity }) => quantity)
const linesOf = (lines: CartLine[], linkId: string) =>
  lines.filter((line) => line.made.product.linkId === linkId)

/** Makes a dish the way that was asked for, if the store sells it at the cart's time. */
function make(chain: Chain, cart: Cart, item: ItemChange, member?: Member): MadeLine {
  const made = makeLine(chain, cart.store, item, { member: enjoys(priceCard, cart, member, chain.now()) })
  if (!menuAt(chain, cart.store, cart.bookingDate || chain.now()).products.includes(made.product))
    throw new ItemRefusal(`${made.product.name}此时段不售卖`, INVALID_ITEM_CODE.NOT_SALE)
  const hours = missedHours(made, cart.bookingDate || chain.now())
  if (hours) throw new ItemRefusal(`该规格仅在${hours.join('-')}售卖`, INVALID_ITEM_CODE.NOT_SALE)
  const isFree =
    (isFullGift(item) && giftsOnSale([made.product]).length > 0) ||
    (item.promotionCode === twoForOne.giftCode && isOfTwo(made.product))
  if (cart.party && isFree) return { ...made, unitPrice: 0, furtherPrice: 0 }
  if (item.promotionCode !== tradeUp.code) return made
  const price = tradeUpPriceOf(made.product)
  if (!price || item.couponCode) throw new ItemRefusal(`${made.product.name}不参加${tradeUp.name}`)
  return { ...made, unitPrice: price, furtherPrice: price }
}

/** The customer has asked for it, so the prices that follow are no change to be told of. */
export function withCards(customer: Customer, change: Partial<Pick<Cart, 'cards' | 'leavesCardsOut'>>): Cart {
  const cart = { ...customer.cart, ...change }
  const hasCard = enjoys(priceCard, cart, customer.member, customer.chain.now())
  const lines = cart.lines.map((line) => {
    const { made, diner } = line
    if (diner !== cart.diner) return line
    const unitPrice = made.furtherPrice - (hasCard ? cardSavingOf(made.product) : 0)
    return { ...line, made: { ...made, unitPrice } }
  })
  return { ...cart, lines }
}

function changeCard(customer: Customer, { linkId, quantity }: ItemChange): Cart {
  if (!membershipCards.some(({ id }) => id === linkId)) throw new ItemRefusal('该会员卡已下架')
  const others = customer.cart.cards.filter((id) => id !== linkId)
  return withCards(customer, { cards: quantity > 0 ? [...others, linkId] : others })
}

/** Dishes that a panel of suggestions has brought are counted there, so they have lines of their own. */
function panelOf({ notes }: Pick<CartLine, 'notes'>): string {
  const { makeUpFlag, currentPopMakeUpFlag } = (notes?.frontExtend ?? {}) as FrontExtend
  return makeUpFlag ? `panel${currentPopMakeUpFlag}` : ''
}

/** What the kitchen has got stays as it is. */
export const openLines = ({ lines }: Cart) => lines.filter(({ placedAt }) => !placedAt)
export const isNamed = ({ id }: CartLine, name: string) => [id, furtherCopiesId(id)].includes(name)

function lineFor(chain: Chain, cart: Cart, item: NotedChange, member?: Member): CartLine | undefined {
  const open = openLines(cart)
  const { id } = item
  if (id) {
    const named = open.find((line) => isNamed(line, id))
    if (!named && item.quantity > 0) throw new Refusal(REFUSAL.LINE_GONE, '该餐品已不在购物车中')
    return named
  }
  if (item.quantity < 0) {
    const isMeant = (line: CartLine) => [line.made.product.linkId, line.productGroupId].includes(item.linkId)
    return open.findLast((line) => line.diner === cart.diner && isMeant(line)) ?? open.findLast(isMeant)
  }
  const made = make(chain, cart, item, member)
  const { productGroupId, couponCode, isMain } = item
  const codes = [tradeUp.code, ...(cart.party ? [fullGift.code, twoForOne.code, twoForOne.giftCode] : [])]
  const promotionCode = codes.find((code) => code === item.promotionCode)
  const same = open
    .filter((line) => line.promotionCode === promotionCode && line.diner === cart.diner)
    .filter((line) => panelOf(line) === panelOf(item))
    .find((line) => line.made.key === made.key && line.made.product === made.product && !line.couponCode)
  if (same && !couponCode && !isInPair(same)) return same
  const line = {
    id: item.formerId ?? String(++cart.linesStarted),
    quantity: 0,
    productGroupId,
    couponCode,
    isMain,
    promotionCode,
    diner: cart.diner,
    notes: item.notes,
    made,
  }
  cart.lines.push(line)
  return line
}

export const levelIn = ({ lines }: Cart) => lines.find(({ made }) => isSpiceLevel(made.product))

/** An order names one level of spiciness: until it is placed, another one takes its place, whoever chose it. */
function applyLevel(chain: Chain, cart: Cart, item: NotedChange, member?: Member) {
  const chosen = levelIn(cart)
  if (chosen?.placedAt) throw new ItemRefusal('已选择辣度')
  if (chosen?.made.product.linkId === item.linkId) return
  cart.lines = cart.lines.filter((line) => line !== chosen)
  applyChange(chain, cart, item, member)
}

function applyChange(chain: Chain, cart: Cart, item: NotedChange, member?: Member) {
  if (!Number.isInteger(item?.quantity)) throw new ItemRefusal('餐品数量不正确')
  const line = lineFor(chain, cart, item, member)
  if (!line) return
  const { product } = line.made
  if (item.quantity > 0 && cart.store.soldOut.has(product.linkId))
    throw new ItemRefusal(`${product.name}已售罄`)
  line.quantity = Math.max(0, line.quantity + item.quantity)
  if (item.quantity < 0) line.isMadeAnew = undefined
  if (line.couponCode && line.quantity > 1) throw new ItemRefusal('用券餐品不能修改数量')
  if (isTradeUp(line) && (line.quantity > tradeUp.mostOfOne || tradeUpsIn(cart.lines) > tradeUp.most))
    throw new ItemRefusal(
      `${tradeUp.name}每单限${tradeUp.most}份，每款限${tradeUp.mostOfOne}份`,
      INVALID_ITEM_CODE.PURCHASE_LIMIT,
    )
  const alike = linesOf(cart.lines, product.linkId)
  const { minQty, maxQty } = quantityLimits(product)
  const replaced = alike.find((each) => item.replaces && isNamed(each, item.replaces))
  if (replaced) replaced.isMadeAnew = true
  const leaving = Math.min(replaced?.quantity ?? 0, item.quantity)
  if (item.quantity > 0 && piecesIn(alike) - leaving > maxQty)
    throw new ItemRefusal(`${product.name}每单限购${maxQty}份`, INVALID_ITEM_CODE.PURCHASE_LIMIT)
  if (piecesIn(alike) < minQty) {
    if (item.quantity > 0) throw new ItemRefusal(`${product.name}${minQty}份起购`)
    for (const each of alike) each.quantity = 0
  }
  cart.lines = cart.lines.filter(({ quantity }) => quantity > 0)
}

const isHot = (cart: Cart) => openLines(cart).some(({ made }) => needsSpiceLevel(made.product))

/** How hot a dish shall be goes with the last one. */
function withoutSpareSpice(before: Cart, after: Cart): Cart {
  if (!isHot(before) || isHot(after)) return after
  return {
    ...after,
    lines: after.lines.filter(({ placedAt, made }) => placedAt || !isSpiceLevel(made.product)),
  }
}

/** What is made anew stands where it stood before: the first of several copies before the others. */
function inPlace(before: CartLine[], after: CartLine[], names: string[]): CartLine[] {
  const place = before.findIndex((line) => names.some((name) => isNamed(line, name)))
  if (place < 0) return after
  const isNew = ({ id }: CartLine) => before.every((line) => line.id !== id)
  const following = names.includes(before[place].id) ? place : place + 1
  return after.filter((line) => !isNew(line)).toSpliced(following, 0, ...after.filter(isNew))
}

/** The cart with the changes made. It is a copy, so a refusal leaves the customer's cart as it was. */
export function changedCart(chain: Chain, cart: Cart, items: NotedChange[], member?: Member): Cart {
  const names = items.flatMap((item) => item?.replaces ?? [])
  if (!names.every((name) => openLines(cart).some((line) => isNamed(line, name))))
    throw new Refusal(REFUSAL.LINE_GONE, '该餐品已有变化，请查看购物车')
  let next = { ...cart, lines: cart.lines.map((line) => ({ ...line })) }
  for (const item of items) {
    const product = chain.product(item?.linkId)
    if (item?.card) next = changeCard({ chain, cart: next, member }, item)
    else if (product && isSpiceLevel(product) && item.quantity > 0) applyLevel(chain, next, item, member)
    else applyChange(chain, next, item, member)
  }
  if (piecesIn(next.lines) > largestCart)
    throw new Refusal(REFUSAL.CART_TOO_LARGE, `每单最多${largestCart}份餐品`)
  return withoutSpareSpice(cart, { ...next, lines: inPlace(cart.lines, next.lines, names) })
}

/** A line that was wanted before: in this cart, another one, or an order. */
export interface Wish extends ItemChange {
  nameCN?: string
  realPrice?: number
}

export const wishOf = ({ made, quantity, productGroupId, couponCode, promotionCode }: CartLine): Wish => ({
  ...made.choices,
  linkId: made.product.linkId,
  productGroupId,
  couponCode,
  promotionCode,
  quantity,
  nameCN: made.product.name,
  realPrice: made.unitPrice,
})

function invalidItem(
  { linkId, nameCN = '餐品', quantity }: Wish,
  invalidCode: number,
  desc: string,
): InvalidItem {
  return { linkId, nameCN, quantity, invalidCode, desc }
}

const priceChange = (wish: Wish) => invalidItem(wish, INVALID_ITEM_CODE.PRICE_CHANGE, '价格已变动')

function refusedWish(wish: Wish, error: unknown): InvalidItem {
  if (!(error instanceof Refusal)) throw error
  return invalidItem(wish, reasonOf(error), error.message)
}

/** Adds what can still be had of the wishes, and tells of those that cannot, or cost more now. */
export function fillCart(chain: Chain, cart: Cart, wishes: Wish[], member?: Member) {
  const invalidItems: InvalidItem[] = []
  const numbers = wishes.map(({ id = '' }) => Number.parseInt(id, 10) || 0)
  let filled = { ...cart, linesStarted: Math.max(cart.linesStarted, ...numbers) }
  for (const { id: formerId, ...wish } of wishes) {
    try {
      filled = changedCart(chain, filled, [{ ...wish, formerId }], member)
      if (wish.card) continue
      const { unitPrice } = make(chain, filled, wish, member)
      if (!wish.couponCode && unitPrice > (wish.realPrice ?? unitPrice)) invalidItems.push(priceChange(wish))
    } catch (error) {
      invalidItems.push(refusedWish(wish, error))
    }
  }
  return { cart: filled, invalidItems }
}

function reasonOf(refusal: Refusal): number {
  if (refusal instanceof ItemRefusal) return refusal.invalidCode
  if (refusal.code === REFUSAL.CART_TOO_LARGE) return INVALID_ITEM_CODE.PURCHASE_LIMIT
  const soldOut = refusal.code === LINE_REFUSALS.soldOut
  return soldOut ? INVALID_ITEM_CODE.SOME_PRODUCT_SOLD_OUT : INVALID_ITEM_CODE.ITEM_INVALID
}

/** The cart as it can be had now: lines keep their ids, and those that ran out meanwhile go. */
export function checkedCart(chain: Chain, cart: Cart, member?: Member) {
  const invalidItems: InvalidItem[] = []
  const lines = cart.lines.flatMap((line) => {
    const wish = wishOf(line)
    try {
      const made = make(chain, cart, wish, member)
      if (made.unitPrice > line.made.unitPrice) invalidItems.push(priceChange(wish))
      return [{ ...line, made }]
    } catch (error) {
      invalidItems.push(refusedWish(wish, error))
      return []
    }
  })
  return { cart: withoutSpareSpice(cart, { ...cart, lines }), invalidItems }
}
