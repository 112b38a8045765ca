import { clockOf } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { bookedTimeText } from '@/qv/ordering/core/bookedTimeText'
import { formatBookingDeliveryRange, formatImmediateDeliveryRange } from '@/qv/ordering/core/deliveryRange'
import { isSameDay } from '@/qv/ordering-shared/dates'

interface Timing {
  /** 0 is as soon as possible. */
  bookingTime: number
  /** The server's clock. */
  now: number
  /** How long an order for now takes. */
  minutes: number
  /** By how many minutes a delivery may be early or late. */
  range?: number
}

/** The window where there is one, else the time itself: "预计12:25~12:45", "预计12:35", "明天 12:00". */
export function timeText({ bookingTime, now, minutes, range }: Timing): string {
  if (bookingTime > 0)
    return formatBookingDeliveryRange(bookingTime, range) || bookedTimeText(bookingTime, now)
  const expected = now + minutes * minute
  const exact = isSameDay(expected, now) ? clockOf(expected) : bookedTimeText(expected, now)
  return `预计${formatImmediateDeliveryRange(expected, range) || exact}`
}
