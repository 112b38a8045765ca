/** Lets others wait for a piece of work. Its owner sets `locked`, does the work and calls `unLock`. */
export class Lock<Data extends object = object> {
  locked = false
  data: Partial<Data> = {}
  private waiters: ((data: Partial<Data>) => void)[] = []

  waiting(): Promise<Partial<Data>> {
    return this.locked ? new Promise((resolve) => this.waiters.push(resolve)) : Promise.resolve(this.data)
  }

  unLock(data: Partial<Data> = {}) {
    this.locked = false
    this.data = data
    for (const resolve of this.waiters.splice(0)) resolve(data)
  }
}
