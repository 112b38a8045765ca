import { timeOf, trueTime } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'

type Instant = number | string

export interface AppendState {
  /** The order can take more. */
  isAppend?: boolean
  /** The cart is such an addition. */
  isAppending?: boolean
  orderId?: string
  orderDate?: Instant
  bookingDate?: Instant
  appendingEndTime?: Instant
}

const minutesAfter = (time: Instant, minutes: number) => timeOf(time) + minutes * 60_000

/** A booked order takes more until half an hour before its time. */
export const bookingDeadline = ({ bookingDate }: AppendState) =>
  bookingDate ? formatTime(minutesAfter(bookingDate, -30), 'MM月dd日 hh时mm分') : ''

export const orderDeadline = ({ orderDate }: AppendState, addMinutes?: number) =>
  orderDate ? formatTime(minutesAfter(orderDate, addMinutes || 10), 'hh:mm') : ''

/** Whole seconds from now until the time; negative once it has passed. */
export const getAppendLeftSeconds = (time: Instant) => Math.trunc((timeOf(time) - trueTime()) / 1000)
