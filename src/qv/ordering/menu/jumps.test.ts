import { beforeEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { dataReset } from '@/qv/ordering/state/dataReset'
import { showMenu } from '@/qv/ordering/state/menu/listActions'
import { formatMenuList } from '@/qv/ordering/state/menu/menuClasses'
import { doUpdateMenuData, menuState } from '@/qv/ordering/state/menu/slice'
import type { WireMenuClass } from '@/qv/ordering/wire/menu'
import { jumpToClass, jumpToProduct } from './jumps'
import { dealBannerList } from './list/banners'
import { isShowNewRetailTip } from './newRetailTip'

const dishes = (...ids: string[]) =>
  ids.map((linkId) => ({ linkId, nameCn: linkId, price: 100, disabledStatus: linkId === 'gone' ? '1' : '0' }))
const classes = [
  { classId: 'empty', menuList: [] },
  { classId: 'new', menuList: dishes('twice') },
  { classId: 'snacks', menuCollapseCount: 2, menuList: dishes('fries', 'twice', 'folded', 'gone') },
  {
    classId: 'drinks',
    childClassList: [
      { classId: 'cold', menuList: dishes('cola') },
      { classId: 'hot', menuList: dishes('tea', 'milk') },
    ],
  },
] as unknown as WireMenuClass[]

/** What the list is sent to, by the rows that it has at that moment. */
const reached: [linkId: string, flashing: number][] = []
const triggerSectionHeaderSelect = vi.fn()

beforeEach(async () => {
  await dataReset()
  reached.length = 0
  store.dispatch(showMenu({ originFormatList: formatMenuList(classes) }))
  const scrollToProduct = (section: number, item: number, { highlightCount = 0 }) =>
    reached.push([menuState().showMenuClassList[section].data[item].keyIndex ?? '', highlightCount])
  DataControl.setLayers({ menuListComponent: { scrollToProduct, triggerSectionHeaderSelect } })
})

test.each([
  ['behind an empty class', 'fries', [['snacks_fries_0', 1]]],
  ['in two classes', 'twice', [['snacks_twice_1', 1]]],
  ['folded away', 'folded', [['snacks_folded_2', 1]]],
  ['sold out', 'gone', [['snacks_gone_3', 1]]],
  ['unknown', 'nothing', []],
])('a jump finds a product that is %s', async (_case, linkId, rows) => {
  await jumpToProduct(linkId, 'proRunning')
  expect(reached).toEqual(rows)
})

test('a jump to a secondary class flashes its products and marks its chip', () => {
  jumpToClass('hot', 'running')
  expect(reached).toEqual([['drinks_tea_1', 2]])
  expect(triggerSectionHeaderSelect).toHaveBeenCalledWith(2, 1)
})

test('a required choice is found although a filter has hidden its class', () => {
  const hidden = menuState().originFormatList.map((each) => ({
    ...each,
    menuOriginList: each.menuOriginList.map((item) => ({
      ...item,
      gFilter: item.linkId === 'cola' ? ['2'] : [],
    })),
  }))
  DataControl.setValues('filterSelectedIds', [2])
  store.dispatch(showMenu({ originFormatList: hidden }))
  jumpToClass('new', 'running', 'pepperynew')
  expect(reached).toEqual([['new_twice_0', 1]])
})

test('a banner for coupons is for those who hold one, whichever comma parts their ids', () => {
  const banners = [
    { relationType: 1 },
    { relationType: 5, linkedUrl: 'a,b，c' },
    { relationType: 15, linkedUrl: '' },
  ]
  expect(dealBannerList(banners, ['c'])).toEqual(banners.slice(0, 2))
  expect(dealBannerList(banners, [''])).toEqual(banners.slice(0, 1))
})

test('the tip on packaged goods comes once for a class', () => {
  const tip = { linkedUrl: 'beans,mug', iconText: '零售', textCn: '单独包装' }
  store.dispatch(doUpdateMenuData({ newRetailTipList: [tip] }))
  const tips = ['other', 'beans', 'mug'].map((linkId) => isShowNewRetailTip({ linkId, classId: 'shop' }))
  expect(tips).toEqual([undefined, tip, undefined])
})
