type Handler = ((value: any) => any) | null | undefined

/**
 * A promise that only the newest handler hears of: who asks again takes the place of who asked before.
 * Handlers do not chain; each gets the promise's own value. It is there for callers outside the app.
 */
export class LastPromise<Value> extends Promise<Value> {
  static override get [Symbol.species]() {
    return Promise
  }

  private onFulfilled?: Handler
  private onRejected?: Handler

  // biome-ignore lint/suspicious/noThenProperty: it is a promise
  override then(onFulfilled?: Handler, onRejected?: Handler): any {
    // A function of its own for every call, so that the same handler given twice runs once.
    const fulfil = onFulfilled && ((value: Value) => onFulfilled(value))
    const reject = onRejected && ((reason: unknown) => onRejected(reason))
    if (fulfil) this.onFulfilled = fulfil
    if (reject) this.onRejected = reject
    super.then(
      (value) => {
        if (fulfil && fulfil === this.onFulfilled) fulfil(value)
      },
      (reason) => {
        // Without any handler the failure must not go unnoticed.
        if (!this.onRejected) throw reason
        if (reject === this.onRejected) reject?.(reason)
      },
    )
    return this
  }

  override catch(onRejected?: Handler): any {
    return this.then(undefined, onRejected)
  }

  override finally(onSettled?: (() => void) | null): any {
    return this.then(
      () => onSettled?.(),
      () => onSettled?.(),
    )
  }
}
