import { formatTime } from '@/common/base-core/utilities/formatTime'
import { isTodayTime } from '@/qv/ordering-shared/dates'

export const minute = 60_000

/** A date text of the service, "2024-03-05 09:07:00", as local time. */
export const formatTimeStamp = (text: string): number => new Date(text.replaceAll('-', '/')).getTime()

/** The time in a pattern of "YYYY", "MM", "DD", "hh" (0 to 23), "mm" and "ss". */
export const formatStampToDate = (time: number, pattern = 'MM月DD日 hh:mm'): string =>
  formatTime(time, pattern.replace('YYYY', 'yyyy').replace('DD', 'dd'))

/** Today's date goes without saying. */
export const formatStampToDateWithIsToday = (time: number): string =>
  formatStampToDate(time, isTodayTime(time) ? 'hh:mm' : undefined)

export const getStateTime = (time?: number | null): string => (time ? formatStampToDate(time, 'hh:mm') : '')

/** The 14 digits that tills write for a local time. */
export function formatStringTimeToTimestamp(text: unknown): number | null {
  const digits = typeof text === 'string' && /(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)/.exec(text)
  if (!digits) return null
  const [year, month, ...rest] = digits.slice(1).map(Number)
  return new Date(year, month - 1, ...rest).getTime()
}

/** Minutes from `b` to `a` on the face of a clock, whatever their days. */
export function getMinutesFormTwoTime(a: number, b: number): number {
  const ofDay = (time: Date) => time.getHours() * 60 + time.getMinutes()
  return ofDay(new Date(a)) - ofDay(new Date(b))
}

/** A time of the server's clock on the phone's. */
export const getTimeByCurrentTime = (time: number, serverNow?: number): number =>
  serverNow ? time - serverNow + Date.now() : time

export const endOfMinute = (time: number): number => new Date(time).setSeconds(59, 999)

/** Whether the day that lies `days` after that of `time` is not over yet. */
export function isWithinDays(days: number, time: number, now: number): boolean {
  const last = new Date(time)
  last.setDate(last.getDate() + days)
  return now <= last.setHours(23, 59, 59, 999)
}
