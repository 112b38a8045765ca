/*
 * Publishes menu operations in the module registry under two names, so that callers outside reach
 * them without importing them. A menu reply passes through readMenu into the store, while the
 * dishes of the suggesting panel are kept in SharedData and replaced on each call. Dishes are
 * built by copyOf, which clones the rebuilt record, so that a caller may change its dish without
 * touching the menu's own. The second name publishes a small request state that the caller holds
 * and passes back in.
 */
import { type MenuSection, menuData, type ProductSource, productOf } from '@table/menu/menuData'
import {
  type FilledTab,
  getDisplayMode,
  getMenuMode,
  getScreenMode,
  modesOf,
  resetFilterCondition,
  setSoldOutItemList,
} from '@table/menu/menuTool'
import { getMenuShowPrice } from '@table/menu/prices'
import { readMenu } from '@table/menu/readMenu'
import { reBuildFood } from '@table/menu/reBuildFood'
import { getRegularOrderMenu } from '@table/menu/regularOrder'
import { isOrderable } from '@table/menu/sale'
import { menuActions, menuState } from '@table/state/menu/slice'
import type { RegularOrder, TableMenuClass, TableMenuItem, TableMenuReply } from '@table/wire/menuItem'
import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { SharedData } from './globalData'

/** The menu's records as callers outside make them. They own what they get, and hand over records as the service has them. */

const copyOf = <Key extends { linkId: string }>(source: ProductSource, key: Key): TableMenuItem =>
  productOf(key.linkId, source) ? structuredClone(reBuildFood(key, source)) : key

/** The class with its tabs filled, once. */
function fillTabs(section: MenuSection) {
  const { filterCondition: filter, classId } = section
  const [first] = filter?.conditions ?? []
  if (!filter || !first) return null
  // A filter whose first condition has code '0' goes back as it stands, without being filled
  // again.
  if (first.code === '0') return filter
  const tabs: FilledTab[] = resetFilterCondition(section)?.conditions ?? []
  // A key's classId becomes parentClassId here. Keys of a child tab also carry that child's class
  // and position, so those of the second child have childrenClassIndex 1.
  const conditions = tabs.map(({ keys, children, ...tab }) => ({
    ...tab,
    ...(keys && { keys: keys.map((key) => ({ linkId: key.linkId, parentClassId: key.classId })) }),
    ...(children && {
      children: children.map((child, childrenClassIndex) => ({
        classId: child.classId,
        parentClassId: classId,
        keys: child.keys.map((key) => ({
          linkId: key.linkId,
          parentClassId: key.classId,
          childrenClassId: child.classId,
          childrenClassIndex,
        })),
      })),
    }),
  }))
  // The caller's own filter is changed in place and returned, so the section sees the new
  // conditions too.
  return Object.assign(filter, { conditions })
}

/** Puts what the diner buys usually in front of the menu. */
function putRegularOrderFirst(entry: Omit<RegularOrder, 'linkIds'> & { linkIds: unknown[]; type?: string }) {
  // Leaves the entry untouched when a regular order is already in the store or the menu has no
  // classes yet.
  if (menuState().regularOrderInfo || menuData.simpleClasses.length === 0) return
  // The plain ids are kept in their own list, because entry.linkIds is overwritten with dish
  // records below while getRegularOrderMenu still gets the ids.
  const linkIds = (entry.linkIds as string[]).filter((linkId) => isOrderable(productOf(linkId)))
  const last = linkIds.length - 1
  // Only the last dish can have _more, and only when there are more than three: with four ids it
  // is the one at index 3, with three ids none.
  const foods = linkIds.map((linkId, _index) => ({
    ...copyOf(menuData, { linkId }),
    classId: entry.classId,
    groupId: linkId,
    type: 'regularOrder',
    _index,
    _more: _index === last && linkIds.length > 3,
  }))
  Object.assign(entry, { linkIds: foods, type: 'regularOrder' })
  if (foods.length === 0) return
  Object.assign(entry, modesOf({ children: [] }), { index: 0 })
  const section = getRegularOrderMenu(entry, linkIds)
  store.dispatch(menuActions.updateRegularOrderInfo(section))
  if (section) return
  // What the menu does not show is found in the shared map alone.
  const { menuMap } = SharedData
  menuMap.set(`c_${entry.classId}`, { ...entry })
  for (const food of foods) menuMap.set(`f_${entry.classId}_${food.linkId}`, food)
}

interface CollectMenu extends ProductSource {
  classes: TableMenuClass[]
}

/** The menu of the panel that suggests dishes. */
export function getCollectMenu({ classes, ...source }: CollectMenu) {
  // Emptied first, or dishes of an earlier answer would stay findable.
  SharedData.collectMenuMap.clear()
  SharedData.collectSimpleClasses = classes.map((section) => {
    const { classId } = section
    const keys = (section.keys ?? []).map((key) => ({ ...key, classId }))
    for (const key of keys) {
      // The key's own fields are spread last and win over the rebuilt record; the price below is
      // then worked out from this merged dish.
      const food = { ...copyOf(source, key), ...key }
      const compareShowPrice = getMenuShowPrice(food).showPrice
      SharedData.collectMenuMap.set(`f_${classId}_${key.linkId}`, { ...food, compareShowPrice })
    }
    return { ...section, keys }
  })
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxMenuMenuTool', {
  /** Shows this menu. */
  getMenu(menu: TableMenuReply) {
    store.dispatch(menuActions.updateMenu(readMenu(menu, menuState().menuVersion + 1)))
  },
  getRegularOrderMenu: putRegularOrderFirst,
  getCollectMenu,
  resetFilterCondition: fillTabs,
  setSoldOutItemList,
  getMenuMode,
  getScreenMode,
  getDisplayMode,
  reBuildFood: copyOf,
})

/** Whether the recommended dish is being asked for. */
interface RequestState {
  status: 'idle' | 'loading'
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxMenuAiMenuHelper', {
  createAiMenuRequestState: (): RequestState => ({ status: 'idle' }),
  beginAiMenuRequest(state?: RequestState) {
    // Claims the state for one request: a second call before finishAiMenuRequest gets false, and
    // so does a call without a state.
    if (state?.status !== 'idle') return false
    state.status = 'loading'
    return true
  },
  finishAiMenuRequest(state?: RequestState) {
    if (state) state.status = 'idle'
    return 'idle'
  },
})
