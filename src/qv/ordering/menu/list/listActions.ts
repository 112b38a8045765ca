import { store } from '@/common/base-core/store/store'
import { GLOBAL_FILTER, MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import type { QVMenuListProps } from '@/qv/common-components/menu-list/menuListProps'
import { tdEvent } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { menuList } from '@/qv/ordering/menu/jumps'
import {
  changeShowMoreMenuList,
  filterOptionSelect,
  showAllSoldOut,
} from '@/qv/ordering/state/menu/listActions'

const tagEvents: Record<string, string | undefined> = {
  [GLOBAL_FILTER.ALL]: 'menu_all_click',
  [GLOBAL_FILTER.DISCOUNT]: 'menu_discount_click',
  [GLOBAL_FILTER.HOTSALE]: 'menu_topselling_click',
  [GLOBAL_FILTER.ZUN]: 'menu_prime_click',
  [GLOBAL_FILTER.NEW]: 'menu_newproduct_click',
}

/** What the tags, the chips, the crusts and the folds of the list do. */
export const listActions = {
  filterChange(selectedIds, tag) {
    DataControl.setValues('filterSelectedIds', selectedIds)
    store.dispatch(filterOptionSelect({ isGlobalFilter: true }))
    const event = tagEvents[tag.id]
    if (event) tdEvent(event)
  },

  onFilterSelect({ item, filterOptionInfo: { filterType, classId = '', classIndex = 0 }, withoutScroll }) {
    const filters = filterType === MENU_FILTER_TYPE.FILTER
    if (filters) store.dispatch(filterOptionSelect({ classId, optionId: item.id }))
    const itemIndex = filters ? 0 : (item.firstItemIndex ?? 0)
    if (!withoutScroll && itemIndex >= 0) menuList()?.scrollToProduct(classIndex, itemIndex)
  },

  changeShowMoreMenuList: (...change) => store.dispatch(changeShowMoreMenuList(...change)),
  showAllSoldOut: (show, classId) => store.dispatch(showAllSoldOut(show, classId)),
} satisfies Partial<QVMenuListProps>
