import { useEffect } from 'react'
import { useLatest } from './useLatest'

/**
 * What comes with each event, as its handlers get it. A module declares the events that it fires:
 *
 *     declare module '@/platform/events' {
 *       interface AppEvents { orderPlaced: [order: PlacedOrder]; orderListLeft: [] }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: it is filled by those who fire the events
export interface AppEvents {}

type Handler = (...args: any[]) => unknown
type AnyEvents = Record<string, any[]>
type Arguments<Events, Name extends keyof Events> = Events[Name] extends unknown[] ? Events[Name] : never

/** Named events inside one bundle: whoever listens is called in the order of listening. */
export class EventCenter<Events = AnyEvents> {
  private readonly handlers = new Map<string, Handler[]>()

  on<Name extends keyof Events & string>(
    name: Name,
    handler: (...args: Arguments<Events, Name>) => unknown,
  ): this {
    this.handlers.set(name, [...(this.handlers.get(name) ?? []), handler])
    return this
  }

  once<Name extends keyof Events & string>(
    name: Name,
    handler: (...args: Arguments<Events, Name>) => unknown,
  ): this {
    const first: typeof handler & { origin?: Handler } = (...args) => {
      this.off(name, first)
      return handler(...args)
    }
    first.origin = handler
    return this.on(name, first)
  }

  /** Listening whose end is up to whoever holds what this returns. */
  addEventListener<Name extends keyof Events & string>(
    name: Name,
    handler: (...args: Arguments<Events, Name>) => unknown,
  ): { remove(): void } {
    this.on(name, handler)
    return { remove: () => void this.off(name, handler) }
  }

  /** Without a handler, every handler of the name goes. */
  off(name: keyof Events & string, handler?: Handler): this {
    const rest = handler
      ? (this.handlers.get(name) ?? []).filter(
          (each) => each !== handler && (each as { origin?: Handler }).origin !== handler,
        )
      : []
    if (rest.length > 0) this.handlers.set(name, rest)
    else this.handlers.delete(name)
    return this
  }

  isHeard(name: keyof Events & string): boolean {
    return this.handlers.has(name)
  }

  trigger<Name extends keyof Events & string>(name: Name, ...args: Arguments<Events, Name>): this {
    for (const handler of this.handlers.get(name) ?? []) handler(...args)
    return this
  }
}

export const eventCenter = new EventCenter<AppEvents>()

/** The same events, for names that come from outside: from a link, a web page, or the caller of a control. */
export const eventsByName = eventCenter as unknown as EventCenter

/** Listens on the bundle's event centre while the component is there. */
export function useEvent<Name extends keyof AppEvents & string>(
  name: Name,
  listener: (...args: Arguments<AppEvents, Name>) => unknown,
) {
  const latest = useLatest(listener)
  useEffect(
    () => eventCenter.addEventListener(name, (...args) => latest.current(...args)).remove,
    [name, latest],
  )
}
