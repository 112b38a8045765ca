import { useEffect, useRef } from 'react'
import { useLatest } from '@/platform/useLatest'

/** Runs when the slide comes into view; not for the one that is in front from the beginning. */
export function useArrival(appeared: boolean, onArrival: () => void) {
  const latest = useLatest(onArrival)
  const before = useRef(appeared)
  useEffect(() => {
    if (appeared && !before.current) latest.current()
    before.current = appeared
  }, [appeared])
}
