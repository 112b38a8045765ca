/*
 * Checks `subString` at its limits: a full width, a character that would overrun by one, an emoji
 * 4 wide, and no text.
 */
import { expect, test } from 'vitest'
import { subString } from './subString'

test.each([
  ['Chinese characters are two wide', '一二三四五六七八九十一二三四', 26, '一二三四五六七八九十一二三'],
  ['half of one does not fit', '一二三四五六七八九十一二三四', 25, '一二三四五六七八九十一二'],
  ['Latin letters are one wide', 'abcdefghijklmnopqrstuvwxyz1234', 26, 'abcdefghijklmnopqrstuvwxyz'],
  ['an emoji is not cut in two', 'a🍕b', 4, 'a'],
  ['nothing', '', 26, ''],
])('%s', (_case, text, width, shown) => {
  expect(subString(text, width)).toBe(shown)
})
