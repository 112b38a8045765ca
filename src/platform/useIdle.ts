import { useEffect } from 'react'
import { useLatest } from './useLatest'

const acts = ['pointerdown', 'wheel', 'scroll', 'keydown'] as const

/** Runs `then` when the customer has done nothing for so many ms, and again after the next act. Off without a time. */
export function useIdle(time: number | undefined, then: () => void) {
  const latest = useLatest(then)
  useEffect(() => {
    if (time === undefined) return
    let timer: ReturnType<typeof setTimeout>
    const begin = () => {
      clearTimeout(timer)
      timer = setTimeout(() => latest.current(), time)
    }
    begin()
    for (const act of acts) document.addEventListener(act, begin, { capture: true, passive: true })
    return () => {
      clearTimeout(timer)
      for (const act of acts) document.removeEventListener(act, begin, { capture: true })
    }
  }, [time])
}
