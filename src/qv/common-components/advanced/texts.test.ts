/*
 * Checks reading a value from a query and cutting a text by width.
 */
import { expect, test } from 'vitest'
import { getUrlVariable, subStrCn } from './texts'

// A value ends at its second equals sign, and a name without one gives undefined, unlike a missing
// name.
test.each([
  ['b', '2'],
  ['c', ''],
  ['flag', undefined],
])('the value of %s in a query', (name, value) => {
  expect(getUrlVariable('ab=1&b=2=3&flag', name)).toBe(value)
})

test.each([
  ['abcdefgh', 'abcdefgh'],
  ['一二三四五六', '一二三四...'],
  ['一二三', '一二三'],
])('%s in the width of four Chinese characters', (text, cut) => {
  expect(subStrCn(text, 4)).toBe(cut)
})
