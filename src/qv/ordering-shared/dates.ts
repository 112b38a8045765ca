import { formatTime } from '@/common/base-core/utilities/formatTime'

export type Time = Date | number | string

/** The time in a pattern of "YYYY", "MM", "DD", "HH", "mm" and "ss". */
export function formatDate(time: Time, pattern: string): string {
  return formatTime(time, pattern.replace('YYYY', 'yyyy').replace('DD', 'dd').replace('HH', 'hh'))
}

export const isSameDay = (one: Time, other: Time): boolean =>
  new Date(one).toDateString() === new Date(other).toDateString()

export const isTodayTime = (time: Time): boolean => isSameDay(time, Date.now())
