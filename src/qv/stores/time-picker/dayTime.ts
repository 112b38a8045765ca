import { addDays, dayOf, timeOf, trueTime, weekdayOf } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'

/** A customer's choice is "now", "YYYY-MM-DD HH:mm", or empty while there is none. */
export const NOW = 'now'

/** The booking time of a choice: 0 for now, nothing without a choice, not a number for any other text. */
export function validateSelectValue(value: string | number | null | undefined): number | undefined {
  if (!value) return undefined
  if (value === NOW) return 0
  return /^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(String(value)) ? timeOf(String(value)) : Number.NaN
}

/** The day under which a choice stands; "now" stands under today. */
export const dayOfChoice = (value?: string | null): string | undefined =>
  value === NOW ? dayOf(trueTime()) : value?.split(' ')[0]

/** "明天(周四)" or "6月13日(周六)", as the notice above the days words them. */
export function dayLabel(day: string, now = trueTime()): string {
  const near = ['今天', '明天'].find((_, ahead) => dayOf(addDays(now, ahead)) === day)
  return `${near ?? formatTime(day, 'MM月dd日', false)}(周${'日一二三四五六'[weekdayOf(timeOf(day))]})`
}
