/*
 * Tests the lock, the shared run, the queue and the retry on fake timers, so delays pass only when
 * a test advances them. Promise callbacks need the asynchronous timer calls, which let them run
 * between the steps.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asyncLockCreator, asyncQueueCreator, retry, runLockCreator } from './async'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const after = <Value>(delay: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(() => resolve(value), delay))

test('a lock is free again once it is let go, at once or later', () => {
  const { lock, unlock } = runLockCreator()
  expect([lock(), lock()]).toEqual([true, false])
  unlock()
  expect(lock()).toBe(true)
  unlock(100)
  expect(lock()).toBe(false)
  vi.advanceTimersByTime(100)
  expect(lock()).toBe(true)
})

test('calls during a run share it, and a failure frees the way too', async () => {
  const run = vi.fn(async (text: string) => {
    if (text === 'bad') throw new Error(text)
    return text
  })
  const locked = asyncLockCreator(run)
  // The second call arrives while the first is running, so it gets 'a' and its own argument 'b' is
  // never used.
  expect(await Promise.all([locked('a'), locked('b')])).toEqual(['a', 'a'])
  await expect(locked('bad')).rejects.toThrow('bad')
  expect(await locked('c')).toBe('c')
  // The three runs are 'a', 'bad' and 'c'.
  expect(run).toHaveBeenCalledTimes(3)
})

test.each([
  ['one after the other', false, ['slow']],
  ['at once', true, ['slow', 'quick']],
])('queued tasks run %s, and their results come in order', async (_case, fast, startedFirst) => {
  const started: string[] = []
  const results: string[] = []
  const enqueue = asyncQueueCreator({ fast })
  const task = (name: string, delay: number) => {
    started.push(name)
    return after(delay, name)
  }
  enqueue(task, 'slow', 100)?.then((name) => results.push(name))
  enqueue(task, 'quick', 10)?.then((name) => results.push(name))
  // After 50 ms a task of 10 ms would be done if it had started. With `fast` it has, yet its
  // result is held back until the slow one, due at 100 ms, has delivered.
  await vi.advanceTimersByTimeAsync(50)
  expect([started, results]).toEqual([startedFirst, []])
  await vi.runAllTimersAsync()
  expect([started, results]).toEqual([
    ['slow', 'quick'],
    ['slow', 'quick'],
  ])
})

test('the judge says when to stop trying', async () => {
  const run = vi.fn(async (count: number) => count * 10)
  // Counting starts at 0, so the judge accepts the third run: 2 * 10 gives the data 20. Two runs
  // have happened by 399 ms, and the third comes at 400.
  const attempt = retry(run, ({ count }) => (count === 2 ? 'success' : 'again'))
  await vi.advanceTimersByTimeAsync(399)
  expect(run).toHaveBeenCalledTimes(2)
  await vi.advanceTimersByTimeAsync(1)
  expect(await attempt).toEqual({ data: 20, count: 2 })
  // A verdict of 'fail' rejects after the first run, with that run's data and count instead of an
  // error.
  await expect(retry(run, () => 'fail')).rejects.toEqual({ data: 0, count: 0 })
})
