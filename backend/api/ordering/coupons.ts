import { sumOf } from '@/common/base-core/number'
import { listOf } from '@/common/base-core/utilities/listOf'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import type { ClaimRequest } from '@/qv/ordering-shared/claimRequest'
import type { Cart } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { couponRefusal, standingOf, withCoupon, withoutCoupon } from '../../model/offers/cartCoupons'
import { claim } from '../../model/offers/claims'
import type { Coupon } from '../../model/offers/couponCatalogue'
import { FAULT, faultsOf, findCoupon, holds, isAwaited, replaces, walletOf } from '../../model/offers/coupons'
import { expand, growthOn } from '../../model/offers/growth'
import { Refusal } from '../../model/Refusal'
import type { Visit } from '../../model/visits'
import { keepAndReply } from './cartRecords'
import { cartOf } from './carts'
import { choiceRecord, claimGroupRecords, couponRecord, type Holder } from './couponRecords'
import { membershipRecord } from './couponsOfCard'
import { orderingFamily } from './family'

const CANNOT_EXPAND = 101350375

function heldCoupon(member: Member, key: unknown): Coupon {
  const coupon = findCoupon(member, key)
  if (!coupon) throw couponRefusal('没有找到这张优惠券')
  return coupon
}

function claimResult(chain: Chain, member: Member, displayCode: string, gold?: number) {
  const { coupon, refusal } = claim(chain, member, displayCode, gold)
  const issued = coupon && { couponCode: coupon.code, issueTime: coupon.claimedAt }
  return { displayCode, result: coupon ? 1 : 0, resultDesc: refusal, ...issued }
}

export const claimResults = (
  chain: Chain,
  member: Member,
  { claimItems, gold }: Pick<ClaimRequest, 'claimItems' | 'gold'>,
) =>
  listOf(claimItems).map(({ campaignCode, bundleCode, subDisplayCodes }) => ({
    campaignCode,
    bundleCode,
    subResults: listOf(subDisplayCodes).map((code) => claimResult(chain, member, code, gold)),
  }))

