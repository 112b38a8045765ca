import { useEffect, useRef } from 'react'
import type { FloatingHolderHandle } from '@/common/base-components/FloatingHolder'

/** Keeps the fix bar out of the way until a second after the last scrolling. */
export function useFixBar() {
  const interconnectRef = useRef<FloatingHolderHandle>(null)
  const reopening = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(reopening.current), [])

  function hideWhileScrolling() {
    const bar = interconnectRef.current
    if (!bar) return
    bar.close()
    clearTimeout(reopening.current)
    reopening.current = setTimeout(bar.open, 1000)
  }
  return { interconnectRef, hideWhileScrolling }
}
