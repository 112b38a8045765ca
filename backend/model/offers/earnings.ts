import { day } from '@/common/base-core/utilities/durations'
import { changeLevel } from '../levels'
import type { Order } from '../orders'

/** What a member has of an order beside the food: the cards bought with it, and a higher tier. */

export function grantEarnings({ bill, member }: Order, at: number) {
  for (const { until, days, buyer = member } of bill.cards)
    buyer[until] = Math.max(at, buyer[until] ?? 0) + days * day
  changeLevel(member, Math.max(member.level, bill.risesTo ?? 0), at)
}

export function takeEarningsBack({ bill, member }: Order) {
  for (const { until, days, buyer = member } of bill.cards) buyer[until] = (buyer[until] ?? 0) - days * day
  if (member.level === bill.risesTo) member.level--
}
