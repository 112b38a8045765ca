import { nav } from '@/common/base-core/nav'
import { getAppEntryParams } from '@/qv/ordering/core/appEntry'
import { ENTRY_SCENE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { EntryParams } from '@/qv/ordering/core/flowValues'

export const backToHome = () => nav.close()

/** Company customers go back to their order list; everybody else leaves the flow. */
export function clickBack() {
  const cameFromList = DataControl.isEnterprise() && nav.getPreviousPage()?.name === '@/qv/newOrderList/home'
  return cameFromList ? nav.navigateBack() : nav.close()
}

/** The buttons of the privacy prompt; true means that the next page has been seen to. */
export const privacyHandler = {
  onConfirmClick: () => false,
  onCancelClick(given?: EntryParams) {
    const params = { ...getAppEntryParams(), ...given }
    if (params.sceneType === ENTRY_SCENE_TYPE.ENTERPRISE)
      void nav.redirectTo('@/qv/enterprise/entry/index', { ...params, agree: '0' })
    else void nav.redirectTo('@/qv/ordering/menu/disagreePrivacy', params)
    return true
  },
}
