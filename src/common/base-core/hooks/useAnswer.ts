import { useEffect, useState } from 'react'

export interface Answer<Value> {
  state: 'waiting' | 'failed' | 'there'
  /** The last one that came; it stays while a newer question is open, and when that fails. */
  value?: Value
  retry(): void
}

/** Asks when it is first drawn and whenever `ask` is another function. Only the newest answer counts. */
export function useAnswer<Value>(ask: () => Promise<Value>): Answer<Value> {
  const [answer, setAnswer] = useState<Omit<Answer<Value>, 'retry'>>({ state: 'waiting' })
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    let isWanted = true
    setAnswer((last) => ({ ...last, state: 'waiting' }))
    ask().then(
      (value) => isWanted && setAnswer({ state: 'there', value }),
      () => isWanted && setAnswer((last) => ({ ...last, state: 'failed' })),
    )
    return () => {
      isWanted = false
    }
  }, [ask, attempt])

  return { ...answer, retry: () => setAttempt((count) => count + 1) }
}
