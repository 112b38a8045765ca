/*
 * Checks the limit at its edge: with the usual wait of 1000 milliseconds, a call at exactly 1000
 * is dropped and one at 1001 runs.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { throttleAsync } from './throttleAsync'

test('a call goes through when more than the wait has passed since the last that did', async () => {
  onTestFinished(() => void vi.useRealTimers())
  const call = throttleAsync(async (time: number) => time)
  const answers = [0, 1000, 1001].map((time) => {
    vi.setSystemTime(time)
    return call(time)
  })
  expect(await Promise.all(answers)).toEqual([0, undefined, 1001])
})
