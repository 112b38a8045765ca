import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { debounce, throttle } from './callLimits'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

const first = { leading: true, trailing: false }

test.each([
  ['throttle, first call', throttle, first, [0, 100, 300, 500, 600], [0, 300, 600]],
  ['throttle, first and last call', throttle, undefined, [0, 100, 200, 350], [0, 300, 600]],
  ['debounce, first call', debounce, first, [0, 200, 400, 700], [0, 700]],
  ['debounce, last call', debounce, undefined, [0, 200, 400], [700]],
  ['debounce, first and last call', debounce, { leading: true }, [0, 200, 1000], [0, 500, 1000]],
])('%s', (_name, limit, edges, calls, runs) => {
  const ran: number[] = []
  const start = performance.now()
  const call = limit(() => ran.push(performance.now() - start), 300, edges)
  for (const time of calls) setTimeout(call, time)
  vi.runAllTimers()
  expect(ran).toEqual(runs)
})

test('a call that waits can be forgotten', () => {
  const action = vi.fn()
  const call = debounce(action, 300)
  call()
  call.cancel()
  vi.runAllTimers()
  expect(action).not.toHaveBeenCalled()
})
