interface Turn {
  owner: string
  begin: () => void
}

const longestTurn = 10_000

/** Lets one at a time change the route stack: the bundles and the phone itself, in the order they ask. */
export class RouteLock {
  private readonly waiting: Turn[] = []
  private holder: string | undefined
  private alarm: ReturnType<typeof setTimeout> | undefined

  /** `onFree` runs whenever nobody is left who changes the stack. */
  constructor(private readonly onFree: () => void) {}

  take(owner: string): Promise<void> {
    return new Promise((begin) => {
      this.waiting.push({ owner, begin })
      if (!this.holder) this.next()
    })
  }

  /** Only who has the turn can end it. */
  release(owner: string) {
    if (this.holder === owner) this.next()
  }

  hasTurn = (owner: string) => this.holder === owner

  /** For a container that is gone: it waits no longer and holds nothing. */
  forget(owner: string) {
    for (let place = this.waiting.length - 1; place >= 0; place--) {
      if (this.waiting[place].owner === owner) this.waiting.splice(place, 1)
    }
    if (this.holder !== owner) return
    console.warn(`${owner} was closed while it changed the route stack.`)
    this.next()
  }

  async run<Result>(owner: string, move: () => Result | Promise<Result>): Promise<Result> {
    await this.take(owner)
    return this.finish(owner, move)
  }

  /** The turn that the owner has ends with this move. */
  async finish<Result>(owner: string, move: () => Result | Promise<Result>): Promise<Result> {
    try {
      return await move()
    } finally {
      this.release(owner)
    }
  }

  private next() {
    clearTimeout(this.alarm)
    const turn = this.waiting.shift()
    this.holder = turn?.owner
    if (!turn) return this.onFree()
    this.alarm = setTimeout(() => {
      console.warn(`${turn.owner} held the route stack for more than ${longestTurn / 1000} s.`)
      this.next()
    }, longestTurn)
    turn.begin()
  }
}
