export interface Edges {
  /** The first call of a burst runs at once. */
  leading?: boolean
  /** The last call of a burst runs when the burst is over. */
  trailing?: boolean
}

interface LimitedCall<Args extends unknown[]> {
  (...args: Args): void
  /** Ends the burst and forgets the call that waits for that: the next one is a first. */
  cancel(): void
}

/** At most one run in `wait` milliseconds, however often it is called. */
export function throttle<Args extends unknown[]>(
  action: (...args: Args) => unknown,
  wait: number,
  { leading = true, trailing = true }: Edges = {},
): LimitedCall<Args> {
  return limited(action, wait, { leading, trailing, stretched: false })
}

/** One run for a burst of calls, which lasts until `wait` milliseconds pass without one. */
export function debounce<Args extends unknown[]>(
  action: (...args: Args) => unknown,
  wait: number,
  { leading = false, trailing = true }: Edges = {},
): LimitedCall<Args> {
  return limited(action, wait, { leading, trailing, stretched: true })
}

function limited<Args extends unknown[]>(
  action: (...args: Args) => unknown,
  wait: number,
  { leading, trailing, stretched }: Required<Edges> & { stretched: boolean },
): LimitedCall<Args> {
  let burstEnd = 0
  let waiting: ReturnType<typeof setTimeout> | undefined

  function call(...args: Args) {
    const now = performance.now()
    const first = now >= burstEnd
    if (first || stretched) burstEnd = now + wait
    clearTimeout(waiting)
    if (first && leading) action(...args)
    else if (trailing) waiting = setTimeout(runLast, burstEnd - now, args)
  }

  function runLast(args: Args) {
    if (!stretched) burstEnd = performance.now() + wait
    action(...args)
  }

  function cancel() {
    clearTimeout(waiting)
    burstEnd = 0
  }

  return Object.assign(call, { cancel })
}
