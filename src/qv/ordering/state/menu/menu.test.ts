import { beforeEach, expect, test } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type { MenuLabelReply, WireMenuClass, WireProduct } from '@/qv/ordering/wire/menu'
import { doUpdateAiRecommendData, manipulationMenuLabelFilter } from './actions'
import { formatFindData } from './findItem'
import { changeShowMoreMenuList, filterOptionSelect, resetMenuList, showAllSoldOut } from './listActions'
import { formatMenuList, renewAiRecommendData } from './menuClasses'
import { menuState } from './slice'

const { dispatch } = store
const product = (linkId: string, fields?: Partial<WireProduct>): WireProduct => ({
  linkId,
  nameCn: linkId,
  showNameCn: linkId,
  menuFlag: 'P',
  price: 1250,
  maxQty: 9,
  imageUrlNew: {},
  ...fields,
})
const out = { disabledStatus: '1' }

const menuData: WireMenuClass[] = [
  {
    classId: 'snacks',
    nameCn: '小食',
    menuCollapseCount: 2,
    menuList: [
      product('x', out),
      product('a', { discountLabel: '8折', discountFinal: 8 }),
      product('b'),
      product('c'),
    ],
  },
  { classId: 'soups', nameCn: '汤', menuList: [product('y', out), product('z', out)] },
  {
    classId: 'pizzas',
    nameCn: '比萨',
    menuList: [],
    filter: { id: 'crust', options: ['thin', 'thick'].map((id) => ({ id, name: id, imgUrl: '' })) },
    childClassList: [
      {
        classId: 'sea',
        nameCn: '海鲜',
        limit: '1',
        menuList: ['p', 'q'].map((id) => product(id, { uniqueId: id, baseIds: ['thin'] })),
      },
      { classId: 'meat', nameCn: '肉', menuList: [product('r', { baseIds: ['thin', 'thick'] })] },
    ],
  },
]

const labels = (menuFilterLabelVoMap: MenuLabelReply['menuFilterLabelVoMap']) => ({
  code: 0,
  data: {
    menuFilterLabelVoMap,
    menuFilterVos: [
      { id: MENU_FILTER_ID.ALL, filterName: '全部' },
      { id: MENU_FILTER_ID.HOT, filterName: '热销' },
      { id: MENU_FILTER_ID.NEW, filterName: '新品' },
    ],
  },
})
const rows = () => menuState().showMenuClassList.map(({ data }) => data.map(({ linkId }) => linkId).join(''))
const pizzaHeader = () => menuState().showMenuClassList.at(-1)?.filterOptionInfo

beforeEach(() => {
  DataControl.setValues('discountLabelLimit', 8)
  const reply = labels({ c: { rankLabel: '热销' }, r: { rankLabel: '热销' } })
  dispatch(manipulationMenuLabelFilter(reply, true, { menuData, menuLabel: reply.data }))
})

test('long classes and sold-out products start folded, and a slight discount is not shown', () => {
  expect(rows()).toEqual(['ab', 'y', 'pr'])
  expect(menuState().showMenuClassList[0].data[0]).toMatchObject({ price: '12.5', discount_in_line: false })
})

test.each([
  [1, 'ab'],
  [2, 'abc'],
  [-1, 'abc'],
])('a class unfolds only for a product that is folded away: %i', (index, shown) => {
  dispatch(changeShowMoreMenuList(true, 'snacks', index))
  expect(rows()[0]).toBe(shown)
})

test('sold-out products unfold and fold behind the others', () => {
  dispatch(changeShowMoreMenuList(true, 'snacks'))
  for (const classId of ['snacks', 'soups']) dispatch(showAllSoldOut(true, classId))
  expect(rows()).toEqual(['abcx', 'yz', 'pr'])
  for (const classId of ['snacks', 'soups']) dispatch(showAllSoldOut(false, classId))
  expect(rows()).toEqual(['abc', 'y', 'pr'])
})

