/** The callbacks that an operation of the platform takes beside the promise it returns. */
export interface Callbacks<Result> {
  success?: (result: Result) => void
  fail?: (error: unknown) => void
  complete?: (outcome: unknown) => void
}

/** Runs the work and tells its outcome both ways; with a `fail` callback nobody has to catch. */
export function withCallbacks<Result>(
  { success, fail, complete }: Callbacks<Result>,
  work: () => Result | Promise<Result>,
): Promise<Result> {
  let failureTold = false
  const outcome = (async () => {
    let result: Result
    try {
      result = await work()
    } catch (error) {
      fail?.(error)
      complete?.(error)
      failureTold = true
      throw error
    }
    success?.(result)
    complete?.(result)
    return result
  })()
  if (fail || complete)
    outcome.catch((error) => {
      // A callback that breaks is no failure of the work, and nobody has heard of it yet.
      if (!failureTold) throw error
    })
  return outcome
}

/** A failure whose text callers find under either name. */
export function failure(errMsg: string): Error & { errMsg: string } {
  return Object.assign(new Error(errMsg), { errMsg })
}
