import { useState } from 'react'
import { useLatest } from './useLatest'

/**
 * Locks an action from the tap until its outcome, so that a double tap is one tap. Calls in between are
 * dropped and answer nothing.
 */
export function oneAtATime<Args extends unknown[], Result>(action: (...args: Args) => Result) {
  let running = false
  return async (...args: Args): Promise<Awaited<Result> | undefined> => {
    if (running) return
    running = true
    try {
      return await action(...args)
    } finally {
      running = false
    }
  }
}

/** One lock for the component's life, around whatever action it was last drawn with. */
export function useOneAtATime<Args extends unknown[], Result>(action: (...args: Args) => Result) {
  const latest = useLatest(action)
  return useState(() => oneAtATime((...args: Args) => latest.current(...args)))[0]
}
