/*
 * Checks how long a released sheet takes to leave, and the form of its easing.
 */
import { expect, test } from 'vitest'
import { leave } from './sheetMotion'

// At speed 10, 300 / (0.3 * 10) gives 100; at speed 1 the result of 1000 is cut to 240.
test.each([
  [300, -2, 240],
  [300, 0, 240],
  [300, 1, 240],
  [300, 10, 100],
  [0, 0, 240],
])('with %i points to go and the speed %i a sheet is gone after %i ms', (rest, speed, duration) => {
  const way = leave(rest, speed)
  expect(way.duration).toBeCloseTo(duration)
  expect(way.easing).toMatch(/^cubic-bezier\(0\.3, (0|1|0?\.\d+), 0\.8, 0\.8\)$/)
})
