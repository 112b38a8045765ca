/*
 * Checks the text helpers by shape where they are random and by exact value elsewhere, and the tab
 * row by reckoning its widths.
 */
import { expect, test } from 'vitest'
import {
  delHtmlTag,
  labelScrollToCenter,
  random_number,
  specMainTitle,
  type TabRow,
  transformSize,
  uuid,
} from './commonUtils'

test('random texts keep their shapes', () => {
  expect(uuid()).toMatch(/^[A-P]{8}$/)
  expect(uuid(0)).toMatch(/^[A-P]{8}-[A-P]{4}-4[A-P]{3}-[I-L][A-P]{3}-[A-P]{12}$/)
  // The digits come out reversed, and the point is replaced by a random wide digit.
  expect(random_number(1.77)).toMatch(/^77[02345689]1$/)
  expect(random_number('')).toBe(0)
})

test.each([
  ['一二三四五六', ['一二三四五六']],
  ['一二三四五六七', ['一二三四五六', '七']],
  ['一二三四五六七八九十甲乙丙', ['一二三四五六', '七八九十甲...']],
])('the title %s is broken into lines', (title, lines) => {
  expect(specMainTitle(title)).toEqual(lines)
})

test('paragraphs and breaks outlive their tags', () => {
  expect(delHtmlTag('<p>a&nbsp;<b>b</b></p><br>')).toBe('a b\n\n')
})

test('a row of tabs scrolls only for labels beyond its middle', () => {
  const row: TabRow = { left: 0 }
  for (const [index, label] of ['招牌比萨', '招牌比萨', '招牌比萨', 'ab饮品'].entries())
    labelScrollToCenter(row, label, index)
  expect(row.toScroll?.slice(0, 2)).toEqual([0, 0])
  // Each full label takes 4 * 28 + 48 + 16 = 176 units; the last has two half-wide letters, so 3 *
  // 28 + 48 = 132.
  expect(row.toScroll?.[3]).toBeCloseTo(transformSize(3 * 176 + 132 / 2 - 375), 1)
})
