import { useEffect, useRef } from 'react'
import { dayOf } from '@/common/base-core/utilities/clock'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { isOnline } from '@/platform/system'
import { useLatest } from '@/platform/useLatest'

const second = 1000

/**
 * Runs `ask` once the moment has come, so that a page which lies open goes with the clock: a sale begins, a
 * coupon can be had, a promised time is over. A page that is covered meanwhile asks when it is seen again, and one
 * without a network when that is back. For a moment that had passed before the page knew of it, nothing is asked.
 */
export function useWhenDue(moment: number | undefined, ask: () => unknown) {
  const latest = useLatest(ask)
  const isSeen = usePageVisible()
  const awaited = useRef<number>(undefined)

  useEffect(() => {
    awaited.current = moment !== undefined && moment > Date.now() ? moment : undefined
  }, [moment])
  useEffect(() => {
    if (!isSeen || awaited.current === undefined) return
    const look = () => {
      if (awaited.current === undefined || Date.now() < awaited.current || !isOnline()) return
      awaited.current = undefined
      clearInterval(timer)
      latest.current()
    }
    // The phone may sleep through the moment, or set its clock: a timer of that length would not know.
    const timer = setInterval(look, second)
    look()
    return () => clearInterval(timer)
  }, [isSeen, moment])
}

/** Runs `ask` when the page is seen on another day than the one it last asked on. */
export function useNewDay(ask: () => unknown) {
  const latest = useLatest(ask)
  const isSeen = usePageVisible()
  const today = useRef(dayOf(Date.now()))

  useEffect(() => {
    if (!isSeen) return
    const look = () => {
      const day = dayOf(Date.now())
      if (day === today.current || !isOnline()) return
      today.current = day
      latest.current()
    }
    const timer = setInterval(look, second)
    look()
    return () => clearInterval(timer)
  }, [isSeen])
}
