/*
 * Checks how lengths in seconds become text, with and without a known length.
 */
import { expect, test } from 'vitest'
import { formatDuration, formatDurationUnknown } from './duration'

// 75.2 is rounded up to 76, hence 01:16. Without an H the minutes keep the hour: 60 + 2 = 62.
test.each([
  [75.2, 'MM:SS', '01:16'],
  [3725, 'HH:MM:SS', '01:02:05'],
  [3725, 'MM:SS', '62:05'],
  [125, 'SS', '125'],
  [3725, 'H', '1'],
])('%s seconds as %s', (seconds, pattern, text) => expect(formatDuration(seconds, pattern)).toBe(text))

test('a length that is not known yet', () => {
  expect(formatDurationUnknown('MM:SS')).toBe('--:--')
  expect(formatDurationUnknown('HH:MM:SS')).toBe('--:--:--')
})
