import { sumOf, yuan } from '@/common/base-core/number'
import type { DiscountInfo, DiscountTip } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE, DISCOUNT_TYPE, PAYLOAD_TYPE_NO, SALE_MODE } from '@/qv/ordering/wire/codes'
import type { Cart, CartLine } from './carts'
import type { Chain } from './chain'
import type { Diner } from './diners'
import type { Member } from './members'
import type { Coupon } from './offers/couponCatalogue'
import {
  couponReductions,
  withDeliveryCoupon,
  withOrderCoupons,
  withProductCoupons,
} from './offers/couponSteps'
import { deliveryCard, enjoys, type MembershipCard, membershipCards } from './offers/membershipCards'
import { tierTips } from './offers/tiers'
import { type Deduction, vGoldReductions } from './offers/vGold'
import type { Product } from './products'
import { isSpiceLevel } from './saleRules'

/** The one place where a cart is priced. All amounts are fen. */

export const terms = {
  minimumOrder: 3900,
  deliveryFee: 900,
  freeDeliveryFrom: 9900,
  packingPerPiece: 100,
  mostPacking: 500,
  thermalBag: 200,
  /** Rising; the highest that is reached counts. */
  thresholds: [
    { from: 12000, off: 1200 },
    { from: 20000, off: 2500 },
  ],
}

export const reductionName = ({ from, off }: { from: number; off: number }) => `满${yuan(from)}减${yuan(off)}`
/** All of them in one sentence. */
export const reductionTerms = terms.thresholds
  .map(({ from, off }) => `满${yuan(from)}元减${yuan(off)}元`)
  .join('，')

export interface Fee {
  kind: 'delivery' | 'packing' | 'thermalBag'
  name: string
  listPrice: number
  price: number
}

/** An amount off the whole order. */
export interface Reduction {
  code: string
  name: string
  amount: number
  discountType: string
  payload: string
  activityType?: string
  coupon?: Coupon
  vGold?: Deduction
  /** Whose V-gold it takes, when not that of the order's own member. */
  vGoldOf?: Member
}

/** At a table a card belongs to the diner who buys it. */
export type BoughtCard = MembershipCard & { buyer?: Member }

export interface Bill {
  lines: CartLine[]
  fees: Fee[]
  reductions: Reduction[]
  /** The coupons that it spends, one entry for each use. */
  coupons: Coupon[]
  /** The paid cards that are bought with it. */
  cards: BoughtCard[]
  /** The dishes as charged. */
  foodTotal: number
  minimumOrder: number
  total: number
  /** Without any discount. */
  originTotal: number
  /** Everything that makes `total` less than `originTotal`. */
  discounts: DiscountInfo[]
  tips: DiscountTip[]
}

const paysDelivery = (cart: Cart) => cart.saleMode === SALE_MODE.DELIVERY && !cart.appendTo

function feesOf(cart: Cart, foodTotal: number, hasDeliveryCard: boolean): Fee[] {
  const fee = (kind: Fee['kind'], name: string, listPrice: number, price = listPrice) => ({
    kind,
    name,
    listPrice,
    price,
  })
  const pieces = sumOf(cart.lines, ({ made, quantity }) => (isSpiceLevel(made.product) ? 0 : quantity))
  const packed = pieces > 0 && cart.packType === '1'
  const fees: Fee[] = []
  if (packed) fees.push(fee('packing', '包装费', Math.min(terms.mostPacking, pieces * terms.packingPerPiece)))
  if (packed && cart.thermalBag) fees.push(fee('thermalBag', '保温袋', terms.thermalBag))
  if (pieces > 0 && paysDelivery(cart)) {
    const free = hasDeliveryCard || foodTotal >= terms.freeDeliveryFrom
    fees.push(fee('delivery', '外送费', terms.deliveryFee, free ? 0 : terms.deliveryFee))
  }
  return fees
}

function thresholdReductions(foodTotal: number): Reduction[] {
  const reached = terms.thresholds.findLast(({ from }) => foodTotal >= from)
  if (!reached) return []
  return [
    {
      code: `M${reached.from}`,
      name: reductionName(reached),
      amount: reached.off,
      discountType: DISCOUNT_TYPE.THRESHOLD,
      payload: PAYLOAD_TYPE_NO.FULL_PROMOTION,
    },
  ]
}

function discountsOf(lines: CartLine[], fees: Fee[], reductions: Reduction[]): DiscountInfo[] {
  const items = lines
    .filter(({ made }) => made.unitPrice < made.listPrice)
    .map(({ made: { product, listPrice, unitPrice }, quantity, couponCode }) => ({
      couponCode,
      linkId: product.linkId,
      nameCn: product.name,
      imgUrl: product.picture,
      quantity,
      discountPrice: (listPrice - unitPrice) * quantity,
    }))
  const entry = (discountType: string, discountName: string, price: number) => ({
    discountType,
    discountName,
    price,
    items: [],
  })
  const ofDishes = (discountType: string, name: string, some: typeof items) => ({
    ...entry(
      discountType,
      name,
      sumOf(some, ({ discountPrice }) => discountPrice),
    ),
    items: some,
  })
  return [
    ofDishes(
      DISCOUNT_TYPE.PRODUCT,
      '商品优惠',
      items.filter(({ couponCode }) => !couponCode),
    ),
    ofDishes(
      DISCOUNT_TYPE.PRODUCT_COUPON,
      '商品券',
      items.filter(({ couponCode }) => couponCode),
    ),
    ...reductions.map(({ discountType, name, amount }) => entry(discountType, name, amount)),
    ...fees.map(({ name, listPrice, price }) =>
      entry(DISCOUNT_TYPE.DELIVERY, `${name}减免`, listPrice - price),
    ),
  ].filter(({ price }) => price > 0)
}

