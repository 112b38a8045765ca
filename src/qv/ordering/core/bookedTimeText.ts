import { clockOf, daysBetween } from '@/common/base-core/utilities/clock'
import { formatDate } from '@/qv/ordering-shared/dates'

/** A time that has no window around it: "今天 18:30", "明天 12:00", "06月13日 12:00". */
export function bookedTimeText(time: number, now: number): string {
  const day = ['今天', '明天'][daysBetween(now, time)] ?? formatDate(time, 'MM月DD日')
  return `${day} ${clockOf(time)}`
}
