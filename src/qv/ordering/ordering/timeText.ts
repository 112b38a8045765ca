import { formatDate, isSameDay } from '@/qv/ordering-shared/dates'

const minute = 60_000
const day = 24 * 60 * minute

interface Timing {
  /** 0 is as soon as possible. */
  bookingTime: number
  /** The server's clock. */
  now: number
  /** How long an order for now takes. */
  minutes: number
  /** By how many minutes a booked delivery may be early or late. */
  range?: number
}

function dayText(time: number, now: number): string {
  if (isSameDay(time, now)) return '今天'
  return isSameDay(time, now + day) ? '明天' : formatDate(time, 'MM月DD日')
}

const clock = (time: number) => formatDate(time, 'HH:mm')

/** "预计12:35", "明天 11:45~12:15". */
export function timeText({ bookingTime, now, minutes, range = 0 }: Timing): string {
  if (bookingTime <= 0) {
    const expected = now + minutes * minute
    return `预计${isSameDay(expected, now) ? '' : dayText(expected, now)}${clock(expected)}`
  }
  const [from, to] = [bookingTime - range * minute, bookingTime + range * minute]
  return `${dayText(from, now)} ${clock(from)}${range ? `~${clock(to)}` : ''}`
}
