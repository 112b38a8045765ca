/*
 * Fills texts from one prepared set of values and checks nesting, unbalanced marks, missing values
 * and the options.
 */
import { expect, test } from 'vitest'
import { PlaceholderHelper } from './PlaceholderHelper'

const filler = (options = {}) =>
  new PlaceholderHelper('$(', ')', options)
    .addObject({ $: 'x', zero: 0, size: 'big', 'price-big': '9' })
    .addValue('shop', (city: string) => `${city}店`)

test.each([
  ['a value', 'a$($)b$(zero)', 'axb0'],
  ['a value made for the occasion', '$(shop)', '上海店'],
  ['an inner placeholder as part of a name', '$(price-$(size))元', '9元'],
  ['no value', 'a$(none)b', 'ab'],
  ['an open end', 'a$($', 'a$($'],
  ['a closing mark alone', ')a)', ')a)'],
  ['no text', undefined, ''],
])('placeholders are filled: %s', (_case, text, expected) => {
  expect(filler().replace(text, '上海')).toBe(expected)
})

test('placeholders without a value may stay, and values may be changed on their way', () => {
  const keeping = filler({ showPlaceholder: true }).addValue('empty', null)
  // Only undefined keeps its placeholder; null counts as a value and is shown as empty text.
  expect(keeping.replace('a$(none)b$(empty)')).toBe('a$(none)b')
  const valueReplace = (name: string, value: unknown) => (name === '$' ? `<${value}>` : value)
  expect(filler({ valueReplace }).replace('$($)$(zero)')).toBe('<x>0')
})
