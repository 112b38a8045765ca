import { withLoading } from '@/qv/ordering/core/loading/loadingService'

/** Changes of the cart wait for each other, so that each is made to what the one before has left. */
let last: Promise<unknown> = Promise.resolve()
let pending = 0

/** What is on its way to the server is counted already. */
export const areChangesPending = () => pending > 0

/**
 * What waits behind a change that was lost is dropped with it: on a dead line each would wait as long again. It gets the
 * same outcome, of which the customer has been told.
 */
export async function inTurn<Result>(
  change: () => Promise<Result>,
  { loading, isLost, onLast }: { loading: boolean; isLost(result: Result): boolean; onLast(): void },
): Promise<Result> {
  const before = last
  const mustWait = pending > 0
  pending++
  let isDropped = false
  const turn = withLoading(() => before, loading && mustWait).then((lost) => {
    isDropped = mustWait && lost !== undefined
    return isDropped ? (lost as Result) : change()
  })
  last = turn.then((result) => (isDropped || isLost(result) ? result : undefined)).catch(() => undefined)
  try {
    return await turn
  } finally {
    pending--
    if (pending === 0) onLast()
  }
}
