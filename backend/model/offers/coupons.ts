import { createHash } from 'node:crypto'
import { sumOf, yuan } from '@/common/base-core/number'
import { weekdayOf } from '@/common/base-core/utilities/clock'
import { day } from '@/common/base-core/utilities/durations'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import type { Cart, CartLine } from '../carts'
import type { Chain } from '../chain'
import { membersOf } from '../diners'
import type { Member } from '../members'
import type { Coupon } from './couponCatalogue'
import { servedFor } from './couponDishes'
import { spentCoupons } from './givingBack'

/** Which coupons a member still has, and whether one holds for a cart. */

export const kindOfCoupon = (coupon: Coupon) => coupon.kind ?? 'amount'

export const countOf = (coupons: Coupon[], { code }: Coupon) =>
  coupons.filter((each) => each.code === code).length

/** An order spends its coupons when it is placed. */
export function usesLeft(
  chain: Chain,
  member: Member,
  coupon: Coupon,
  orders = chain.orders.of(member),
): number {
  if (coupon.isRecalled?.()) return 0
  const spent = orders.flatMap((order) => spentCoupons(chain, order))
  return (coupon.times ?? 1) - countOf(spent, coupon)
}

/** What has become of a coupon that the member has no more. An unpaid order may still give back what it has. */
export function endOf(chain: Chain, member: Member, coupon: Coupon): 'used' | 'expired' | undefined {
  const settled = chain.orders.of(member).filter((order) => chain.orders.stage(order) !== 'unpaid')
  if (usesLeft(chain, member, coupon, settled) <= 0) return 'used'
  return coupon.validUntil > chain.now() ? undefined : 'expired'
}

/** Why the member cannot use it, or not for now, whatever is ordered. */
export function reasonAgainst(chain: Chain, member: Member, coupon: Coupon): string | undefined {
  const end = endOf(chain, member, coupon)
  if (end) return end === 'used' ? '优惠券已使用' : '优惠券已过期'
  return usesLeft(chain, member, coupon) > 0 ? coupon.frozen : '待支付订单占用中，取消后可用'
}

/** The member has asked for it within a day, or for this cart: it is used as soon as there is enough for it. */
export const isAwaited = ({ chain, cart }: Customer, { awaitedSince = 0, madeWayIn }: Coupon) =>
  madeWayIn === cart.id || chain.now() - awaitedSince < day

/** All that the member has, wherever it can be used. */
export const heldCoupons = (chain: Chain, member: Member) =>
  member.coupons.filter((coupon) => !endOf(chain, member, coupon))

const orderingChannels = ['Delivery', 'CarryOut', 'PreOrder']

/** Those of them that an order can take; others are for the till, or for a partner's shop. */
export const walletOf = (chain: Chain, member: Member) =>
  heldCoupons(chain, member).filter(({ channels }) =>
    channels.some((channel) => orderingChannels.includes(channel)),
  )

const digestOf = (code: string) => createHash('md5').update(code).digest('hex').toUpperCase()

/** By its code, or by the digest under which apps and links pass a code on. */
export const findCoupon = (member: Member | undefined, key: unknown) =>
  member?.coupons.find(({ code }) => code === key || digestOf(code) === key)

export interface Customer {
  chain: Chain
  cart: Cart
  member?: Member
}

/** Whoever brings the coupon to the order: at a table, each diner has coupons. */
export const holderOf = ({ cart, member }: Customer, key: unknown): Member | undefined =>
  cart.party ? membersOf(cart.party).find((each) => findCoupon(each, key)) : member

export const couponOnOrder = (customer: Customer, key: unknown) => findCoupon(holderOf(customer, key), key)

/** What a coupon is measured against. */
export interface Standing {
  lines: CartLine[]
  foodTotal: number
  /** What is left to pay for the delivery. */
  deliveryFee: number
  /** One entry for each use. */
  used: Coupon[]
}

export const FAULT = {
  OVER: '401',
  TIME: '402',
  CHANNEL: '403',
  DISHES: '433',
  THRESHOLD: '434',
  CONFLICT: '435',
}

const excludes = (coupon: Coupon, other: Coupon) =>
  kindOfCoupon(coupon) !== kindOfCoupon(other) && Boolean(coupon.exclusive || other.exclusive)