export function couponApi(chain: Chain) {
  const holderOf = (member: Member, cart: Cart): Holder => ({
    chain,
    cart,
    member,
    standing: standingOf({ chain, cart, member }),
  })

  /** Coupons are also looked at between an order and the next cart: they are then measured against an empty one. */
  function onlooker(member: Member, { cart }: Visit): Holder {
    if (!cart) throw new Refusal(REFUSAL.CART_OVER, '请先选择地址或餐厅')
    const isOrdered = chain.orders.find(cart.id)
    return holderOf(member, isOrdered ? { ...cart, lines: [], coupons: [] } : cart)
  }

  /**
   * Uses the coupons that the member asked for while the cart was still too small, the best of each kind. They wait on
   * until they are spent: the cart may shrink again, or make way for another.
   */
  function withAwaited(member: Member, before: Cart): Cart {
    const awaited = member.coupons.filter((coupon) => isAwaited({ chain, cart: before }, coupon))
    return awaited.reduce((cart, coupon) => {
      const holder = holderOf(member, cart)
      const { used } = holder.standing
      const makingWay = used.filter((other) => replaces(coupon, other))
      const isBetter = sumOf(makingWay, ({ value }) => value) < coupon.value
      if (!isBetter || !holds(holder, coupon, holder.standing)) return cart
      // They are used again when the cart has shrunk.
      for (const other of makingWay) other.madeWayIn = cart.id
      // A bank's is chosen anew once the way back to the menu has taken it off.
      if (coupon.kind === 'bank') coupon.awaitedSince = undefined
      return withCoupon(holder, coupon)
    }, before)
  }

  return orderingFamily(chain, {
    '/api/v2/coupon/list': ({ params, visit, member }) => {
      const before = onlooker(member, visit).cart
      const cart = params.dealPreUseCoupon ? withAwaited(member, before) : before
      const holder = holderOf(member, cart)
      const records = (isWanted: (coupon: Coupon) => boolean) =>
        (cart.company ? [] : walletOf(chain, member))
          .filter(isWanted)
          .map((coupon) => couponRecord(holder, coupon))
          .sort((one, other) => Number(other.available) - Number(one.available))
      return {
        ...(cart !== before && keepAndReply(chain, visit, { cart }, member)),
        couponList: records(({ kind }) => kind !== 'bank' && kind !== 'redPacket'),
        bankCouponList: records(({ kind }) => kind === 'bank'),
        redPacketCouponList: records(({ kind }) => kind === 'redPacket'),
        primeInfoList: [membershipRecord(holder)],
      }
    },

    '/api/v2/coupon/use': ({ params, visit, member }) => {
      const holder = holderOf(member, cartOf(chain, visit))
      const coupon = heldCoupon(member, params.couponKey)
      const faults = faultsOf(holder, coupon, holder.standing)
      const [reason] = Object.values(faults)
      const needsOnlyMore = Object.keys(faults).every((code) =>
        [FAULT.THRESHOLD, FAULT.DISHES].includes(code),
      )
      if (reason && needsOnlyMore && params.preUse) {
        coupon.awaitedSince = chain.now()
        return { awaitedFor: reason }
      }
      if (reason) throw couponRefusal(reason)
      if (coupon.kind === 'pointer') throw couponRefusal(coupon.rule)
      const items = listOf(params.items)
      if (coupon.goods && items.length === 0) return { choice: choiceRecord(holder, coupon, coupon.goods) }
      const cart = withCoupon(holder, coupon, items)
      // What could have been used instead waits no more; a smaller one is back when this cart shrinks.
      for (const each of member.coupons)
        if (replaces(coupon, each) && holds(holder, each, holder.standing)) {
          const makesWay = each.value <= coupon.value && isAwaited(holder, each)
          each.madeWayIn = makesWay ? cart.id : undefined
          each.awaitedSince = undefined
        }
      return keepAndReply(chain, visit, { cart }, member)
    },

    '/api/v2/coupon/cancel': ({ params, visit, member }) => {
      const coupon = heldCoupon(member, params.couponKey)
      const cart = withoutCoupon(cartOf(chain, visit), coupon)
      const holder = holderOf(member, cart)
      // Nothing takes its place unasked; only what needs more dishes waits on.
      for (const each of member.coupons)
        if (each === coupon || (replaces(coupon, each) && holds(holder, each, holder.standing)))
          each.awaitedSince = each.madeWayIn = undefined
      return keepAndReply(chain, visit, { cart }, member)
    },

    '/api/v2/coupon/redEnvelopeExpand': ({ params, visit, member }) => {
      const before = cartOf(chain, visit)
      const packet = walletOf(chain, member).find(({ code }) => code === params.couponCode)
      if (!packet?.growsTo) throw new Refusal(CANNOT_EXPAND, '暂不支持膨胀')
      const { foodTotal } = holderOf(member, before).standing
      expand(member, packet.code, growthOn(packet, foodTotal)?.from)
      // It is used at once, unless the cart is too small for it or has a better one.
      packet.awaitedSince = chain.now()
      const cart = withAwaited(member, before)
      return {
        ...keepAndReply(chain, visit, { cart }, member),
        expandedSaleAmount: packet.value,
        expandedThresholdAmount: packet.from,
      }
    },

    '/api/v2/coupon/queryClaimActivity': ({ visit, member }) => {
      const holder = onlooker(member, visit)
      return holder.cart.company ? [] : claimGroupRecords(holder)
    },

    '/api/v2/coupon/exchangeCoupon': ({ params, member }) =>
      listOf(params.displayCodes).map((code) => claimResult(chain, member, code)),

    '/api/v2/coupon/exchangeClaimActivity': ({ params, member }) => claimResults(chain, member, params),

    '/api/v2/coupon/splitFlow': ({ params, member }) => ({
      couponList: walletOf(chain, member)
        .filter(({ bought }) => bought && bought.orderId === params.thirdOrderId)
        .map(({ code, activityId }) => ({ couponCode: code, activityId })),
    }),
  })
}
