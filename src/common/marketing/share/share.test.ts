/*
 * Checks the pure parts of sharing: cutting text into lines, fitting pictures, naming stored
 * posters and choosing buttons. Nothing is drawn or sent here.
 */
import { expect, test } from 'vitest'
import { visibleEntries } from './MemberShare'
import { linesOf } from './painter'
import { fittedSize } from './ShareClass'
import { fittedInPlace, getPosterStorageName } from './sharePoster'
import { filterButtons } from './shareService'

// At size 20 a narrow letter counts 10, a Chinese one 20 and an emoji 28. So "ab🍕" is 48 wide and
// fits in 50, "c" would make 58, and the dots then replace the emoji's two code units whole.
test.each([
  ['letters that just do not fit', 'abc', 25, 0, ['ab', 'c']],
  ['a line that is full', 'abcd', 20, 0, ['ab', 'cd']],
  ['more than there is room for', '招牌披萨', 40, 1, ['...']],
  ['what fits to the last letter', '招牌', 40, 1, ['招牌']],
  ['an emoji at the end', '招牌🍕', 70, 0, ['招牌🍕']],
  ['an emoji where the dots come', 'ab🍕cdefgh', 50, 1, ['ab...']],
  ['a sign that ends the text', '招。', 100, 0, ['招。']],
])('%s: cut into lines', (_case, text, width, maxLine, lines) => {
  expect(linesOf(text, 20, width, maxLine)).toEqual(lines)
})

test('a picture keeps its ratio', () => {
  // The scale is the smaller of 260/520 and 208/208, so 0.5; the height left over, 208 - 104, is
  // halved into y = 52.
  expect(fittedInPlace({ width: 520, height: 208 })).toEqual({ x: 0, y: 52, width: 260, height: 104 })
  expect(fittedInPlace({ width: 0, height: 9 })).toEqual({ x: 0, y: 0, width: 260, height: 208 })
  expect(fittedSize(100, 400, { width: 200, height: 200 })).toEqual({ width: 50, height: 200 })
  expect(getPosterStorageName('A', 'aspectFit')).toBe('A_ASPECT_FIT')
})

test('only what can be shared has a button, and at most three do', () => {
  const h5Link = 'https://a.cn'
  const types = (options: Parameters<typeof visibleEntries>[0]) =>
    visibleEntries(options).map(({ type }) => type)
  expect(types({ h5Link })).toEqual(['friendH5', 'timelineH5'])
  expect(types({ wechatLink: 'p', buttonType: ['miniCard', 'friendPic'] })).toEqual(['miniCard'])
  expect(
    types({ h5Link, imgUrl: 'x', buttonType: ['friendPic', 'friendH5', 'savePic', 'timelineH5'] }),
  ).toHaveLength(3)
  // "fax" is no known way and drops out, while the button's own name wins over the usual one.
  expect(filterButtons([{ type: 'savePic', name: '存' }, { type: 'fax' }])).toMatchObject([{ name: '存' }])
  expect(filterButtons(undefined)).toEqual([])
})
