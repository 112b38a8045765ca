import { dayOf, type Time } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'

/** The time in a pattern of "YYYY", "MM", "DD", "HH", "mm" and "ss". */
export function formatDate(time: Time, pattern: string): string {
  return formatTime(time, pattern.replace('YYYY', 'yyyy').replace('DD', 'dd').replace('HH', 'hh'))
}

export const isSameDay = (one: Time, other: Time): boolean => dayOf(one) === dayOf(other)

export const isTodayTime = (time: Time): boolean => isSameDay(time, Date.now())
