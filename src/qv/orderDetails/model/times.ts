import { addDays, clockOf, midnightOf, minutesOf, timeOf } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { isTodayTime } from '@/qv/ordering-shared/dates'

export const minute = 60_000

/** A date text of the service, "2024-03-05 09:07:00". */
export const formatTimeStamp = (text: string): number => timeOf(text)

/** The time in a pattern of "YYYY", "MM", "DD", "hh" (0 to 23), "mm" and "ss". */
export const formatStampToDate = (time: number, pattern = 'MM月DD日 hh:mm'): string =>
  formatTime(time, pattern.replace('YYYY', 'yyyy').replace('DD', 'dd'))

/** One form on all pages of an order. */
export const dateOf = (time: number): string => formatStampToDate(time, 'YYYY.MM.DD hh:mm')

/** Today's date goes without saying. */
export const formatStampToDateWithIsToday = (time: number): string =>
  formatStampToDate(time, isTodayTime(time) ? 'hh:mm' : undefined)

export const getStateTime = (time?: number | null): string => (time ? formatStampToDate(time, 'hh:mm') : '')

/** The 14 digits that tills write. */
export function formatStringTimeToTimestamp(text: unknown): number | null {
  const digits = typeof text === 'string' && /\d{14}/.exec(text)
  return digits ? timeOf(digits[0]) : null
}

/** Minutes from `b` to `a` on the face of a clock, whatever their days. */
export const getMinutesFormTwoTime = (a: number, b: number): number =>
  minutesOf(clockOf(a)) - minutesOf(clockOf(b))

/** A time of the server's clock on the phone's. */
export const getTimeByCurrentTime = (time: number, serverNow?: number): number =>
  serverNow ? time - serverNow + Date.now() : time

export const endOfMinute = (time: number): number => (Math.floor(time / minute) + 1) * minute - 1

/** Whether the day that lies `days` after that of `time` is not over yet. */
export const isWithinDays = (days: number, time: number, now: number): boolean =>
  now < addDays(midnightOf(time), days + 1)
