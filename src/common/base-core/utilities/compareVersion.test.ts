import { expect, test } from 'vitest'
import { compareVersion } from './compareVersion'

test.each([
  ['6.58.0', '6.58', 0],
  ['1.10', '1.9', 1],
  ['1.2.3', '1.2.3-beta', -1],
  ['V2', 'v2', 0],
  ['1.01', '1.1', 0],
  [undefined, 0, 0],
])('%s against %s', (one, other, result) => {
  expect(compareVersion(one, other)).toBe(result)
})
