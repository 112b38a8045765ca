import { addDays, addMonths, clockOf, timeOf } from '@/common/base-core/utilities/clock'
import { formatDate, isSameDay, isTodayTime } from '@/qv/ordering-shared/dates'
import type { Time } from './wire'

/** The services write times in milliseconds, in seconds or as texts. What is no time is NaN. */
export function toMilliseconds(time: Time | undefined): number {
  if (!time) return Number.NaN
  if (/^\d+$/.test(String(time))) return String(time).length === 13 ? Number(time) : Number(time) * 1000
  return timeOf(time)
}

/** Empty for what is no time. Without `keepZeros` the month "09" reads "9". */
export function formatTime(time: Time | undefined, pattern: string, { keepZeros = true } = {}): string {
  const at = toMilliseconds(time)
  const text = Number.isNaN(at) ? '' : formatDate(at, pattern)
  return keepZeros ? text : text.replace(/\b0(\d)\b/g, '$1')
}

/** Today goes without saying; nothing for any day but the next. */
const nearDay = (time: number) =>
  ['', '明天'].find((_name, days) => isSameDay(time, addDays(Date.now(), days)))

/** When the food is expected: a window today or tomorrow, or else today's time or another day's date. */
export function getBookingDate(day?: Time, from?: Time, to?: Time): string {
  const [start, end] = [toMilliseconds(from || day), toMilliseconds(to || day)]
  if (Number.isNaN(start + end)) return ''
  const [first, last] = [start, end].map(nearDay)
  if ((from || to) && first !== undefined && last !== undefined)
    return `${first}${clockOf(start)}-${last === first ? '' : last}${clockOf(end)}`
  return isTodayTime(end) ? `今天${clockOf(end)}` : formatTime(end, 'MM月DD号', { keepZeros: false })
}

export const isWithinThreeMonths = (time: Time | undefined): boolean =>
  toMilliseconds(time) > addMonths(Date.now(), -3)
