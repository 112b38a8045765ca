/** Changes of the order that the server has not answered yet. */
let pending = 0
let waiting: (() => void)[] = []

export const areChangesPending = () => pending > 0

/** Runs a change. What waits for all of them goes on when the last one is answered. */
export async function whilePending<Result>(
  change: () => Promise<Result>,
  onLast: () => void,
): Promise<Result> {
  pending++
  try {
    return await change()
  } finally {
    pending--
    if (pending === 0) {
      onLast()
      const ready = waiting
      waiting = []
      for (const go of ready) go()
    }
  }
}

/** Whoever places or pays the order waits for this first. */
export const changesSettled = () =>
  pending === 0 ? Promise.resolve() : new Promise<void>((resolve) => waiting.push(resolve))

let lastTap: Promise<unknown> | undefined

/**
 * Quick taps reach the server one after the other, and any other change after them: a minus that overtook its plus would
 * find nothing to take off. What waits behind a tap that is given up is given up with it.
 */
export function inTurn<Result>(send: () => Promise<Result>, { isTap }: { isTap: boolean }): Promise<Result> {
  const turn = lastTap ? lastTap.then(send) : send()
  const end = () => {
    if (lastTap === turn) lastTap = undefined
  }
  if (isTap) lastTap = turn
  turn.then(end, end)
  return turn
}
