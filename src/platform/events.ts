import { useEffect } from 'react'
import { useLatest } from './useLatest'

type Handler = (...args: any[]) => unknown

/** Named events inside one bundle: whoever listens is called in the order of listening. */
export class EventCenter {
  private readonly handlers = new Map<string, Handler[]>()

  on(name: string, handler: Handler): this {
    this.handlers.set(name, [...(this.handlers.get(name) ?? []), handler])
    return this
  }

  once(name: string, handler: Handler): this {
    const first: Handler & { origin?: Handler } = (...args) => {
      this.off(name, first)
      return handler(...args)
    }
    first.origin = handler
    return this.on(name, first)
  }

  /** Listening whose end is up to whoever holds what this returns. */
  addEventListener(name: string, handler: Handler): { remove(): void } {
    this.on(name, handler)
    return { remove: () => void this.off(name, handler) }
  }

  /** Without a handler, every handler of the name goes. */
  off(name: string, handler?: Handler): this {
    const rest = handler
      ? (this.handlers.get(name) ?? []).filter(
          (each) => each !== handler && (each as { origin?: Handler }).origin !== handler,
        )
      : []
    if (rest.length > 0) this.handlers.set(name, rest)
    else this.handlers.delete(name)
    return this
  }

  isHeard(name: string): boolean {
    return this.handlers.has(name)
  }

  trigger(name: string, ...args: unknown[]): this {
    for (const handler of this.handlers.get(name) ?? []) handler(...args)
    return this
  }
}

export const eventCenter = new EventCenter()

/** Listens on the bundle's event centre while the component is there. */
export function useEvent<Payload>(name: string, listener: (payload: Payload) => unknown) {
  const latest = useLatest(listener)
  useEffect(() => eventCenter.addEventListener(name, (payload) => latest.current(payload)).remove, [name])
}
