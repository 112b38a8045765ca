/*
 * Checks duration texts, the shared server clock and the countdown under fake timers, so that time
 * passes only when a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { formatDuration } from './formatDuration'
import { ServerClock } from './ServerClock'
import { startCountdown } from './startCountdown'

// The 300 ms past the second matter: a rough 50,000 becomes 50,300, and 600 ms later the clock
// reads 50,900 because the repeat is ignored.
beforeEach(() => void vi.useFakeTimers({ now: 1_000_300 }))
afterEach(() => void vi.useRealTimers())

// Parts are rounded down, and the largest unit in the pattern takes the rest: 6,000,000 ms are 100
// minutes.
test.each([
  [299_500, 'mm:ss', '04:59'],
  [999, 'mm:ss', '00:00'],
  [6_000_000, 'mm:ss', '100:00'],
  [3_725_000, 'HH:mm:ss', '01:02:05'],
  [90_000_000, 'DD天HH时', '01天01时'],
])('%i ms in "%s" are %s', (duration, format, text) => {
  expect(formatDuration(duration, format)).toBe(text)
})

test("the server's time runs on, and a whole second that is told again does not set it back", () => {
  ServerClock.setSyncTime(50_000, true)
  vi.advanceTimersByTime(600)
  ServerClock.setSyncTime(50_000, true)
  expect(ServerClock.getCurrentTime()).toBe(50_900)
  ServerClock.setSyncTime(50_000)
  expect(ServerClock.getCurrentTime()).toBe(50_000)
})

test('a countdown keeps its seconds through a pause, and ends once', () => {
  const heard: (number | 'end')[] = []
  const countdown = startCountdown(
    3,
    (left) => heard.push(left),
    () => heard.push('end'),
  )
  vi.advanceTimersByTime(700)
  countdown.pause()
  vi.advanceTimersByTime(9000)
  expect(countdown.remaining()).toBe(2)
  countdown.start()
  vi.advanceTimersByTime(9000)
  expect(heard).toEqual([3, 2, 2, 1, 0, 'end'])
})
