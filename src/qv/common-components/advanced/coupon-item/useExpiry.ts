import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { elementOf } from '@/platform/element'
import { watch } from '@/platform/seen'
import { type Instant, subscribeCouponCountdown } from './expiry'

export interface Validity {
  validStartTime?: Instant
  validEndTime?: Instant
  /** Of an order for later. */
  bookingTime?: Instant
}

/**
 * Follows `calculateExpiryCountdown` or `getIsExpired`, and draws again only when its answer changes. With a
 * `view` it rests while that is off the screen: a hundred texts changed at once cost a frame every second.
 */
export function useExpiry<Answer>(
  read: (end: Instant, start: Instant, booked: Instant) => Answer,
  { validEndTime, validStartTime, bookingTime }: Validity,
  view?: RefObject<View | null>,
): Answer {
  const [answer, setAnswer] = useState(() => read(validEndTime, validStartTime, bookingTime))
  useEffect(() => {
    const update = () => setAnswer(read(validEndTime, validStartTime, bookingTime))
    if (!validEndTime) return update()
    const unsubscribe = subscribeCouponCountdown(update)
    const element = elementOf(view?.current ?? null)
    const unwatch =
      element && watch(element, 0, (isSeen) => (isSeen ? subscribeCouponCountdown(update) : unsubscribe()))
    return () => {
      unwatch?.()
      unsubscribe()
    }
  }, [read, validEndTime, validStartTime, bookingTime, view])
  return answer
}
