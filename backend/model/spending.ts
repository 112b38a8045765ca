import { sumOf } from '@/common/base-core/number'
import type { Member } from './members'
import type { Order } from './orders'

/** What the restaurant keeps of an order, by which rewards and invoices go: no donation, and nothing refunded. */
export const spentOn = ({ bill, donation = 0, refunds }: Order) =>
  Math.max(0, bill.total - donation - sumOf(refunds, ({ amount }) => amount))

/** What an order brings goes to the member who has paid, in money or all of it in V-gold, or else to the order's own. */
export function earnerOf({ member, payments, bill }: Order): Member {
  const payer = payments.at(-1)?.payer ?? bill.reductions.find(({ vGoldOf }) => vGoldOf)?.vGoldOf
  return payer?.userCode ? payer : member
}
