import type { Thunk } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import type { OptionId } from '@/qv/common-components/menu-list/menuSection'
import { BaseSdk, tdEvent } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type { MenuClass } from './records'
import { formatShowMoreMenuList, formatShowMoreSoldOutList, shownList } from './shownList'
import { doUpdateMenuData, type MenuState, menuState } from './slice'

/** Stores the fields, and with them what the customer's filters and folds now leave of the menu. */
export const showMenu =
  (fields: Partial<MenuState> = {}): Thunk<MenuClass[]> =>
  (dispatch) => {
    const { originFormatList, filterSelectInfoMap, showMenuClassList: before } = { ...menuState(), ...fields }
    const selectedIds = DataControl.getValue('filterSelectedIds')
    const showMenuClassList = shownList(originFormatList, { selectedIds, filterSelectInfoMap, before })
    dispatch(doUpdateMenuData({ ...fields, showMenuClassList }))
    return showMenuClassList
  }

/** `index` is that of a product which is to come into sight; `type` and `iconName` are for tracking. */
export const changeShowMoreMenuList =
  (
    show: boolean,
    classId: string,
    index: number | null = -1,
    type?: number,
    iconName?: string,
  ): Thunk<MenuClass[]> =>
  (dispatch) => {
    const shown = menuState().showMenuClassList
    const { showMenuClassList, isExpand } = formatShowMoreMenuList(shown, {
      show,
      classId,
      index: index ?? -1,
    })
    if (showMenuClassList !== shown) dispatch(doUpdateMenuData({ showMenuClassList }))
    if (isExpand && iconName) {
      tdEvent('menu_listpage_load', { iconName, type })
      BaseSdk.onEvent('menu_listpage', { eventType: 'onPageEvent', params: { iconName, type } })
    }
    return showMenuClassList
  }

export const showAllSoldOut =
  (show: boolean, classId: string): Thunk<void> =>
  (dispatch) =>
    void dispatch(
      doUpdateMenuData(formatShowMoreSoldOutList(menuState().showMenuClassList, { show, classId })),
    )

/** After the flow's `filterSelectedIds` have changed, or with the crust chosen in one class (-1 for all). */
export function filterOptionSelect(
  choice: { isGlobalFilter: boolean } | { classId: string; optionId: OptionId },
) {
  if ('isGlobalFilter' in choice) return showMenu()
  const { classId, optionId } = choice
  const { originFormatList, filterSelectInfoMap } = menuState()
  const optionClass = originFormatList.find((each) => each.classId === classId)?.filterClassId ?? 'crust'
  const chosen = optionId === MENU_FILTER_ID.ALL ? undefined : { [optionClass]: { id: optionId } }
  return showMenu({ filterSelectInfoMap: { ...filterSelectInfoMap, [classId]: chosen } })
}

/** Drops every filter, so that any product can be jumped to. */
export const resetMenuList =
  (fields?: Partial<MenuState>): Thunk<MenuClass[]> =>
  (dispatch) => {
    DataControl.setValues('filterSelectedIds', [MENU_FILTER_ID.ALL])
    eventCenter.trigger('global-filter-reset')
    return dispatch(showMenu({ ...fields, filterSelectInfoMap: {} }))
  }
