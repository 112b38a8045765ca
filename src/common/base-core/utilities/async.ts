type Run = (...args: any[]) => any

export function tryCatch<Value, Fallback>(run: () => Value, fallback: Fallback): Value | Fallback {
  try {
    return run()
  } catch {
    return fallback
  }
}

export const sleep = (duration: number) => new Promise<void>((resolve) => setTimeout(resolve, duration))

export function runLockCreator() {
  let locked = false
  const free = () => {
    locked = false
  }
  return {
    /** Answers whether the lock was free; it is taken now. */
    lock(): boolean {
      const wasFree = !locked
      locked = true
      return wasFree
    },
    unlock(delay = 0) {
      if (delay) setTimeout(free, delay)
      else free()
    },
  }
}

/** A call during a run gets that run's promise, whatever its own arguments are. */
export function asyncLockCreator<Args extends unknown[], Result>(
  run: (...args: Args) => Result | Promise<Result>,
) {
  let running: Promise<Result> | undefined
  return (...args: Args): Promise<Result> => {
    running ??= (async () => run(...args))().finally(() => {
      running = undefined
    })
    return running
  }
}

/**
 * Runs one task after the other; a task that fails fails all that come after it. With `fast` every task
 * starts at once and only the results keep the order.
 */
export function asyncQueueCreator({ fast = false } = {}) {
  let end: Promise<any> = Promise.resolve()
  return <Task extends Run>(
    task: Task | undefined,
    ...args: Parameters<Task>
  ): Promise<Awaited<ReturnType<Task>>> | undefined => {
    if (typeof task !== 'function') return undefined
    const start = async () => task(...args)
    if (fast) {
      const started = start()
      // Its turn may come long after it has failed.
      started.catch(() => undefined)
      end = end.then(() => started)
    } else end = end.then(start)
    return end
  }
}

interface Attempt<Data> {
  data: Data
  /** 0 for the first one. */
  count: number
}

/** Tries until the judge is content, or gives up; a failure of either function ends it too. */
export async function retry<Data>(
  run: (count: number) => Data | Promise<Data>,
  judge: (attempt: Attempt<Data>) => unknown,
  interval = 200,
): Promise<Attempt<Data>> {
  for (let count = 0; ; count++) {
    const attempt = { data: await run(count), count }
    const verdict = judge(attempt)
    if (verdict === 'success') return attempt
    if (verdict === 'fail') throw attempt
    await sleep(interval)
  }
}
