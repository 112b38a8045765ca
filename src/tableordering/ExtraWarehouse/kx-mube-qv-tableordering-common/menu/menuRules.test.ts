/*
 * Checks the menu's rules with small hand-made products: selling hours, names, spiciness, default
 * sauces, recommended variants, set meal prices and settings. Most cases call a function directly
 * and compare its result; the two on spiciness first dispatch a menu to the shared store. Helpers
 * build the times, products and sauces, so that a row of a table holds just what matters to its
 * case.
 */
import { defaultCondimentsOf } from '@table/setMeals/condimentDefaults'
import { parseSuperComboPriceReply } from '@table/setMeals/livePrice'
import { menuActions } from '@table/state/menu/slice'
import { TAG_TYPE, type TableMenuItem } from '@table/wire/menuItem'
import { afterEach, expect, test } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { isSpecifications } from './forcedCondiments'
import { foodHotLevel } from './hotLevel'
import { menuData, resetMenuData } from './menuData'
import { parseAiMenuCmsConfig } from './menuSettings'
import { getFoodName } from './names'
import { readMenu } from './readMenu'
import { getSellFlag } from './sale'
import { getSpecsInfo } from './specs'
import { toRawProduct } from './toRawProduct'

// One test switches specsOriginalOrder in the shared menuData, and this puts it back. The store is
// not reset here, so what a test dispatches stays for those after it.
afterEach(resetMenuData)

/**
 * Without an offset the string is read as local time, so the machine's zone does not shift the
 * hour.
 */
const at = (time: string) => new Date(`2026-06-10T${time}`).getTime()

// The closing minute counts only at its very start: 14:00:00 is still in, 14:00:30 is out. A
// window that ends earlier than it starts runs past midnight.
test.each([
  ['10:00-14:00', '14:00:00', true],
  ['10:00-14:00', '14:00:30', false],
  ['22:00-02:00', '23:30', true],
  ['22:00-02:00', '01:59', true],
  ['22:00-02:00', '12:00', false],
])('a dish that is sold %s can be had at %s: %s', (window, time, isSold) => {
  expect(getSellFlag({ sellTimes: [window] }, at(time))).toBe(isSold)
})

const single = (showName: string, more: TableMenuItem['tdKeyExtAttributeValues'] = {}): TableMenuItem => ({
  linkId: '1',
  tdKeyExtAttributeValues: { menuFlag: 'P', showName, ...more },
})

// The long name has 12 characters and is cut after 11. With specInfo the brackets are full-width
// and keep every part; otherwise 无饼底 is dropped.
test.each([
  ['words apart', single('经典 番茄意面'), ['经典', '番茄意面']],
  ['one long word', single('一二三四五六七八九十甲乙'), ['一二三四五六七八九十甲', '乙']],
  ['no crust', single('比萨', { base: '1|||无饼底', size: '2|||9寸' }), ['比萨(9寸)', '']],
  ['all specifications', single('茶', { specInfo: '1|||大杯,2|||热' }), ['茶（大杯/热）', '']],
])('the lines of a name: %s', (_case, product, lines) => {
  expect(getFoodName(product)).toEqual(lines)
})

test('a pizza is told by its size first, unless the service has its own order', () => {
  const pizza = single('比萨', { basic_category: 'jcbisa', base: '1|||手拍', size: '2|||9寸' })
  expect(getSpecsInfo(pizza)).toBe('9寸/手拍')
  menuData.specsOriginalOrder = true
  expect(getSpecsInfo(pizza)).toBe('手拍/9寸')
})

test('an order can be placed when the menu has left out the levels of spiciness', () => {
  store.dispatch(menuActions.updateMenu(readMenu({ menus: {}, classes: [] } as never, 1)))
  expect(foodHotLevel().isNeedAddHotLevel).toBe(false)
})

