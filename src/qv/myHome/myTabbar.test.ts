/*
 * Checks which tab position a given index yields, unusable ones included.
 */
import { expect, test } from 'vitest'
import { tabIndexOf } from './myTabbar'

test.each([
  ['2', 2],
  [0, 0],
  ['', 4],
  [undefined, 4],
  ['last', 4],
])('the tab of the index %j', (given, index) => {
  expect(tabIndexOf(given)).toBe(index)
})
