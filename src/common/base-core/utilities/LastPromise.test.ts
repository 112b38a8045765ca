/*
 * Checks which handlers run when several are attached to the same promise, for success and for
 * failure.
 */
import { expect, test, vi } from 'vitest'
import { LastPromise } from './LastPromise'

test('only the newest handler of each kind hears of the outcome', async () => {
  const [first, last, failure] = [vi.fn(), vi.fn(), vi.fn()]
  const promise = new LastPromise((resolve) => setTimeout(resolve, 0, 'value'))
  expect(promise.then(first).catch(failure).then(last)).toBe(promise)
  // `await` calls `then` as well and so becomes the newest handler; that is why `last` has to be
  // attached again below.
  expect(await promise).toBe('value')
  promise.then(last)
  await Promise.resolve()
  expect([first, last, failure].map((handler) => handler.mock.calls)).toEqual([[], [['value']], []])
})

test('a failure reaches the newest handler for it', async () => {
  const [first, last, settled] = [vi.fn(), vi.fn(), vi.fn()]
  const failing = () => new LastPromise((_resolve, reject) => reject('no'))
  failing().then(undefined, first).catch(last)
  // `finally` registers for both outcomes, so it displaces `first` here.
  failing().catch(first).finally(settled)
  await new Promise((resolve) => setTimeout(resolve))
  expect(first).not.toHaveBeenCalled()
  expect(last).toHaveBeenCalledExactlyOnceWith('no')
  expect(settled).toHaveBeenCalledOnce()
})
