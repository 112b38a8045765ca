import type { Chain } from '../chain'
import { sumOf } from '../dishLines'
import type { Member } from '../members'

/** What the member's orders have taken off with V-gold; one that is cancelled, refunded or never paid has not. */
export const spentDeductions = (chain: Chain, member: Member) =>
  chain.orders
    .of(member)
    .filter((order) => !['cancelled', 'expired'].includes(chain.orders.stage(order)))
    .filter(({ refunds }) => !refunds.some(({ isLast }) => isLast))
    .flatMap(({ bill }) => bill.reductions.flatMap(({ vGold }) => vGold ?? []))

/** The V-gold that the member can spend. What is exchanged for a coupon or packet is off `points` for good. */
export const vGoldBalance = (chain: Chain, member: Member) =>
  member.points - sumOf(spentDeductions(chain, member), ({ cost }) => cost)
