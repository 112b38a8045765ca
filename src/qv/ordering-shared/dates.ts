import { dayOf, type Time, trueTime } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'

/** The time in a pattern of "YYYY", "MM", "DD", "HH", "mm" and "ss"; a single "M" or "D" has no zero before it. */
export function formatDate(time: Time, pattern: string): string {
  const padded = pattern
    .replace(/(?<!M)M(?!M)/, formatTime(time, 'MM', false))
    .replace(/(?<!D)D(?!D)/, formatTime(time, 'dd', false))
  return formatTime(time, padded.replace('YYYY', 'yyyy').replace('DD', 'dd').replace('HH', 'hh'))
}

export const isSameDay = (one: Time, other: Time): boolean => dayOf(one) === dayOf(other)

export const isTodayTime = (time: Time): boolean => isSameDay(time, trueTime())
