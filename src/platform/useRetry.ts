import { useEffect, useRef } from 'react'
import { toastNotLoaded } from './feedback'
import { useOneAtATime } from './oneAtATime'

/** When the customer last had something loaded again, until it is known what came of that. */
let askedAt: number | undefined

/** Longer than a request waits. */
const patience = 20_000

function tellOfSecondFailure() {
  if (askedAt !== undefined && performance.now() - askedAt < patience) void toastNotLoaded()
  askedAt = undefined
}

/** What has come is drawn meanwhile. */
const drawing = 300

/**
 * For what stands in the place of something that did not come. After a second failure it looks as before, whether it
 * has stayed or is drawn anew, so that failure is told.
 */
export function useRetry(retry: () => unknown) {
  const isThere = useRef(false)
  useEffect(() => {
    isThere.current = true
    tellOfSecondFailure()
    return () => {
      isThere.current = false
    }
  }, [])
  return useOneAtATime(async () => {
    askedAt = performance.now()
    const answer = retry()
    if (!(answer instanceof Promise)) return
    await answer
    setTimeout(() => isThere.current && tellOfSecondFailure(), drawing)
  })
}
