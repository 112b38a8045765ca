import { sumOf } from '@/common/base-core/number'
import type { Chain } from '../chain'
import type { Member } from '../members'
import type { Order } from '../orders'
import { earnerOf, spentOn } from '../spending'
import { isRewarded, isUndone } from './givingBack'

/** From this amount on an order brings twice as much. */
export const doubledFrom = 9900

/** What an order brings once its food is there. */
export function vGoldOf(order: Order): number {
  const spent = spentOn(order)
  return Math.floor(spent / 100) * (spent >= doubledFrom ? 2 : 1)
}

const earnedVGold = (chain: Chain, member: Member) =>
  sumOf(
    chain.orders.of(member).filter((order) => earnerOf(order) === member && isRewarded(chain, order)),
    vGoldOf,
  )

/** What the member's orders have taken off with V-gold; one that is cancelled, refunded or never paid has not. */
export const spentDeductions = (chain: Chain, member: Member) =>
  chain.orders
    .of(member)
    .filter((order) => !isUndone(chain, order))
    .flatMap((order) =>
      order.bill.reductions.flatMap(({ vGold, vGoldOf = order.member }) =>
        vGold && vGoldOf === member ? vGold : [],
      ),
    )

/**
 * The V-gold that the member can spend. What is exchanged for a coupon or packet is off `points` for good. Whoever has
 * spent what an order brought, and has then given the order back, has none until the next ones make up for it.
 */
export const vGoldBalance = (chain: Chain, member: Member) =>
  Math.max(
    0,
    member.points + earnedVGold(chain, member) - sumOf(spentDeductions(chain, member), ({ cost }) => cost),
  )
