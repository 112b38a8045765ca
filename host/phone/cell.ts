/*
 * Keeps one value outside React; a cell stores the new value before it tells its watchers, and
 * components follow it through `useCell`.
 */
import { useSyncExternalStore } from 'react'

/** A value that the screen follows. */
interface Cell<Value> {
  get(): Value
  set(next: Value): void
  subscribe(watcher: () => void): () => void
}

export function cell<Value>(initial: Value): Cell<Value> {
  let value = initial
  const watchers = new Set<() => void>()
  return {
    get: () => value,
    set(next) {
      value = next
      for (const watcher of watchers) watcher()
    },
    subscribe(watcher) {
      watchers.add(watcher)
      return () => void watchers.delete(watcher)
    },
  }
}

/**
 * `subscribe` and `get` use no `this`, so they still work when taken out of the cell.
 */
export function useCell<Value>({ subscribe, get }: Cell<Value>): Value {
  return useSyncExternalStore(subscribe, get)
}
