import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { timer } from './timer'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['down', { fromTime: 3000 }, [3000, 2000, 1000, 0]],
  ['up', { fromTime: 0, toTime: '3000' }, [0, 1000, 2000, 3000]],
  ['down past an uneven end', { toTime: 0, timeSpan: 3000 }, [10000, 7000, 4000, 1000, -2000]],
  ['up short of an uneven end', { fromTime: 0, toTime: 10000, timeSpan: 3000 }, [0, 3000, 6000, 9000]],
  ['nowhere', { fromTime: 5, toTime: 5 }, []],
])('a timer counts %s', (_case, options, expected) => {
  const handler = vi.fn()
  timer(options)(handler)
  expect(handler).toHaveBeenCalledTimes(Math.min(1, expected.length))
  vi.runAllTimers()
  expect(handler.mock.calls).toEqual(expected.map((value, tick) => [value, tick]))
})

test('after a sleep the last two ticks that are due come together, never one past the end', () => {
  const values: number[] = []
  timer({ fromTime: 5000 })((value) => values.push(value))
  vi.setSystemTime(Date.now() + 2500)
  vi.advanceTimersByTime(1000)
  expect(values).toEqual([5000, 3000, 2000])
  vi.setSystemTime(Date.now() + 60_000)
  vi.runAllTimers()
  expect(values).toEqual([5000, 3000, 2000, 1000, 0])
})

test('a stopped timer goes on from where it was', () => {
  const values: number[] = []
  const start = timer({ fromTime: 3000 })
  const stop = start((value) => values.push(value))
  vi.advanceTimersByTime(1500)
  stop()
  vi.advanceTimersByTime(60_000)
  expect(values).toEqual([3000, 2000])
  start((value) => values.push(value))
  vi.advanceTimersByTime(1000)
  expect(values).toEqual([3000, 2000, 1000, 0])
  expect(() => start()).toThrow('请设置计时处理函数')
})
