import { sumOf } from '@/common/base-core/number'
import type { Order } from './orders'

/** What the restaurant keeps of an order, by which rewards and invoices go: no donation, and nothing refunded. */
export const spentOn = ({ bill, donation = 0, refunds }: Order) =>
  Math.max(0, bill.total - donation - sumOf(refunds, ({ amount }) => amount))
