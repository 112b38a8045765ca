import type { Time } from '@/qv/ordering-shared/dates'

function onDayOf(day: Date, clock: string): Date {
  const [hours, minutes] = clock.split(':').map(Number)
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes)
}

/**
 * Whole seconds until a store with these "HH:mm" hours closes: negative once it has, and infinite for one that
 * never does.
 */
export function getLeftSeconds(opening: string, closing: string, now: Time): number {
  // The day is that of `now`, the server's clock, also when the phone's has not reached midnight yet.
  const moment = new Date(now)
  const opens = onDayOf(moment, opening)
  const closes = onDayOf(moment, closing)
  if (+opens === +closes) return Number.POSITIVE_INFINITY
  if (opens > closes && moment >= opens) closes.setDate(closes.getDate() + 1)
  return Math.trunc((+closes - +moment) / 1000)
}

const unitLengths = { second: 1000, minute: 60_000, hour: 3_600_000, day: 86_400_000 }

/** Whole units that have passed since the time. */
export function getTimeDiffFromNow(time: Time, unit: keyof typeof unitLengths = 'minute'): number {
  return Math.trunc((Date.now() - +new Date(time)) / unitLengths[unit])
}
