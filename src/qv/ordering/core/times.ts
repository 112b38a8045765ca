import { midnightOf, minutesOf, type Time, timeOf, trueTime } from '@/common/base-core/utilities/clock'
import { day, hour, minute } from '@/common/base-core/utilities/durations'

/**
 * Whole seconds until a store with these "HH:mm" hours closes: negative once it has, and infinite for one that
 * never does.
 */
export function getLeftSeconds(opening: string, closing: string, now: Time): number {
  // The day is that of `now`, the server's clock, also when the phone's has not reached midnight yet.
  const moment = timeOf(now)
  const [opens, closes] = [opening, closing].map((clock) => midnightOf(moment) + minutesOf(clock) * minute)
  if (opens === closes) return Number.POSITIVE_INFINITY
  const isTomorrow = opens > closes && moment >= opens
  return Math.trunc((closes + (isTomorrow ? day : 0) - moment) / 1000)
}

const unitLengths = { second: 1000, minute, hour, day }

/** Whole units that have passed since the time. */
export function getTimeDiffFromNow(time: Time, unit: keyof typeof unitLengths = 'minute'): number {
  return Math.trunc((trueTime() - timeOf(time)) / unitLengths[unit])
}
