/*
 * Checks how order times turn into text: patterns with and without leading zeros, input that is
 * padded, lacks a clock time or is no time, and the day words of a time window. The expected texts
 * hang on 5 September 2026, 08:10 local time.
 */
import { expect, test, vi } from 'vitest'
import { formatTime, getBookingDate } from './times'

const morning = +new Date('2026-09-05T08:10:00')

test('a single letter has no zero before it', () => {
  expect(formatTime(morning, 'M月D日 MM-DD')).toBe('9月5日 09-05')
})

test.each([
  [morning, true, '09-05 08:10'],
  [' 2026-09-05 08:10:00 ', false, '9-5 8:10'],
  ['2026-09-05', true, '09-05 00:00'],
  ['no time', true, ''],
])('the time %s is read, keeping zeros: %s', (time, keepZeros, text) => {
  expect(formatTime(time, 'MM-DD HH:mm', { keepZeros })).toBe(text)
})

test.each([
  ['2026-09-05 11:50:00', '2026-09-05 12:10:00', '11:50-12:10'],
  ['2026-09-05 23:50:00', '2026-09-06 00:10:00', '23:50-明天00:10'],
  ['2026-09-04 23:50:00', '2026-09-05 00:10:00', '今天00:10'],
  ['2026-09-06 11:50:00', '2026-09-06 12:10:00', '明天11:50-12:10'],
  ['2026-09-06 23:50:00', '2026-09-07 00:10:00', '明天23:50-次日00:10'],
  ['2026-09-07 11:50:00', '2026-09-07 12:10:00', '9月7号11:50-12:10'],
  ['2026-05-01 11:50:00', '2026-05-01 12:10:00', '11:50-12:10'],
])('a window from %s to %s says its day: %s', (from, to, text) => {
  // getBookingDate picks 今天, 明天 or a date by the present time, so the clock has to stand at that
  // morning.
  vi.setSystemTime(morning)
  expect(getBookingDate(from, from, to)).toBe(text)
  vi.useRealTimers()
})