/** What a little more would bring, the nearest goal first. */
function tipsOf(cart: Cart, foodTotal: number, fees: Fee[]): DiscountTip[] {
  if (cart.lines.length === 0) return []
  const tips: DiscountTip[] = []
  const toFreeDelivery = terms.freeDeliveryFrom - foodTotal
  if (fees.some(({ kind, price }) => kind === 'delivery' && price > 0))
    tips.push({
      collectType: COLLECT_TYPE.FREE_SHIPPING,
      tip: '再买{0}元，可免{1}元外送费',
      labelList: [yuan(toFreeDelivery), yuan(terms.deliveryFee)],
      differenceAmount: toFreeDelivery,
      freeDeliveryType: 2,
      isShowOuterTips: true,
    })
  const reached = terms.thresholds.findLast(({ from }) => foodTotal >= from)
  const next = terms.thresholds.find(({ from }) => foodTotal < from)
  const missing = next ? next.from - foodTotal : 0
  const sentences = [
    reached && { text: '已减{}元', amounts: [reached.off] },
    next && { text: '再买{}元，可减{}元', amounts: [missing, next.off] },
  ].filter((sentence) => sentence !== undefined)
  let place = 0
  tips.push({
    collectType: COLLECT_TYPE.MENU_FULL_REDUCE,
    tip: sentences
      .map(({ text }) => text)
      .join('，')
      .replaceAll('{}', () => `{${place++}}`),
    labelList: sentences.flatMap(({ amounts }) => amounts.map(yuan)),
    differenceAmount: missing,
    isShowOuterTips: missing > 0,
  })
  return tips
}

export const furtherCopiesId = (lineId: string) => `${lineId}+`

/**
 * The membership card's price is for its holder's first copy of a dish in an order, so the others of that line stand in a
 * line of their own. Dishes that came with a coupon have their prices from it.
 */
export function byPrice(lines: CartLine[]): CartLine[] {
  const reducedFor = new Map<Diner | undefined, Set<Product>>()
  return lines.flatMap((line) => {
    const { id, made, quantity, couponCode, diner } = line
    const reduced = reducedFor.get(diner) ?? new Set()
    reducedFor.set(diner, reduced)
    if (couponCode || made.unitPrice === made.furtherPrice) return [line]
    const further = { ...line, made: { ...made, unitPrice: made.furtherPrice } }
    if (reduced.has(made.product)) return [further]
    reduced.add(made.product)
    if (quantity === 1) return [line]
    return [
      { ...line, quantity: 1 },
      { ...further, id: furtherCopiesId(id), quantity: quantity - 1 },
    ]
  })
}

function cardsIn({ cards, party }: Cart): BoughtCard[] {
  const bought = (ids: string[]) => membershipCards.filter(({ id }) => ids.includes(id))
  const ofDiners = party?.diners.flatMap((diner) =>
    bought(diner.cards).map((card) => ({ ...card, buyer: diner.member })),
  )
  return ofDiners ?? bought(cards)
}

export function priceCart(chain: Chain, cart: Cart, member?: Member): Bill {
  const customer = { chain, cart, member }
  const { lines, used } = withProductCoupons(customer, byPrice(cart.lines))
  const foodTotal = sumOf(lines, ({ made, quantity }) => made.unitPrice * quantity)
  const listedFees = feesOf({ ...cart, lines }, foodTotal, enjoys(deliveryCard, cart, member, chain.now()))
  const deliveryFee = listedFees.find(({ kind }) => kind === 'delivery')?.price ?? 0
  const coupons = withOrderCoupons(customer, { lines, foodTotal, deliveryFee, used })
  const fees = withDeliveryCoupon(listedFees, coupons)
  const reductions = thresholdReductions(foodTotal)
  const payable = () => foodTotal - sumOf(reductions, ({ amount }) => amount)
  reductions.push(...couponReductions(coupons, payable()))
  reductions.push(...vGoldReductions(customer, { foodTotal, payable: payable() }))
  const cards = cardsIn(cart)
  const total = payable() + sumOf([...fees, ...cards], ({ price }) => price)
  const discounts = discountsOf(lines, fees, reductions)
  return {
    lines,
    fees,
    reductions,
    coupons,
    cards,
    foodTotal,
    minimumOrder: paysDelivery(cart) ? terms.minimumOrder : 0,
    total,
    originTotal: total + sumOf(discounts, ({ price }) => price),
    discounts,
    tips: [...tipsOf(cart, foodTotal, fees), ...tierTips(chain, member, foodTotal)],
  }
}
