import { endOfMinute, minute } from '@/qv/orderDetails/model/times'
import type { DeliveryTimeInfo } from '@/qv/orderDetails/model/view'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { isComing, ORDER_KEY } from './keys'

export interface DeliveryEstimate {
  deliveryApproximateTime?: number
  deliveryApproximateTimeFrom?: number
  deliveryApproximateTimeTo?: number
}

/** A span, or with `start` 0 a point in time. */
const resolveTimeWindow = (from?: number, to?: number, fallback = 0) =>
  from && to ? { start: from, end: to } : { start: 0, end: fallback }

const told = ({ start, end }: { start: number; end: number }) => ({
  deliveryTime: end,
  deliveryTimeFrom: start,
  deliveryTimeTo: start && end,
})

export const rewardsLateDelivery = ({ timeoutType }: Pick<OrderRecord, 'timeoutType'>) =>
  timeoutType === 'A' || timeoutType === 'B'

/** When a delivery is expected: as promised, and once that promise is broken, as it is estimated now. */
export function getDeliveryTimeInfo(
  order: Partial<OrderRecord>,
  { key, now, estimate = {} }: { key: number; now: number; estimate?: DeliveryEstimate },
): DeliveryTimeInfo {
  const isTimeoutReward = rewardsLateDelivery(order)
  if (!isComing(key))
    return { isTimeoutReward, isTimeout: key === ORDER_KEY.DELIVERED && Boolean(order.orderTimeoutFlag) }

  const { promiseTimeFrom, promiseTimeTo, promiseTime, bookingDate } = order
  const promised = resolveTimeWindow(promiseTimeFrom, promiseTimeTo, promiseTime || bookingDate)
  const deliveryDeadline = endOfMinute(promised.end)
  const isLate = promised.end > 0 && now > deliveryDeadline
  // Lateness is only named where it is made good.
  const known = { deliveryDeadline, isTimeout: isLate && isTimeoutReward, isTimeoutReward }
  if (!isLate) return { ...told(promised), ...known }

  const estimated = resolveTimeWindow(
    estimate.deliveryApproximateTimeFrom,
    estimate.deliveryApproximateTimeTo,
    estimate.deliveryApproximateTime,
  )
  const expected = estimated.end >= now ? estimated : { start: 0, end: now + 3 * minute }
  return { ...told(expected), ...known }
}
