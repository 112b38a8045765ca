type Operation = (...args: any[]) => any
/** Gets the operation's arguments and the next step; what it returns is the operation's result. */
type OperationMiddleware = (args: any[], next: Operation) => any

const middlewares = new Map<string, OperationMiddleware[]>()

/** Puts a step before an operation, named by its space and its own name ("nav", "navigateTo"). */
export function addMiddleware(space: string, operation: string, middleware: OperationMiddleware) {
  const key = `${space}.${operation}`
  middlewares.set(key, [...(middlewares.get(key) ?? []), middleware])
}

/** The operation with every step that is registered for it when it is called. */
export function throughMiddlewares<Wrapped extends Operation>(
  space: string,
  name: string,
  operation: Wrapped,
): Wrapped {
  return ((...args: Parameters<Wrapped>) =>
    (middlewares.get(`${space}.${name}`) ?? []).reduceRight<Operation>(
      (next, middleware) =>
        (...given) =>
          middleware(given, next),
      operation,
    )(...args)) as Wrapped
}
