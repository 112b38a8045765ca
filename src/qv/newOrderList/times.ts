import { clockOf } from '@/common/base-core/utilities/clock'
import { formatDate, isSameDay, isTodayTime } from '@/qv/ordering-shared/dates'
import type { Time } from './wire'

/** The services write times in milliseconds, in seconds or as texts. What is no time is NaN. */
export function toMilliseconds(time: Time | undefined): number {
  if (!time) return Number.NaN
  if (/^\d+$/.test(String(time))) return String(time).length === 13 ? Number(time) : Number(time) * 1000
  const text = String(time).trim()
  // A bare date would be read as that of Greenwich.
  if (/^\d{4}-\d\d-\d\d$/.test(text)) return Date.parse(`${text}T00:00`)
  return Date.parse(text.replace(' ', 'T').replace(/([+-]\d\d)(\d\d)$/, '$1:$2'))
}

/** Empty for what is no time. Without `keepZeros` the month "09" reads "9". */
export function formatTime(time: Time | undefined, pattern: string, { keepZeros = true } = {}): string {
  const at = toMilliseconds(time)
  const text = Number.isNaN(at) ? '' : formatDate(at, pattern)
  return keepZeros ? text : text.replace(/\b0(\d)\b/g, '$1')
}

/** When the food is expected: a window where there is one, else today's time or another day's date. */
export function getBookingDate(day?: Time, from?: Time, to?: Time): string {
  const [start, end] = [toMilliseconds(from || day), toMilliseconds(to || day)]
  if (Number.isNaN(start + end)) return ''
  if (from || to) return `${clockOf(start)}-${isSameDay(start, end) ? '' : '明天'}${clockOf(end)}`
  const date = new Date(end)
  return isTodayTime(end) ? `今天${clockOf(end)}` : `${date.getMonth() + 1}月${date.getDate()}号`
}

export function isWithinThreeMonths(time: Time | undefined): boolean {
  const limit = new Date()
  const day = limit.getDate()
  limit.setMonth(limit.getMonth() - 3)
  // That month is too short for today's date, which has spilt into the next.
  if (limit.getDate() !== day) limit.setDate(0)
  return toMilliseconds(time) > limit.getTime()
}
