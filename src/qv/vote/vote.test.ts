import { expect, test } from 'vitest'
import { formatString } from './formatString'

const ten = '一二三四五六七八九十'

test.each([
  ['as wide as allowed', ten, undefined, ten],
  ['one too many', `${ten}甲`, undefined, ten],
  ['one too many, said so', `${ten}甲`, 'ellipsis', `${ten}...`],
  ['half as wide', 'abcdefghijklmnopqrstu', undefined, 'abcdefghijklmnopqrst'],
  ['a wide comma counts as a letter', `${ten.slice(1)}，，`, undefined, `${ten.slice(1)}，，`],
  ['empty', '', 'ellipsis', ''],
  ['missing', undefined, 'ellipsis', undefined],
] as const)('a title: %s', (_case, text, mode, shown) => {
  expect(formatString(text, 10, mode)).toBe(shown)
})
