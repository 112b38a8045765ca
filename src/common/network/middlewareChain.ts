import type { Handler, HandlerSet, Middleware, MiddlewareFn, MiddlewareList, Place } from './types'

/** A new list with the middleware beside the named neighbour, or at the end when there is none. */
export function insertMiddleware(
  list: MiddlewareList,
  middleware: Middleware | MiddlewareFn,
  { insertAfter, insertBefore }: Place = {},
): MiddlewareList {
  const neighbour = insertAfter ?? insertBefore
  const position = neighbour ? list.findIndex((each) => each && each.name === neighbour) : -1
  return position < 0
    ? [...list, middleware]
    : list.toSpliced(insertAfter ? position + 1 : position, 0, middleware)
}

/** The handlers of one kind, in the order in which they run. */
export function extractMiddleware<Key extends keyof HandlerSet>(
  sets: HandlerSet[],
  { key, reverse = false }: { key: Key; reverse?: boolean },
): NonNullable<HandlerSet[Key]>[] {
  const handlers = sets.flatMap((set) => set[key] ?? []) as NonNullable<HandlerSet[Key]>[]
  return reverse ? handlers.reverse() : handlers
}

/** One function out of many, each of which decides whether the next one runs. */
export function compose<Context>(handlers: Handler<Context>[]): (context: Context) => Promise<void> {
  return (context) => {
    const step = async (position: number): Promise<void> =>
      handlers[position]?.(context, () => step(position + 1))
    return step(0)
  }
}
