import { day } from '@/common/base-core/utilities/durations'
import type { Order } from '../orders'

/** What a member has of an order beside the food: the cards bought with it, and a higher tier. */

export function grantEarnings({ bill, member }: Order, at: number) {
  for (const { until, days } of bill.cards) member[until] = Math.max(at, member[until] ?? 0) + days * day
  member.level = Math.max(member.level, bill.risesTo ?? 0)
}

export function takeEarningsBack({ bill, member }: Order) {
  for (const { until, days } of bill.cards) member[until] = (member[until] ?? 0) - days * day
  if (member.level === bill.risesTo) member.level--
}