/**
 * The one takes the place of the other on the whole order: it has one coupon of a kind, and where two exclude each other,
 * the one that is worth less makes way. So nothing smaller keeps out what the member waits for.
 */
export const replaces = (coupon: Coupon, other: Coupon) =>
  !(coupon.goods || other.goods) &&
  (excludes(coupon, other) ? other.value < coupon.value : kindOfCoupon(coupon) === kindOfCoupon(other))

function conflictOf(coupon: Coupon, { used, foodTotal }: Standing): string | undefined {
  const makingWay = used.filter((other) => replaces(coupon, other))
  // For one that has to wait, these may be gone by the time that there is enough for it.
  const isWorthMore = foodTotal < coupon.from || coupon.value > sumOf(makingWay, ({ value }) => value)
  const rival = used.find((other) => excludes(coupon, other) && !(isWorthMore && makingWay.includes(other)))
  if (rival) return `不可与${rival.name}同时使用`
  if (coupon.specialPrice && used.some(({ specialPrice }) => specialPrice)) return '每笔订单限用1张特价券'
}

const channelNames: Record<string, string | undefined> = {
  Delivery: '外送',
  CarryOut: '外带',
  PreOrder: '堂食',
}

function channelOf({ party, saleMode }: Cart): Coupon['channels'][number] {
  if (party) return 'PreOrder'
  return saleMode === SALE_MODE.DELIVERY ? 'Delivery' : 'CarryOut'
}

/** Why the coupon cannot be used, or not once more, by the reasons' codes; empty when it can. */
export function faultsOf(customer: Customer, coupon: Coupon, standing: Standing) {
  const { chain, cart } = customer
  const member = holderOf(customer, coupon.code)
  const { lines, foodTotal, deliveryFee, used } = standing
  const { kind, menuClass, from } = coupon
  const time = cart.bookingDate || chain.now()
  const channel = channelOf(cart)
  const usedHere = kind === 'product' ? countOf(used, coupon) : 0
  if (!member || usesLeft(chain, member, coupon) <= usedHere)
    return { [FAULT.OVER]: (member && reasonAgainst(chain, member, coupon)) ?? '优惠券已使用' }
  if (chain.now() >= coupon.validUntil) return { [FAULT.OVER]: '优惠券已过期' }
  if (time >= coupon.validUntil) return { [FAULT.OVER]: '预约时间已超过有效期' }
  if (cart.company) return { [FAULT.CHANNEL]: '企业专送订单不可使用会员优惠券' }
  if (kind === 'pointer') return {}
  if (coupon.frozen) return { [FAULT.OVER]: coupon.frozen }
  if (time < coupon.validFrom) return { [FAULT.TIME]: '还未到使用时间' }

  const faults: Record<string, string> = {}
  if (coupon.weekendsOnly && ![0, 6].includes(weekdayOf(time))) faults[FAULT.TIME] = '仅限周六、周日使用'
  if (!coupon.channels.includes(channel))
    faults[FAULT.CHANNEL] =
      `仅限${coupon.channels.flatMap((each) => channelNames[each] ?? []).join('、')}订单使用`
  else if (kind === 'delivery' && foodTotal > 0 && deliveryFee === 0) faults[FAULT.CHANNEL] = '本单已免外送费'
  if (menuClass && !lines.some(({ made }) => made.product.classId === menuClass.id))
    faults[FAULT.DISHES] = `需购买${menuClass.name}`
  if (foodTotal < from) faults[FAULT.THRESHOLD] = `餐品未满${yuan(from)}元`
  else if (kind !== 'product' && foodTotal === 0) faults[FAULT.THRESHOLD] = '请先选购餐品'
  if (cart.isBill && coupon.goods && !servedFor(coupon.goods, cart))
    faults[FAULT.DISHES] = '已下单的餐品中没有可用此券的餐品'
  const conflict = conflictOf(coupon, standing)
  if (conflict) faults[FAULT.CONFLICT] = conflict
  return faults
}

export const holds = (customer: Customer, coupon: Coupon, standing: Standing) =>
  Object.keys(faultsOf(customer, coupon, standing)).length === 0
