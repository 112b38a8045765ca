import type { InvalidItem, ItemChange } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE, REFUSAL } from '@/qv/ordering/wire/codes'
import { type Cart, type CartLine, changedCart, openLines, wishOf } from '../carts'
import { productIdOf } from '../makeup'
import { priceCart } from '../pricing'
import { Refusal } from '../Refusal'
import type { Coupon } from './couponCatalogue'
import { placesOf, servedFor } from './couponDishes'
import { type Customer, countOf, couponOnOrder, faultsOf, replaces, type Standing } from './coupons'

/** Putting a coupon on a cart and taking it off. */

export function standingOf({ chain, cart, member }: Customer): Standing {
  const { lines, foodTotal, fees, coupons: used } = priceCart(chain, cart, member)
  const fee = fees.find(({ kind }) => kind === 'delivery')
  const deliveryFee = used.some(({ kind }) => kind === 'delivery') ? fee?.listPrice : fee?.price
  return { lines, foodTotal, deliveryFee: deliveryFee ?? 0, used }
}

export const couponRefusal = (message: string) => new Refusal(REFUSAL.COUPON_REFUSED, message)

/** One piece of each of the dishes has the coupon; the others of its line stay as they are. */
function withServed(cart: Cart, dishes: CartLine[], couponCode: string): Cart {
  let { lines } = cart
  for (const { id } of dishes)
    lines = lines.flatMap((line) => {
      if (line.id !== id || line.couponCode) return [line]
      if (line.quantity === 1) return [{ ...line, couponCode }]
      const servedWith = line.servedWith ?? id
      const one = { ...line, id: String(++cart.linesStarted), quantity: 1, couponCode, servedWith }
      return [{ ...line, quantity: line.quantity - 1 }, one]
    })
  return { ...cart, lines }
}

/** A dish for a coupon, and the line of the cart that it is taken from. */
interface CouponDish extends ItemChange {
  former?: CartLine
}

/** A product coupon needs the `items` that go with it; on a bill it takes them from what was served. */
export function withCoupon(customer: Customer, coupon: Coupon, items: CouponDish[] = []): Cart {
  const { chain, cart, member } = customer
  if (!coupon.goods) {
    const stays = (code: string) => !replaces(coupon, couponOnOrder(customer, code) ?? coupon)
    return { ...cart, coupons: [...cart.coupons.filter(stays), coupon.code] }
  }
  if (cart.isBill) return withServed({ ...cart }, servedFor(coupon.goods, cart) ?? [], coupon.code)
  const dishes = items.map(({ former: _former, ...item }) => ({
    ...item,
    id: undefined,
    quantity: 1,
    couponCode: coupon.code,
  }))
  const next = changedCart(chain, cart, dishes, member)
  const usesIn = (each: Cart) => countOf(priceCart(chain, each, member).coupons, coupon)
  const places = placesOf(coupon.goods, cart)
  if (items.length !== places.length || usesIn(next) !== usesIn(cart) + 1)
    throw couponRefusal('所选餐品不符合优惠券的使用条件')
  for (const [place, line] of next.lines.slice(-places.length).entries()) {
    const { former } = items[place]
    line.isMain = places[place].isMain
    if (former) Object.assign(line, { former, diner: former.diner, notes: former.notes })
  }
  return next
}

/** A dish for one use: a line of the cart, or whichever has the product; a new one comes from the menu. */
export interface WantedDish extends ItemChange {
  lineId?: string
  isNew?: boolean
}

/** What lies in the cart already is taken from there, so that nobody pays for it twice; what is new is added. */
export function dishesFor({ chain, cart: before }: Customer, wanted: WantedDish[]) {
  let cart = before
  const items = wanted.map(({ lineId, isNew, ...anew }): CouponDish => {
    const product = chain.product(productIdOf(anew.linkId))
    const fits = openLines(cart).filter(
      (line) => takesCoupon(line) && (line.id === lineId || line.made.product === product),
    )
    // The diner's own before a deskmate's.
    const held = isNew ? undefined : (fits.find(({ diner }) => diner === cart.diner) ?? fits[0])
    if (!held) return { ...anew, quantity: 1 }
    const lines = cart.lines.map((line) => (line === held ? { ...line, quantity: line.quantity - 1 } : line))
    cart = { ...cart, lines: lines.filter(({ quantity }) => quantity > 0) }
    // The coupon pays for a trade-up, too.
    return { ...wishOf(held), promotionCode: undefined, former: held, quantity: 1 }
  })
  return { cart, items }
}

