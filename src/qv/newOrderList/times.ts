import { addDays, addMonths, clockOf, midnightOf, timeOf, trueTime } from '@/common/base-core/utilities/clock'
import { formatDate, isSameDay, isTodayTime } from '@/qv/ordering-shared/dates'
import type { Time } from './wire'

/** What is no time is NaN. */
export const toMilliseconds = (time: Time | undefined): number => (time ? timeOf(time) : Number.NaN)

/** Empty for what is no time. Without `keepZeros` the month "09" reads "9". */
export function formatTime(time: Time | undefined, pattern: string, { keepZeros = true } = {}): string {
  const at = toMilliseconds(time)
  const text = Number.isNaN(at) ? '' : formatDate(at, pattern)
  return keepZeros ? text : text.replace(/\b0(\d)\b/g, '$1')
}

/** Today goes without saying, and so does a day that is over. */
function comingDay(time: number): string {
  const tomorrow = addDays(midnightOf(trueTime()), 1)
  if (time < tomorrow) return ''
  return isSameDay(time, tomorrow) ? '明天' : formatTime(time, 'M月D号')
}

/** When the food is expected: a window where there is one, else today's time or another day's date. */
export function getBookingDate(day?: Time, from?: Time, to?: Time): string {
  const [start, end] = [toMilliseconds(from || day), toMilliseconds(to || day)]
  if (Number.isNaN(start + end)) return ''
  // What began before midnight is now to end today.
  const isLastNights = isTodayTime(end) && !isTodayTime(start)
  if ((from || to) && !isLastNights) {
    const named = comingDay(start)
    const next = named ? '次日' : '明天'
    return `${named}${clockOf(start)}-${isSameDay(start, end) ? '' : next}${clockOf(end)}`
  }
  return isTodayTime(end) ? `今天${clockOf(end)}` : formatTime(end, 'M月D号')
}

export const isWithinThreeMonths = (time: Time | undefined): boolean =>
  toMilliseconds(time) > addMonths(trueTime(), -3)
