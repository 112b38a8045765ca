import { useEffect, useState } from 'react'
import { asClock } from '@/common/base-core/number'
import { isOnline } from '@/platform/system'
import { useLatest } from '@/platform/useLatest'
import { type AppendState, getAppendLeftSeconds } from './appendTimes'

/** With more time left than this there is no hurry to show. */
const LONGEST_COUNTDOWN = 300

/** The time that is left for an addition, or an empty text. It runs on while other pages lie above. */
export function useAppendCountdown(info: AppendState, onTickOver?: () => void): string {
  const end = info.isAppend && info.isAppending && !info.bookingDate && info.appendingEndTime
  const [left, setLeft] = useState(0)
  const over = useLatest(onTickOver)

  useEffect(() => {
    const atStart = end ? getAppendLeftSeconds(end) : 0
    if (!end || atStart <= 0) return
    setLeft(atStart)
    // By the clock, because timers fall behind while the app sleeps.
    const timer = setInterval(() => {
      const seconds = getAppendLeftSeconds(end)
      setLeft(seconds)
      // What the end changes needs the network.
      if (seconds > 0 || !isOnline()) return
      clearInterval(timer)
      over.current?.()
    }, 1000)
    return () => {
      clearInterval(timer)
      setLeft(0)
    }
  }, [end])

  return left > 0 && left <= LONGEST_COUNTDOWN ? asClock(left) : ''
}