test('a tag hides other products and empty classes, and holds when new labels come', () => {
  DataControl.setValues('filterSelectedIds', [MENU_FILTER_ID.HOT])
  dispatch(filterOptionSelect({ isGlobalFilter: true }))
  expect(rows()).toEqual(['c', 'r'])
  expect(pizzaHeader()).toMatchObject({
    classIndex: 1,
    filterOptionArr: [{ firstItemIndex: -1 }, { firstItemIndex: 0 }],
  })

  dispatch(manipulationMenuLabelFilter(labels({ b: { rankLabel: '热销' } })))
  expect(rows()).toEqual(['b'])
  dispatch(resetMenuList())
  expect(rows()).toEqual(['ab', 'y', 'pr'])
})

test('a tag that no dish has is not offered, and one that is lost leaves the whole menu', () => {
  const tags = () => menuState().menuFilterVos.map(({ filterName }) => filterName)
  expect(tags()).toEqual(['全部', '热销'])
  DataControl.setValues('filterSelectedIds', [MENU_FILTER_ID.HOT])
  dispatch(filterOptionSelect({ isGlobalFilter: true }))
  dispatch(manipulationMenuLabelFilter(labels({ b: { newProduct: '1' } })))
  expect(tags()).toEqual(['全部', '新品'])
  expect(rows()).toEqual(['ab', 'y', 'pr'])
})

test("a product's own tip shows while the labels have none for it", () => {
  const menu = [{ ...menuData[0], menuList: [product('a', { promotionTip: '限2份' })] }]
  const tip = () => menuState().originFormatList[0].menuOriginList[0].promotionTip
  const none = labels({})
  dispatch(manipulationMenuLabelFilter(none, true, { menuData: menu, menuLabel: none.data }))
  expect(tip()).toBe('限2份')
  dispatch(manipulationMenuLabelFilter(labels({ a: { tipTitle: '特惠' } })))
  expect(tip()).toBe('特惠')
  dispatch(manipulationMenuLabelFilter(labels({})))
  expect(tip()).toBe('限2份')
})

test('a crust filters its class and is what the product pages start with', () => {
  dispatch(filterOptionSelect({ classId: 'pizzas', optionId: 'thick' }))
  expect(rows()).toEqual(['ab', 'y', 'r'])
  expect(pizzaHeader()?.selectId).toBe('thick')
  expect(menuState().filterSelectInfoMap.pizzas).toEqual({ crust: { id: 'thick' } })
})

test('recommendations leave out what is sold out, up to their limit', () => {
  const list = ['x', 'c', 'r', 'b'].map((linkId, rank) => ({ linkId, rank }))
  dispatch(doUpdateAiRecommendData({ classId: 'snacks', linkId: 'a' }, [{ limit: 2, list }]))
  expect(menuState().aiRecommendData.snacks__a?.list.map(({ linkId }) => linkId)).toEqual(['c', 'r'])

  // One has run out since and keeps its place, the other is no longer on the menu.
  const later = formatMenuList(
    [{ classId: 'snacks', nameCn: '小食', menuList: [product('c', out)] }],
    () => true,
  )
  const [strip] = Object.values(renewAiRecommendData(menuState().aiRecommendData, later))
  expect(strip?.list.map(({ linkId, buttonInfo }) => [linkId, buttonInfo?.disable])).toEqual([['c', true]])
})

test('a found name breaks inside its highlight, and a set meal tells what it was found by', () => {
  const searchExtraParam = {
    hitShowNameCn: '0123456789<em>abcdef</em>',
    hitItemShowNameCn: ['<em>a</em>', 'b'],
  }
  const [found] = formatFindData([product('a', { searchExtraParam })], {})
  expect(found.hitShowNameCnArr).toEqual([
    [
      { data: '0123456789', isNormal: true },
      { data: 'abc', isNormal: false },
    ],
    [{ data: 'def', isNormal: false }],
  ])
  expect(found.name_in_second_line).toBe(true)
  expect(found.hitDescArr?.map(({ data }) => data).join('')).toBe('含a、b等')
})
