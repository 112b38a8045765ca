import { getOrderKey, orderStatusNames } from '@/qv/orderDetails/model/status/keys'
import { isUnderWay } from './afterSales'
import type { Chain } from './chain'
import type { Order, Stage } from './orders'

/** The numbers by which the order's page and the order list know how it stands. */

const statuses: Record<Order['kind'], Record<Stage, number>> = {
  delivery: {
    unpaid: 99,
    expired: 98,
    cancelled: 503,
    paid: 103,
    cooking: 201,
    ready: 201,
    delivering: 301,
    done: 400,
  },
  takeout: {
    unpaid: 99,
    expired: 98,
    cancelled: 503,
    paid: 102,
    cooking: 212,
    ready: 214,
    delivering: 214,
    done: 215,
  },
  table: { unpaid: 99, expired: 5, cancelled: 5, paid: 2, cooking: 2, ready: 2, delivering: 2, done: 1 },
}

const PAID = 90
const tableRefund = { underWay: 6, done: 7 }

export const orderTypes = { delivery: '0', takeout: '1', table: '2' } as const

/** Of a table order it is also its `iosStatus`. */
export function rawStatus(chain: Chain, order: Order): number {
  const whole = order.kind === 'table' && order.paidAt && order.refunds.find(({ isLast }) => isLast)
  if (whole) return isUnderWay(whole, chain.now()) ? tableRefund.underWay : tableRefund.done
  return statuses[order.kind][chain.orders.stage(order)]
}

export const statusName = (chain: Chain, order: Order): string =>
  orderStatusNames[getOrderKey(rawStatus(chain, order), orderTypes[order.kind]) ?? 0] ?? ''

/** The statuses that it has had, each with the time at which it got it. */
export function statusHistory(chain: Chain, order: Order) {
  const { kind, placedAt, paidAt, cancelled } = order
  const times = chain.orders.timeline(order)
  const stages = Object.entries(times ?? {}) as [Stage, number][]
  const until = Math.min(cancelled?.at ?? chain.now(), times?.done ?? Number.POSITIVE_INFINITY)
  return [
    { status: statuses[kind].unpaid, updateDate: placedAt },
    ...(paidAt && kind !== 'table' ? [{ status: PAID, updateDate: paidAt }] : []),
    ...stages.map(([stage, updateDate]) => ({ status: statuses[kind][stage], updateDate })),
  ].filter(({ updateDate }) => updateDate <= until)
}
