import { useEffect, useState } from 'react'
import { type Edges, throttle } from '@/platform/callLimits'
import { useLatest } from '@/platform/useLatest'

/** One throttle for the component's life, around whatever action it was last drawn with. */
export function useThrottled<Args extends unknown[]>(
  action: (...args: Args) => unknown,
  wait: number,
  edges?: Edges,
) {
  const latest = useLatest(action)
  const [limited] = useState(() => throttle((...args: Args) => latest.current(...args), wait, edges))
  useEffect(() => limited.cancel, [limited])
  return limited
}
