import { day } from '@/common/base-core/utilities/durations'
import type { Chain } from '../chain'
import { changeLevel } from '../levels'
import type { Order } from '../orders'
import { earnerOf } from '../spending'
import { tierReached } from './tiers'

/** What members have of an order beside the food: the cards bought with it, and a higher tier. */

/** Before the order counts as paid, and so towards the next tier itself. */
export function grantEarnings(chain: Chain, order: Order, at: number) {
  const { bill, member } = order
  for (const { until, days, buyer = member } of bill.cards)
    buyer[until] = Math.max(at, buyer[until] ?? 0) + days * day
  const earner = earnerOf(order)
  order.risesTo = tierReached(chain, earner, bill.foodTotal)
  changeLevel(earner, order.risesTo ?? earner.level, at)
}

export function takeEarningsBack(order: Order) {
  const { bill, member, risesTo } = order
  for (const { until, days, buyer = member } of bill.cards) buyer[until] = (buyer[until] ?? 0) - days * day
  const earner = earnerOf(order)
  if (earner.level === risesTo) earner.level--
}
