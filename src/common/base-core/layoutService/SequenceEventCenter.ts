type Handler<Params> = (params: Params) => void

export interface LengthChange {
  newVal: number
  oldVal: number
}

export interface Delivery<Params> {
  params: Params
  /** "post": the newest handler comes first. */
  order: 'post' | 'pre'
  /** Only the first handler in this order. */
  once: boolean
}

/** Handlers in the order of their coming, of which usually the newest alone is told. */
export class SequenceEventCenter<Params> {
  private handlers: Handler<Params>[] = []
  private readonly watchers = new Set<Handler<LengthChange>>()
  private readonly lengthChange = {
    on: (watcher: Handler<LengthChange>) => void this.watchers.add(watcher),
    off: (watcher: Handler<LengthChange>) => void this.watchers.delete(watcher),
  }

  on(handler: Handler<Params>) {
    this.change([...this.handlers, handler])
  }

  off(handler: Handler<Params>) {
    this.change(this.handlers.filter((each) => each !== handler))
  }

  getLength() {
    return this.handlers.length
  }

  getLengthChange() {
    return this.lengthChange
  }

  /** Answers a function that tells the same handlers again, even when newer ones have come. */
  trigger({ params, order, once }: Delivery<Params>): Handler<Params> {
    const inOrder = order === 'post' ? this.handlers.toReversed() : this.handlers
    const told = once ? inOrder.slice(0, 1) : inOrder
    const tell = (next: Params) => {
      for (const handler of told) handler(next)
    }
    tell(params)
    return tell
  }

  private change(next: Handler<Params>[]) {
    const oldVal = this.handlers.length
    this.handlers = next
    if (next.length === oldVal) return
    for (const watcher of this.watchers) watcher({ newVal: next.length, oldVal })
  }
}
