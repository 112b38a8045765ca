import { ACTIVITY_TYPE, DISCOUNT_TYPE, PAYLOAD_TYPE_NO } from '@/qv/ordering/wire/codes'
import { couponPrice } from '@/qv/ordering-shared/couponPrice'
import type { Cart, CartLine } from '../carts'
import type { Fee, Reduction } from '../pricing'
import type { Coupon, Goods } from './couponCatalogue'
import { placesOf } from './couponDishes'
import { type Customer, couponOnOrder, holds, kindOfCoupon, replaces, type Standing } from './coupons'

/** The coupons' steps of the pricing. A coupon that does not hold is left out of the bill, with its dishes. */

/** Takes the lines of one use out of `rest`, at their prices; nothing when a place stays empty. */
function takeOneUse(goods: Goods, cart: Cart, rest: CartLine[]): CartLine[] | undefined {
  const taken: CartLine[] = []
  for (const { dishes, isMain } of placesOf(goods, cart)) {
    // What was served in the place of a dish stays, also when that dish can be had again.
    const stoodIn = ({ made, placedAt }: CartLine) =>
      placedAt !== undefined && !isMain && made.product.name === goods.substitute
    const index = rest.findIndex((line) => dishes.includes(line.made.product.name) || stoodIn(line))
    if (index < 0) return
    const [line] = rest.splice(index, 1)
    // The membership card's price does not go with a coupon.
    const { furtherPrice, product } = line.made
    const unitPrice = isMain ? furtherPrice : couponPrice(goods, furtherPrice, product.price)
    taken.push({ ...line, made: { ...line.made, unitPrice } })
  }
  return taken
}

export function withProductCoupons(customer: Customer, lines: CartLine[]) {
  const priced: CartLine[] = []
  const used: Coupon[] = []
  for (const code of new Set(lines.flatMap(({ couponCode }) => couponCode ?? []))) {
    const coupon = couponOnOrder(customer, code)
    const rest = lines.filter(({ couponCode }) => couponCode === code)
    const standing = { lines, foodTotal: 0, deliveryFee: 0, used }
    // A dish that the kitchen has got keeps the price that it was ordered at.
    while (coupon?.goods && (rest[0]?.placedAt || holds(customer, coupon, standing))) {
      const use = takeOneUse(coupon.goods, customer.cart, rest)
      if (!use) break
      priced.push(...use)
      used.push(coupon)
    }
  }
  const billed = (line: CartLine) => (line.couponCode ? priced.filter(({ id }) => id === line.id) : line)
  return { lines: lines.flatMap(billed), used }
}

/** The product coupons in use, and after them those on the whole order that hold. */
export function withOrderCoupons(customer: Customer, standing: Standing): Coupon[] {
  const used = [...standing.used]
  const { chain, cart } = customer
  const billed = chain.tables.find(cart.id)?.order?.bill.coupons ?? []
  // What a served order has got in time stays on its bill when the night goes on.
  const inTime = { validUntil: Number.POSITIVE_INFINITY, weekendsOnly: false }
  for (const code of cart.coupons) {
    const coupon = couponOnOrder(customer, code)
    if (!coupon?.value || used.some((other) => replaces(coupon, other))) continue
    const measured = billed.includes(coupon) ? { ...coupon, ...inTime } : coupon
    if (holds(customer, measured, { ...standing, used })) used.push(coupon)
  }
  return used
}

export function withDeliveryCoupon(fees: Fee[], used: Coupon[]): Fee[] {
  const off = used.find(({ kind }) => kind === 'delivery')?.value ?? 0
  return fees.map((fee) => (fee.kind === 'delivery' ? { ...fee, price: Math.max(0, fee.price - off) } : fee))
}

const entries: Record<string, Pick<Reduction, 'discountType' | 'activityType'> | undefined> = {
  amount: { discountType: DISCOUNT_TYPE.ORDER_COUPON },
  redPacket: { discountType: DISCOUNT_TYPE.RED_PACKET, activityType: ACTIVITY_TYPE.RED_PACKET },
  bank: { discountType: DISCOUNT_TYPE.BANK, activityType: ACTIVITY_TYPE.BANK_COUPON },
}

/** Together they take off no more than is `payable` for the dishes. */
export function couponReductions(used: Coupon[], payable: number): Reduction[] {
  let rest = payable
  return used.flatMap((coupon) => {
    const entry = entries[kindOfCoupon(coupon)]
    if (!entry) return []
    const amount = Math.min(rest, coupon.value)
    rest -= amount
    const { code, name } = coupon
    return { ...entry, code, name, amount, payload: PAYLOAD_TYPE_NO.COUPON_PROMOTION, coupon }
  })
}
