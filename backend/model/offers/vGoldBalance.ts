import { sumOf } from '@/common/base-core/number'
import type { Chain } from '../chain'
import type { Member } from '../members'
import { isUndone } from './givingBack'

/** What the member's orders have taken off with V-gold; one that is cancelled, refunded or never paid has not. */
export const spentDeductions = (chain: Chain, member: Member) =>
  chain.orders
    .of(member)
    .filter((order) => !isUndone(chain, order))
    .flatMap(({ bill }) => bill.reductions.flatMap(({ vGold }) => vGold ?? []))

/** The V-gold that the member can spend. What is exchanged for a coupon or packet is off `points` for good. */
export const vGoldBalance = (chain: Chain, member: Member) =>
  member.points - sumOf(spentDeductions(chain, member), ({ cost }) => cost)
