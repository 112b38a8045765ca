import type { Chain } from '../../model/chain'
import { rawStatus } from '../../model/orderStatus'
import type { Order } from '../../model/orders'
import type { Table } from '../../model/tables'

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
