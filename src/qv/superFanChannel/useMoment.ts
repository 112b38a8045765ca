import { useEffect, useState } from 'react'

/** Longer waits than these would end at once. */
const longestWait = 2 ** 31 - 1

/** The time, drawn anew when the next of these moments has come. */
export function useMoment(...moments: (number | undefined)[]): number {
  const [now, setNow] = useState(Date.now)
  const next = Math.min(...(moments.filter((moment) => moment !== undefined && moment >= now) as number[]))
  useEffect(() => {
    if (next === Number.POSITIVE_INFINITY) return
    const wait = Math.min(next - now + 1, longestWait)
    const timer = setTimeout(() => setNow(Date.now()), wait)
    return () => clearTimeout(timer)
  }, [next, now])
  return now
}
