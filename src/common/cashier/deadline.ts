import { asClock } from '@/common/base-core/number'

/** The pay deadline in milliseconds; nothing when the order has none that can be read. */
export function readDeadline(given: number | string | undefined): number | undefined {
  const local = typeof given === 'string' && /^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)$/.exec(given)
  if (!local) return Number(given) > 0 ? Number(given) : undefined
  const [year, month, day, hours, minutes, seconds] = local.slice(1).map(Number)
  return new Date(year, month - 1, day, hours, minutes, seconds).getTime()
}

/** "mm:ss"; the minutes count on past 60. */
export function minutesAndSeconds(time: number): string {
  const seconds = Math.max(0, Math.ceil(time / 1000))
  return asClock(seconds)
}
