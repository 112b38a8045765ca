import { twoDigits } from '@/common/base-core/number'
import { timeOf, trueTime } from '@/common/base-core/utilities/clock'

/** Milliseconds, or a date and time as text. */
export type Instant = number | string | null | undefined

const HOUR = 3600

const millisecondsOf = (instant: Instant) => timeOf(instant ?? Number.NaN)

/** Counted from the booked time, or from now. Nothing for a coupon that has no end or has not begun. */
function secondsLeft(validEndTime: Instant, validStartTime: Instant, bookingTime: Instant) {
  const from = bookingTime ? millisecondsOf(bookingTime) : trueTime()
  const end = millisecondsOf(validEndTime)
  if (!(end > 0) || (validStartTime && from < millisecondsOf(validStartTime))) return undefined
  return Math.trunc((end - from) / 1000)
}

export function getIsExpired(
  validEndTime: Instant,
  validStartTime?: Instant,
  bookingTime?: Instant,
): boolean {
  return (secondsLeft(validEndTime, validStartTime, bookingTime) ?? 1) <= 0
}

/** What a card says in the last two days of its coupon. */
export function calculateExpiryCountdown(
  validEndTime: Instant,
  validStartTime?: Instant,
  bookingTime?: Instant,
): string | null {
  const left = secondsLeft(validEndTime, validStartTime, bookingTime)
  if (!left || left < 0 || left > 48 * HOUR) return null
  const hours = Math.floor(left / HOUR)
  if (left > 24 * HOUR)
    return `${Math.floor(hours / 24)}天${(hours % 24) + Number(left % HOUR > HOUR / 2)}小时后过期`
  const clock = [hours, Math.floor((left % HOUR) / 60), left % 60]
  return `${clock.map(twoDigits).join(':')}后过期`
}

const listeners = new Set<(now: number) => void>()
let ticker: ReturnType<typeof setInterval> | undefined

/** One timer serves all cards, so that they show the same second. The listener is also called at once. */
export function subscribeCouponCountdown(listener: (now: number) => void): () => void {
  listeners.add(listener)
  ticker ??= setInterval(() => {
    const now = trueTime()
    for (const each of listeners) each(now)
  }, 1000)
  listener(trueTime())
  return () => {
    listeners.delete(listener)
    if (listeners.size > 0) return
    clearInterval(ticker)
    ticker = undefined
  }
}
