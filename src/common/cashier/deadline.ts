import { asClock } from '@/common/base-core/number'
import { timeOf } from '@/common/base-core/utilities/clock'

/** The pay deadline in milliseconds; nothing when the order has none that can be read. */
export function readDeadline(given: number | string | undefined): number | undefined {
  const time = timeOf(given ?? Number.NaN)
  return time > 0 ? time : undefined
}

/** "mm:ss"; the minutes count on past 60. */
export function minutesAndSeconds(time: number): string {
  const seconds = Math.max(0, Math.ceil(time / 1000))
  return asClock(seconds)
}
