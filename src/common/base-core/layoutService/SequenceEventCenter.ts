type Handler<Params> = (params: Params) => void

interface LengthChange {
  newVal: number
  oldVal: number
}

/** Handlers in the order of their coming, of which only the newest is told. */
export class SequenceEventCenter<Params> {
  private handlers: Handler<Params>[] = []
  private readonly watchers = new Set<Handler<LengthChange>>()
  private readonly lengthChange = {
    on: (watcher: Handler<LengthChange>) => void this.watchers.add(watcher),
    off: (watcher: Handler<LengthChange>) => void this.watchers.delete(watcher),
  }

  /** Also makes one that has come before the newest. */
  on(handler: Handler<Params>) {
    this.change([...this.without(handler), handler])
  }

  off(handler: Handler<Params>) {
    this.change(this.without(handler))
  }

  getLength() {
    return this.handlers.length
  }

  getLengthChange() {
    return this.lengthChange
  }

  /** Answers a function that tells the same handler again, even when newer ones have come. */
  trigger(params: Params): Handler<Params> {
    const newest = this.handlers.at(-1)
    newest?.(params)
    return (next) => newest?.(next)
  }

  private without(handler: Handler<Params>) {
    return this.handlers.filter((each) => each !== handler)
  }

  private change(next: Handler<Params>[]) {
    const oldVal = this.handlers.length
    this.handlers = next
    if (next.length === oldVal) return
    for (const watcher of this.watchers) watcher({ newVal: next.length, oldVal })
  }
}
