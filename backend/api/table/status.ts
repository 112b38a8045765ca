import type { OrderEnding } from '@table/wire/orderCalls'
import { sumOf } from '@/common/base-core/number'
import { openLines } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { type Caller, type Diner, isCaller } from '../../model/diners'
import { rawStatus } from '../../model/orderStatus'
import type { Order } from '../../model/orders'
import type { Table } from '../../model/table'

/** By which the app knows how the order of a table stands. */
const STATUS = { CHOOSING: 98, UNPAID: 99, CLEARED: 4 }
const POS = { WAITING: 1, COOKING: 3 }

/** A busy kitchen takes its time before it confirms an order. */
const confirmedAfter = 12_000

const isConfirmed = (chain: Chain, { store, paidAt = 0 }: Order) =>
  store.news !== 'busy' || chain.now() >= paidAt + confirmedAfter

export function statusOf(chain: Chain, { clearedAt, order, party }: Table) {
  const postFlag = party.paysLater ? 1 : 0
  const status = (iosStatus: number, posStatus = POS.WAITING) => ({ iosStatus, posStatus, postFlag })
  if (clearedAt !== undefined) return status(STATUS.CLEARED)
  // Also once a deskmate has taken off the last dish: whoever was at the cashier goes back to the table's order.
  if (!order) return status(STATUS.CHOOSING)
  if (order.paidAt !== undefined && !order.cancelled)
    return isConfirmed(chain, order) ? status(rawStatus(chain, order), POS.COOKING) : status(STATUS.UNPAID)
  const raw = rawStatus(chain, order)
  // Whoever could not pay may try again, and a bill for later takes more dishes until some of it is paid.
  const isOpen = party.paysLater ? order.payments.length === 0 : chain.payments.hasFailed(order)
  return status(raw === STATUS.UNPAID && isOpen ? STATUS.CHOOSING : raw)
}

/** Who has paid at the cashier; of guests the one who has asked for the bill. */
export function payerAt({ order, party, settledBy }: Table): Diner | undefined {
  const payment = order?.payments.at(-1)
  if (!payment) return settledBy
  const member = party.diners.find((diner) => diner.member && diner.member === payment.payer)
  return member ?? (settledBy?.member ? undefined : settledBy)
}

function howEnded({ order, clearedAt }: Table): OrderEnding['how'] {
  const isPaid = order?.paidAt !== undefined
  if (isPaid && !order.cancelled && !order.refunds.some(({ isLast }) => isLast)) return 'paid'
  if (clearedAt !== undefined) return 'cleared'
  if (!order) return 'forgotten'
  return isPaid || order.cancelled ? 'cancelled' : 'expired'
}

/** What became of an order that takes no more dishes, for one of those who sat there. */
export function endingOf(table: Table, diner: Diner): OrderEnding | undefined {
  if (!table.isOver) return
  const { order, party, cart } = table
  const how = howEnded(table)
  const open = party.paysLater && order ? openLines(cart) : []
  return {
    how,
    paidBy: how === 'paid' ? payerAt(table)?.id : undefined,
    leftOut: table.lost.missingDishes(diner, open).map(({ nameCN }) => nameCN),
    refunded: how === 'paid' ? 0 : sumOf(order?.payments ?? [], ({ amount }) => amount),
  }
}

/** Whoever has paid on the order's own page learns there what was not on it. */
export function leftOutFor(chain: Chain, { id }: Order, caller: Caller): string[] | undefined {
  const table = chain.tables.find(id)
  const diner = table?.party.diners.find((each) => isCaller(each, caller))
  return table && diner && endingOf(table, diner)?.leftOut
}
