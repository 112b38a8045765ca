import { minute } from '@/qv/orderDetails/model/times'
import type { AppendOrderConfig } from '@/qv/orderDetails/wire/content'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

const appendableStatuses = [100, 103, 200, 201]

export const appendDeadlineOf = (order: OrderRecord, { timeLimit = '10' }: AppendOrderConfig = {}): number =>
  order.bookingDate
    ? (order.promiseTime ?? order.bookingDate) - 30 * minute
    : order.orderDate + Number(timeLimit) * minute

/** Whether more can still be ordered, to be delivered with this order. */
export function canAppendOrder(order: OrderRecord, now: number, config: AppendOrderConfig = {}): boolean {
  const { storeSwitch, storeCodes = '' } = config
  const storeAllows =
    storeSwitch === '0' || (storeSwitch === '1' && storeCodes.split(',').includes(order.storeCode))
  const deadline = appendDeadlineOf(order, config)
  const inTime = order.bookingDate ? now <= deadline : now < deadline
  return storeAllows && inTime && appendableStatuses.includes(Number(order.status)) && !order.relationOrderId
}

/** What was added to this order. It was paid by itself, and is cancelled and refunded with the order. */
export const additionOf = ({ relationType, relationOrderInfo }: OrderRecord) =>
  relationType === 1 ? relationOrderInfo : undefined
