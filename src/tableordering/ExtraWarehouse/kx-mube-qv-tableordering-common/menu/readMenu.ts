import type { TableMenuState } from '@table/state/menu/slice'
import type { TableMenuClass, TableMenuKey, TableMenuReply } from '@table/wire/menuItem'
import { completeProducts } from './completeProducts'
import { forgetListedFoods, type MenuRow, type MenuSection, menuData, productOf } from './menuData'
import { modesOf, setSoldOutItemList } from './menuTool'
import { getRegularOrderMenu, pickRegularOrderLinkIds } from './regularOrder'
import { tallFoods } from './tallFoods'

/** Classes that are no part of the menu's list, such as that of the suggestions. */
const UNLISTED = '2'

function rowsOf(keys: TableMenuKey[] = [], classId = '', childrenClassId?: string): MenuRow[] {
  const rows = keys.map(({ linkId, hide }) => ({
    linkId,
    groupId: productOf(linkId)?.groupId ?? linkId,
    classId,
    ...(childrenClassId && { childrenClassId }),
    ...(hide && { hide }),
  }))
  return setSoldOutItemList(menuData, rows)._keys
}

function childrenOf({ classId, children = [] }: TableMenuClass) {
  const [all, ...own] = children.map((child) => ({
    ...child,
    parentClassId: classId,
    keys: rowsOf(child.keys, classId, child.classId),
  }))
  if (!all) return []
  // The list runs through the secondary classes one after the other, and so must the class that holds them all.
  const listed = own.flatMap(({ keys }) => keys)
  const linkIds = new Set(listed.map(({ linkId }) => linkId))
  const others = all.keys.filter(({ linkId }) => !linkIds.has(linkId))
  return [{ ...all, keys: [...listed, ...others] }, ...own]
}

function sectionOf(menuClass: TableMenuClass): Omit<MenuSection, 'classItemIndex' | 'index'> {
  const children = childrenOf(menuClass)
  const keys = children[0]?.keys ?? rowsOf(menuClass.keys, menuClass.classId)
  const section = { ...menuClass, children, keys }
  return { ...section, ...modesOf(section) }
}

/** The products of the menu, what the diner bought before and what of it can be had now. */
export function regularOrderFields(): Pick<TableMenuState, 'bought' | 'regularReslut' | 'regularOrderInfo'> {
  const { regularOrder } = menuData
  const bought = regularOrder ? pickRegularOrderLinkIds(regularOrder) : []
  return {
    bought,
    regularReslut: regularOrder ?? null,
    regularOrderInfo: regularOrder ? getRegularOrderMenu(regularOrder, bought) : null,
  }
}

/**
 * One reply becomes all that the menu page reads: the products and classes in `menuData`, and the fields of the
 * store that it answers. A class in which nothing is on sale at this hour is left out.
 */
export function readMenu(reply: TableMenuReply, menuVersion: number): Partial<TableMenuState> {
  const {
    menus,
    productGroup = {},
    pocP = {},
    tagServer = {},
    tagList = [],
    hotLevelFoodList = [],
    menuRegularOrderInfo,
    takeOneNum = 0,
  } = reply
  forgetListedFoods()
  completeProducts(reply)
  Object.assign(menuData, {
    menus,
    productGroup,
    pocP,
    takeOneNum,
    hasClickNum: 0,
    regularOrder: menuRegularOrderInfo?.result?.[0],
  })
  menuData.simpleClasses = reply.classes
    .filter(({ classExtAttributeValues }) => classExtAttributeValues?.showType !== UNLISTED)
    .map(sectionOf)
    .filter(({ keys }) => keys.length > 0)
    .map((section, index) => ({ ...section, index, classItemIndex: index + 1 }))
  menuData.allLinkIdList = new Set(
    menuData.simpleClasses.flatMap(({ keys }) => keys.map(({ linkId }) => linkId)),
  )
  const folded = menuData.simpleClasses.filter(
    ({ children, classExtAttributeValues }) =>
      children.length - 1 > (classExtAttributeValues?.moreTypesOfNum ?? Number.POSITIVE_INFINITY),
  )
  return {
    menuVersion,
    loading: 'done',
    tagServer,
    tagList: tagList.filter(({ linkIdArr }) => linkIdArr),
    menuHeightArr: tallFoods(tagServer),
    hotLevelFoodList,
    openMore: Object.fromEntries(folded.map(({ classId }) => [classId, true])),
    openRnMore: Object.fromEntries(folded.map(({ classId }) => [classId, [true]])),
    outOfStock: [],
    selloutList: [],
    menuFoodList: {},
    ...regularOrderFields(),
  }
}
