/** Runs the operation at most once in `wait` milliseconds. A call that is dropped answers nothing, not a promise. */
export function throttleAsync<This, Args extends unknown[], Result>(
  operation: (this: This, ...args: Args) => Promise<Result>,
  wait = 1000,
) {
  let lastAccepted = Number.NEGATIVE_INFINITY
  return function (this: This, ...args: Args): Promise<Result> | undefined {
    if (Date.now() - lastAccepted <= wait) return
    lastAccepted = Date.now()
    return operation.apply(this, args)
  }
}
