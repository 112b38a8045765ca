import { asClock } from '@/common/base-core/number'
import {
  addDays,
  clockOf,
  dayOf,
  daysBetween,
  minutesOf,
  timeOf,
  trueTime,
} from '@/common/base-core/utilities/clock'
import { buildDeliveryTimeRange } from '@/qv/ordering/core/deliveryRange'
import type { BookingRanges, TimesByDay } from './wire'

interface BookingTerms {
  bookingArr?: BookingRanges
  /** The server's clock; day 0 is its day. */
  timeCur?: number | string
  bookingInterval?: number
}

const usualInterval = 15

const boundsOf = (range: string) => range.split('-').map(minutesOf)

/** From the start of the range, and its end too when a step lands on it. */
function slotsOf(range: string, interval: number): string[] {
  const [first, last] = boundsOf(range)
  const count = Math.floor((Math.min(last, 24 * 60 - 1) - first) / interval) + 1
  return Array.from({ length: count || 0 }, (_, step) => asClock(first + step * interval))
}

export function convertDaytimes({ bookingArr = [], timeCur, bookingInterval }: BookingTerms) {
  const today = (timeCur && timeOf(timeCur)) || trueTime()
  const interval = Number(bookingInterval) > 0 ? Number(bookingInterval) : usualInterval
  return bookingArr.map((ranges, index) => {
    const day = dayOf(addDays(today, index))
    const times = ranges.flatMap((range) => slotsOf(range, interval)).sort()
    return { day, times, defaultValue: times.length > 0 ? `${day} ${times[0]}` : '' }
  })
}

/** The slots by day, without those whose range, so many minutes to each side, crosses midnight. */
export function bookingDayTimes({ range, ...terms }: BookingTerms & { range?: number }): {
  combinedDatetimes: TimesByDay
  defaultValue?: string
} {
  const days = convertDaytimes(terms).filter(({ times }) => times.length > 0)
  if (days.length === 0) return { combinedDatetimes: {} }
  const kept = days
    .map(
      ({ day, times }) => [day, times.filter((time) => !isBookingRangeCrossDay(day, time, range))] as const,
    )
    .filter(([, times]) => times.length > 0)
  return {
    combinedDatetimes: Object.fromEntries(kept),
    defaultValue: kept.length > 0 ? `${kept[0][0]} ${kept[0][1][0]}` : '',
  }
}

/** "Now" stands under today, so today is a day of the table whenever "now" is offered. */
export function applyTimeSwitch(
  { combinedDatetimes = {} }: { combinedDatetimes?: TimesByDay },
  { disableBooking, showBookingNow }: { disableBooking?: boolean; showBookingNow?: boolean },
): { combinedDatetimes: TimesByDay } {
  const table = disableBooking ? {} : combinedDatetimes
  const today = dayOf(trueTime())
  return { combinedDatetimes: showBookingNow && !table[today]?.length ? { [today]: [], ...table } : table }
}

export function checkIsAvailableInBookingArr(terms: BookingTerms | undefined, time?: number): boolean {
  if (!time) return false
  const today = terms?.timeCur ? timeOf(terms.timeCur) : trueTime()
  const minute = minutesOf(clockOf(time))
  const ranges = terms?.bookingArr?.[daysBetween(today, time)] ?? []
  return ranges.map(boundsOf).some(([first, last]) => first <= minute && minute <= last)
}

function rangeAround(day: string | undefined, time: string, range?: number) {
  const span = buildDeliveryTimeRange(timeOf(`${day} ${time}`), range)
  return span && [span.start, span.end]
}

/** "11:45~12:15" for 12:00 and a range of 15 minutes; the time itself without a range. */
export function getBookingTimeRangeLabel(day: string | undefined, time: string, range?: number): string {
  return rangeAround(day, time, range)?.map(clockOf).join('~') ?? time
}

export function isBookingRangeCrossDay(day: string, time: string, range?: number): boolean {
  const [from, to] = rangeAround(day, time, range)?.map(dayOf) ?? []
  return from !== to
}
