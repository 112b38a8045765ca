import { day } from './durations'
import { formatTime } from './formatTime'

/** Days are "YYYY-MM-DD" and times of the day "HH:mm", both as the phone's clock reads. */

export const dayOf = (time: number | Date) => formatTime(time, 'yyyy-MM-dd')
export const clockOf = (time: number | Date) => formatTime(time, 'hh:mm')

/** Since midnight; not a number for a text that is no time. */
export function minutesOf(clock: string): number {
  const [hours, minutes] = clock.split(':').map(Number)
  return hours * 60 + minutes
}

/** Not a number for what is no date. Safari reads no date that has a blank before its time. */
export function timeOf(date: number | string): number {
  if (typeof date === 'number' || /^\d+$/.test(date)) return Number(date)
  return new Date(date.length === 10 ? `${date}T00:00` : date.replace(/^([\d-]{10}) /, '$1T')).getTime()
}

export const addDays = (time: number, days: number) => new Date(time).setDate(new Date(time).getDate() + days)

/** From one calendar day to another. */
export function daysBetween(from: number, to: number): number {
  const midnight = (time: number) => new Date(time).setHours(0, 0, 0, 0)
  return Math.round((midnight(to) - midnight(from)) / day)
}
