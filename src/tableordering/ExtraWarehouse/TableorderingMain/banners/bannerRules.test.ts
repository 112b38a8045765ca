import { type MenuSection, menuData, resetMenuData } from '@table/menu/menuData'
import { afterEach, expect, test } from 'vitest'
import { getPrimeProducts, resolveShoppingWindowType } from './bannerRules'

afterEach(resetMenuData)

test.each([
  ['enough dishes', { weaponType: '3', productCount: 3 }, 3],
  ['too few, but a banner', { weaponType: 1, productCount: 2, hasBanner: true }, 2],
  ['nothing to show', { weaponType: 1 }, 4],
  ['no window at all', { weaponType: '2', productCount: 9 }, '2'],
])('the menu’s top: %s', (_case, given, type) => {
  expect(resolveShoppingWindowType<number | string>(given)).toBe(type)
})

test('the window shows each dish that is sold once, in the editors’ order', () => {
  menuData.menus = { a: { linkId: 'a' }, b: { linkId: 'b' } }
  const classes = [
    { classId: '1', keys: [{ linkId: 'b', hide: true }], children: [] },
    { classId: '2', keys: [{ linkId: 'a' }], children: [] },
  ] as unknown as MenuSection[]
  const shown = getPrimeProducts(' b, a ,b,,gone', classes)
  expect(shown.map(({ linkId, classId }) => [linkId, classId])).toEqual([
    ['b', undefined],
    ['a', '2'],
  ])
})
