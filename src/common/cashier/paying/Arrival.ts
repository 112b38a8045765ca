import { sleep } from '@/common/base-core/utilities/async'

/** A payment may reach the order this much later than the customer comes back from paying. */
const secondCheckAfter = 5000

/**
 * Money that may be on its way: a channel was asked for it, and has not said that none has left. The customer can
 * go back there and pay after all, so that every return to the app counts anew.
 */
export class Arrival {
  private latest = Number.NEGATIVE_INFINITY

  /** Money may have left until now. */
  expect() {
    this.latest = performance.now()
  }

  get isExpected() {
    return this.latest > 0
  }

  /** Asks, and asks again as long as the money may still arrive. */
  async ask<Answer>(question: () => Promise<Answer>, isFinal: (answer: Answer) => boolean): Promise<Answer> {
    for (;;) {
      const askedAt = performance.now()
      const answer = await question()
      if (isFinal(answer) || askedAt >= this.latest + secondCheckAfter) return answer
      await sleep(secondCheckAfter)
    }
  }
}
