/** The callbacks that an operation of the platform takes beside the promise it returns. */
export interface Callbacks<Result> {
  success?: (result: Result) => void
  fail?: (error: any) => void
  complete?: (outcome: any) => void
}

/** Runs the work and tells its outcome both ways; with a `fail` callback nobody has to catch. */
export function withCallbacks<Result>(callbacks: Callbacks<Result>, work: () => Result | Promise<Result>) {
  const outcome = (async () => {
    try {
      const result = await work()
      callbacks.success?.(result)
      callbacks.complete?.(result)
      return result
    } catch (error) {
      callbacks.fail?.(error)
      callbacks.complete?.(error)
      throw error
    }
  })()
  if (callbacks.fail || callbacks.complete) outcome.catch(() => undefined)
  return outcome
}
