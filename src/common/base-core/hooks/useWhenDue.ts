import { useEffect, useRef, useState } from 'react'
import { midnightOf, trueTime } from '@/common/base-core/utilities/clock'
import { day, minute } from '@/common/base-core/utilities/durations'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { isOnline } from '@/platform/system'
import { useLatest } from '@/platform/useLatest'

const second = 1000
/** By so much `trueTime` may be ahead of the server's clock. */
const ahead = 5 * second

/**
 * Runs `ask` once the moment has come, so that a page which lies open goes with the clock: a sale begins, a
 * coupon can be had, a promised time is over. A page that is covered meanwhile asks when it is seen again, and one
 * without a network when that is back. For a moment that had passed before the page knew of it, nothing is asked.
 * If the answer leaves the moment as it was, the server's clock may not have come so far: it is asked once more.
 */
export function useWhenDue(moment: number | undefined, ask: () => unknown) {
  const latest = useLatest(ask)
  const isSeen = usePageVisible()
  const awaited = useRef<number>(undefined)

  useEffect(() => {
    awaited.current = moment !== undefined && moment > trueTime() ? moment : undefined
  }, [moment])
  useEffect(() => {
    if (!isSeen || moment === undefined) return
    const look = () => {
      const now = trueTime()
      // Also when the phone's clock was ahead, and a reply has put it right.
      if (now < moment) awaited.current = moment
      if (awaited.current === undefined || now < awaited.current || !isOnline()) return
      awaited.current = now < moment + ahead ? moment + ahead : undefined
      latest.current()
    }
    // The phone may sleep through the moment, or set its clock: a timer of that length would not know.
    const timer = setInterval(look, second)
    look()
    return () => clearInterval(timer)
  }, [isSeen, moment])
}

/** Runs `ask` each time that one of many moments has come; `next` names the first of them after a time. */
export function useEachDue(next: (after: number) => number | undefined, ask: () => unknown) {
  // By the phone's clock, so that it goes along when a reply puts that right.
  const [askedAt, setAskedAt] = useState(Date.now)
  useWhenDue(next(askedAt + trueTime() - Date.now()), () => {
    setAskedAt(Date.now())
    ask()
  })
}

/** Runs `ask` when the restaurants' day is another one: late enough that the server speaks of the new day too. */
export const useNewDay = (ask: () => unknown) =>
  useEachDue((after) => midnightOf(after - ahead) + day + ahead, ask)

/** Runs `ask` when the phone was put away with the page open, and tells it since when. */
export function useAfterSleep(ask: (since: number) => unknown) {
  const latest = useLatest(ask)
  const isSeen = usePageVisible()
  useEffect(() => {
    if (!isSeen) return
    let awake = Date.now()
    const timer = setInterval(() => {
      // A locked phone may wake the page from time to time.
      if (document.hidden) return
      const since = awake
      awake = Date.now()
      if (awake > since + minute) latest.current(since)
    }, second)
    return () => clearInterval(timer)
  }, [isSeen])
}
