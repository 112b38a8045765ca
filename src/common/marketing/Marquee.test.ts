import { expect, test } from 'vitest'
import { passOf } from './Marquee'

test.each([
  ['the usual time', { duration: 10_000, gapDivisor: 4 }],
  ['a time for each point', { duration: 1, durationDynamic: 50, gapDivisor: 4 }],
])('both ways of a pass go at one speed: %s', (_case, pace) => {
  const { gap, time, first } = passOf({ content: 200, box: 100 }, pace)
  expect([gap, Math.round(time)]).toEqual([25, 15_000])
  // Out by the content's width, then on from the gap by the same and both gaps.
  expect(200 / first).toBeCloseTo((200 + 2 * 25) / (time - first))
})
