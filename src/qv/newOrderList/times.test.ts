import { expect, test } from 'vitest'
import { formatTime } from './times'

const morning = +new Date('2026-09-05T08:10:00')

test('a single letter has no zero before it', () => {
  expect(formatTime(morning, 'M月D日 MM-DD')).toBe('9月5日 09-05')
})

test.each([
  [morning, true, '09-05 08:10'],
  [morning / 1000, true, '09-05 08:10'],
  [' 2026-09-05 08:10:00 ', false, '9-5 8:10'],
  ['2026-09-05', true, '09-05 00:00'],
  ['no time', true, ''],
])('the time %s is read, keeping zeros: %s', (time, keepZeros, text) => {
  expect(formatTime(time, 'MM-DD HH:mm', { keepZeros })).toBe(text)
})
