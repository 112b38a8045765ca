/*
 * Checks which marks createInterpolator refuses, and how nested, stray and missing placeholders
 * come out.
 */
import { expect, test } from 'vitest'
import { createInterpolator } from './createInterpolator'

test.each([
  ['', '}', '必须指定插值前缀和后缀'],
  ['{', '', '必须指定插值前缀和后缀'],
  ['%', '%', '插值前缀和后缀不能相同'],
])('no text can be filled between %j and %j', (open, close, message) => {
  expect(() => createInterpolator(open, close)).toThrow(message)
})

test('values fill a text until they are taken away', () => {
  // The inner {x} gives 1, which makes {y1} and then Z; the lone } and the unclosed {x stay. After
  // cleanValue, {x} is filled with nothing.
  const words = createInterpolator('{', '}').addObject({ x: 1 }).addValue('y1', 'Z')
  expect([words.replace('{y{x}} a}b {x'), words.cleanValue().replace('Total {x}!')]).toEqual([
    'Z a}b {x',
    'Total !',
  ])
})
