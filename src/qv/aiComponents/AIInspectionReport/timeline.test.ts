/*
 * Checks with fixed numbers how tops add up from measured heights, which entry a scroll offset
 * marks, and how dates and comments are worded.
 */
import { expect, test } from 'vitest'
import { formatDate, quoted } from './reportTexts'
import { nearestEntry, topsOf } from './timelineTops'

test('an entry has its top once all before it are measured', () => {
  expect(topsOf([100, 150, 120])).toEqual([0, 100, 250])
  expect(topsOf([100, undefined, 120])).toEqual([0, 100])
})

// 175 is 75 away from both 100 and 250, so it shows that the upper entry wins a tie.
test.each([
  [170, 1],
  [175, 1],
  [176, 2],
])('a scroll that settles at %d marks entry %d', (offset, entry) => {
  expect(nearestEntry([0, 100, 250], offset)).toBe(entry)
})

test('dates lose their leading zeros, and a comment is cut only when it is too long', () => {
  expect([formatDate('2024-05-01 08:30'), formatDate('')]).toEqual(['2024年5月1日 08:30', false])
  expect([quoted('金黄诱人', 4), quoted('金黄诱人！', 4)]).toEqual(['“金黄诱人”', '“金黄诱人...”'])
})
