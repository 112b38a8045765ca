import { withLoading } from '@/qv/ordering/core/loading/loadingService'

/** Changes of the cart wait for each other, so that each is made to what the one before has left. */
let last: Promise<unknown> = Promise.resolve()
let pending = 0

/** What is on its way to the server is counted already. */
export const areChangesPending = () => pending > 0

export async function inTurn<Result>(
  change: () => Promise<Result>,
  { loading, onLast }: { loading: boolean; onLast(): void },
): Promise<Result> {
  const before = last
  const mustWait = pending > 0
  pending++
  const turn = withLoading(() => before, loading && mustWait).then(change)
  last = turn.catch(() => undefined)
  try {
    return await turn
  } finally {
    pending--
    if (pending === 0) onLast()
  }
}
