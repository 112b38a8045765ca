type Functions = Record<string, (...given: never[]) => unknown>

const each = (functions: Functions, creatorOf: (run: Functions[string]) => (...given: never[]) => unknown) =>
  Object.fromEntries(Object.entries(functions).map(([name, run]) => [name, creatorOf(run)]))

/** Operations as action creators: dispatched, each runs and answers a promise of its result. */
export const dispatched = (functions: Functions) =>
  each(
    functions,
    (run) =>
      (...given) =>
      async () =>
        run(...given),
  )

/** Those that answer nothing run when they are called. Some callers dispatch them, others do not. */
export const atOnce = (functions: Functions) =>
  each(functions, (run) => (...given) => {
    const done = run(...given)
    return () => done
  })
