import { twoDigits } from '@/common/base-core/number'
import { day, minute } from './durations'

/**
 * Days are "YYYY-MM-DD" and times of the day "HH:mm", both as the restaurants' clocks read, wherever the phone is:
 * an order is cooked by their hour.
 */

/** Asia/Shanghai, which has no summer time. */
const restaurantsZone = '+08:00'
const ahead = -Date.parse(`1970-01-01T00:00${restaurantsZone}`)

export type Time = Date | number | string

const written =
  /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[T ]+(\d\d?)(:\d\d(?::\d\d(?:\.\d+)?)?))? ?(Z|[+-]\d\d:?\d\d)?$/

/**
 * In milliseconds; not a number for what is no date. A text that names no zone is in the restaurants'. (Safari
 * would not read one with a blank before its time.) Tills write a time as 14 digits.
 */
export function timeOf(time: Time): number {
  if (typeof time !== 'string') return Number(time)
  const text = time.trim().replace(/^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)$/, '$1-$2-$3 $4:$5:$6')
  if (/^\d+$/.test(text)) return Number(text)
  const [, year, month, date, hours = '0', rest = ':00', zone = restaurantsZone] = written.exec(text) ?? []
  if (!year) return Date.parse(text)
  const [clock, offset] = [twoDigits(hours) + rest, zone.replace(/(\d\d)(\d\d)$/, '$1:$2')]
  return Date.parse(`${year}-${twoDigits(month)}-${twoDigits(date)}T${clock}${offset}`)
}

/** A date whose UTC fields read as the restaurants' calendar and clock do. What is no time counts as now. */
export function wallClock(time?: Time | null): Date {
  const wall = new Date(timeOf(time ?? Number.NaN) + ahead)
  return Number.isNaN(wall.getTime()) ? new Date(trueTime() + ahead) : wall
}

export function dayOf(time: Time): string {
  const wall = wallClock(time)
  return `${wall.getUTCFullYear()}-${twoDigits(wall.getUTCMonth() + 1)}-${twoDigits(wall.getUTCDate())}`
}

export function clockOf(time: Time): string {
  const wall = wallClock(time)
  return `${twoDigits(wall.getUTCHours())}:${twoDigits(wall.getUTCMinutes())}`
}

/** From 0 for Sunday to 6. */
export const weekdayOf = (time: Time) => wallClock(time).getUTCDay()

/** How far the phone's clock is behind the server's. */
let lag = 0

/**
 * For whoever hears the time from a server, which may have been late to tell it: what is right within that is left
 * alone, so that no countdown jumps.
 */
export function correctClock(least: number, most = least) {
  const now = Date.now()
  lag = Math.min(Math.max(lag, least - now), most - now)
}

/** The time as the server knows it, also on a phone whose clock is wrong. It is for this moment, and never stored. */
export const trueTime = () => Date.now() + lag

/** Since midnight; not a number for a text that is no time. */
export function minutesOf(clock: string): number {
  const [hours, minutes] = clock.split(':').map(Number)
  return hours * 60 + minutes
}

/** The midnight with which the day of this time begins. */
export const midnightOf = (time: number) => Math.floor((time + ahead) / day) * day - ahead

export type Period = 'day' | 'week' | 'month'

/** When the day, the week from Monday, or the month of this time has begun. */
export function beginOf(period: Period, time: number): number {
  const daysBefore = { day: 0, week: (weekdayOf(time) + 6) % 7, month: wallClock(time).getUTCDate() - 1 }
  return midnightOf(time) - daysBefore[period] * day
}

/** Today's moment of a time such as "20:00". */
export const todayAt = (clock: string) => midnightOf(trueTime()) + minutesOf(clock) * minute

export const addDays = (time: number, days: number) => time + days * day

/** The same date of another month, or the last one of a month that is too short. */
export function addMonths(time: number, months: number): number {
  const wall = wallClock(time)
  const date = wall.getUTCDate()
  wall.setUTCMonth(wall.getUTCMonth() + months)
  if (wall.getUTCDate() !== date) wall.setUTCDate(0)
  return wall.getTime() - ahead
}

/** From one calendar day to another. */
export const daysBetween = (from: number, to: number) => (midnightOf(to) - midnightOf(from)) / day