/** The dish goes back to the line that a coupon has taken it from, or stands alone, at its own price. */
function asPlainDish(lines: CartLine[], line: CartLine): CartLine[] {
  const { promotionCode, made } = line.former?.promotionCode ? line.former : line
  const plain = { ...line, promotionCode, made, couponCode: undefined, former: undefined, isMain: undefined }
  const isAlike = (other: CartLine) =>
    !other.couponCode &&
    other.promotionCode === promotionCode &&
    other.made.product === made.product &&
    other.made.key === made.key &&
    other.diner === line.diner &&
    other.placedAt === line.placedAt
  const alike = lines.find(isAlike)
  if (!alike) return lines.map((each) => (each === line ? plain : each))
  return lines
    .filter((each) => each !== line)
    .map((each) => (each === alike ? { ...each, quantity: each.quantity + line.quantity } : each))
}

/** Another coupon's dish cannot have this one as well, nor can one that costs nothing. */
export const takesCoupon = ({ couponCode, made }: CartLine) => !couponCode && made.unitPrice > 0

/** Neither the kitchen's dishes nor those that lay in the cart before it go with a coupon. */
const wasThere = ({ placedAt, former }: CartLine) => Boolean(placedAt || former)

/** Takes the last use back, with the dishes that it has brought, or only with those that it made cheaper. */
export function withoutCoupon(cart: Cart, { code, goods }: Coupon, keepsMain = false): Cart {
  const taken = goods
    ? cart.lines.filter((line) => line.couponCode === code).slice(-placesOf(goods, cart).length)
    : []
  const kept = taken.filter((line) => wasThere(line) || (keepsMain && line.isMain))
  return {
    ...cart,
    lines: kept.reduce(
      asPlainDish,
      cart.lines.filter((line) => !taken.includes(line) || kept.includes(line)),
    ),
    coupons: cart.coupons.filter((each) => each !== code),
  }
}

/** The cart without the coupons that no longer hold, and a word to the customer about each. */
export function checkedCoupons(customer: Customer): { cart: Cart; invalidItems: InvalidItem[] } {
  const { cart } = customer
  const standing = standingOf(customer)
  const lostLines = cart.lines.filter(
    (line) => line.couponCode && !standing.lines.some(({ id }) => id === line.id),
  )
  const lostCodes = cart.coupons.filter((code) => !standing.used.some((coupon) => coupon.code === code))
  const lost = new Set([...lostCodes, ...lostLines.flatMap(({ couponCode }) => couponCode ?? [])])
  const invalidItems = [...lost].map((code) => {
    const coupon = couponOnOrder(customer, code)
    // At a table each diner has coupons; elsewhere a login that is over has left a guest behind.
    const unsaid = cart.party || customer.member ? '不满足使用条件' : '未登录'
    const [reason = unsaid] = coupon ? Object.values(faultsOf(customer, coupon, standing)) : []
    const nameCN = coupon?.name ?? '优惠券'
    const { RED_PACKET_CODE, VIP_COUPON_CODE } = INVALID_ITEM_CODE
    const invalidCode = coupon?.kind === 'redPacket' ? RED_PACKET_CODE : VIP_COUPON_CODE
    return { linkId: code, nameCN, quantity: 1, invalidCode, desc: `${reason}，已取消使用${nameCN}` }
  })
  // Nobody has taken the coupon back, so what was bought for it at its own price stays, too.
  const kept = lostLines.filter((line) => line.isMain || wasThere(line))
  const lines = kept.reduce(
    asPlainDish,
    cart.lines.filter((line) => !lostLines.includes(line) || kept.includes(line)),
  )
  const coupons = cart.coupons.filter((code) => !lostCodes.includes(code))
  return { cart: { ...cart, lines, coupons }, invalidItems }
}