test('the tastes of a pizza say how hot they are', () => {
  const imageUrl = '/pictures/hot/2.svg'
  const tagType = TAG_TYPE.PEPPER
  // Tags are filed by the ingredient's link id. "mild" has none, so its level must be an empty
  // string.
  store.dispatch(
    menuActions.updateMenu({ tagServer: { hot: { tags: { [tagType]: [{ tagType, imageUrl }] } } } }),
  )
  const productDosingDetails = [{ linkId: 'hot' }, { linkId: 'mild' }]
  const halves = toRawProduct({ linkId: '1', tdProductDosingGroupInfos: [{ productDosingDetails }] })
  expect(halves.condimentRoundList?.[0].condimentItemList).toMatchObject([
    { hotLevel: expect.stringContaining(imageUrl) },
    { hotLevel: '' },
  ])
})

/**
 * Link ids come from the place in "abc", so three sauces at most. A detail is spread last and can
 * raise its own limit of 1.
 */
const sauces = (least: number, most: number, ...details: object[]) => ({
  linkId: 'dish',
  tdProductDosingGroupInfos: [
    {
      dosingAmountMin: least,
      dosingAmountMax: most,
      productDosingDetails: details.map((detail, place) => ({
        linkId: 'abc'[place],
        dosingAmountMax: 1,
        ...detail,
      })),
    },
  ],
})

// A choice is gone only when the minimum takes up everything on offer: two sauces of one each, or
// one sauce twice. A marked sauce is taken alone, even where two are required.
test.each([
  ['two of two', sauces(2, 2, {}, {}), 'a1 b1', true],
  ['two of one', sauces(2, 2, { dosingAmountMax: 2 }), 'a2', true],
  ['the marked one', sauces(2, 2, {}, { isDefault: 'true' }, {}), 'b1', false],
  ['the first', sauces(1, 2, {}, {}), 'a1', false],
  ['none', sauces(0, 2, {}, {}), '', false],
])('sauces that nobody chose: %s', (_case, dish, taken, leavesNoChoice) => {
  const defaults = defaultCondimentsOf(dish).map(({ linkId, quantity }) => linkId + quantity)
  expect([defaults.join(' '), Boolean(isSpecifications(dish))]).toEqual([taken, leavesNoChoice])
})

test('of a recommended dish those variants are meant that every specification names', () => {
  const level = (specId: string, ...linkIds: string[]) => ({
    specId,
    specName: '',
    specDetails: linkIds.map((linkId) => ({
      specCode: linkId,
      specLabel: '',
      linkId,
      aiDefault: 'Y',
      aiDefaultNum: 2,
    })),
  })
  // Crust names a, b and c, size only b and c. So a drops out, and of the two left b alone is
  // expected to carry the 2.
  const dish = {
    linkId: 'g',
    aiDefault: 'Y',
    aiDefaultNum: 2,
    keys: ['a', 'b', 'c'].map((linkId) => ({ linkId })),
    groupSpec: [level('crust', 'a', 'b', 'c'), level('size', 'b', 'c')],
  }
  const variants = toRawProduct(dish).groupRoundList?.[0].groupItemList ?? []
  expect(variants.map(({ aiRecommendedNum }) => aiRecommendedNum)).toEqual([undefined, 2, undefined])
})

test('a set meal is never free because its price did not come', () => {
  // A missing price must stay undefined, since 0 would read as free. Where both prices come, the
  // net one counts, here 2900.
  expect(parseSuperComboPriceReply({}, 'Y').totalPrice).toBeUndefined()
  expect(parseSuperComboPriceReply({ unitPrice: 3500, unitNetPrice: 2900 }, 'Y').totalPrice).toBe(2900)
})

test('a setting that was written wrongly is named and not used', () => {
  const parsed = (entry: object) => parseAiMenuCmsConfig({ data: { bottomAiRecommend: [entry] } })
  const config = { channelSideDailyShowCnt: '3', noActionSec: 0, autoDisappearSec: '5' }
  expect(parsed(config).config).toEqual({ channelSideDailyShowCnt: 3, noActionSec: 0, autoDisappearSec: 5 })
  // 1.5 is no whole count, and 0 is allowed for noActionSec but not for autoDisappearSec. Both bad
  // fields are named together.
  expect(parsed({ ...config, channelSideDailyShowCnt: 1.5, autoDisappearSec: 0 }).invalidFields).toEqual([
    'channelSideDailyShowCnt',
    'autoDisappearSec',
  ])
})
