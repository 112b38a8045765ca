/*
 * Checks the countdown for hours within one day, hours past midnight and a store that never
 * closes.
 */
import { expect, test } from 'vitest'
import { getLeftSeconds } from './times'

// At 23:00 a closing time of 02:00 is tomorrow's, 10800 seconds away; at 01:00 it is today's, 3600
// away.
test.each([
  ['before closing', '10:00', '22:00', '21:00', 3600],
  ['after closing', '10:00', '22:00', '23:00', -3600],
  ['open past midnight, in the evening', '10:00', '02:00', '23:00', 10_800],
  ['open past midnight, at night', '10:00', '02:00', '01:00', 3600],
  ['open past midnight, as it opens', '10:00', '02:00', '10:00', 57_600],
  ['always open', '00:00', '00:00', '12:00', Number.POSITIVE_INFINITY],
])('the seconds until a store closes: %s', (_case, opening, closing, now, seconds) => {
  expect(getLeftSeconds(opening, closing, new Date(`2026-06-10T${now}:00`))).toBe(seconds)
})
