import { getFoodName } from '@table/menu/names'
import { menuActions } from '@table/state/menu/slice'
import { type MenuTag, TAG_TYPE, type TableMenuItem } from '@table/wire/menuItem'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { getMenuPMTdParams } from './cardTracking'
import { resolveName } from './foundWords'
import { judgeCurrTagText, toMenuCard } from './menuCard'

const tagged = (tags: Record<string, Partial<MenuTag>>) => ({
  tags: Object.fromEntries(Object.entries(tags).map(([tagType, tag]) => [tagType, [{ ...tag, tagType }]])),
})
const show = (tagServer: object) => store.dispatch(menuActions.updateMenu({ tagServer } as never))

beforeEach(() => {
  show({
    a: tagged({ [TAG_TYPE.APP_EXCLUSIVE]: { tagText: '8' } }),
    steak: tagged({ 2: {}, [TAG_TYPE.PRIME]: { tagText: '尊享卡' } }),
  })
})
afterEach(() => void show({}))

const single = (showName: string, more = {}): TableMenuItem => ({
  linkId: 'steak',
  cnName: showName,
  tdKeyExtAttributeValues: { menuFlag: 'P', showName, ...more },
})

test.each([
  ['黑椒牛排', {}, ['黑椒牛排', '']],
  ['澳洲谷饲西冷牛排配时令蔬菜', {}, ['澳洲谷饲西冷牛排配时令', '蔬菜']],
  ['澳洲 西冷', { size: 'S|||小份' }, ['澳洲', '西冷(小份)']],
  ['薯条', { base: '1|||无饼底', size: '2|||无尺寸' }, ['薯条', '']],
])('%s %j is named in two lines', (name, more, lines) => {
  expect(getFoodName(single(name, more))).toEqual(lines)
})

test('no character of a name stands alone on the card’s second line', () => {
  expect(toMenuCard(single('一二三四五六七八九')).showNameCnArr).toEqual(['一二三四五六七', '八九'])
})

test('a group whose variants cost differently in the app shows the least of them', () => {
  const group = (...linkIds: string[]) => ({
    linkId: 'group',
    keys: linkIds.map((linkId) => ({ linkId })),
    tdKeyExtAttributeValues: { menuFlag: 'P1' as const },
  })
  expect(judgeCurrTagText(group('a', 'b'), { tagText: '8' })).toBe(8)
  expect(judgeCurrTagText(group('a', 'a'), { tagText: '8' })).toBe(false)
})

test('what was found is marked wherever it stands', () => {
  expect(resolveName('牛<em>肉</em>和肉<em>酱</em>')).toEqual([
    { data: '牛', isNormal: true },
    { data: '肉', isNormal: false },
    { data: '和肉', isNormal: true },
    { data: '酱', isNormal: false },
  ])
})

test('a dish outside the listed classes is reported without a place', () => {
  expect(getMenuPMTdParams(single('牛排'))).toEqual({
    product: '牛排_steak',
    position: 'null_null_null_null',
    tag: '/尊享卡',
    type: '普通',
  })
})
