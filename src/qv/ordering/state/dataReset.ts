import { storageService } from '@/common/base-core/hostServices'
import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { doResetCartData } from './cart/slice'
import { doResetCommonData } from './common/slice'
import { doResetInitialData } from './initial/slice'
import { doResetMenuData } from './menu/slice'
import { doResetStoreData } from './store/slice'

/** What the phone keeps of the ads over the menu, for delivery and for carry-out. When they have shown, it remembers. */
const popupCaches = ['__Plugin_Ad_', '__Plugin_Ad_Version_', '__Plugin_Ad_Time_'].flatMap((prefix) => [
  `${prefix}qvdeliveryregister`,
  `${prefix}qvtakeoutregister`,
])

export function actionsReset() {
  for (const reset of [
    doResetCommonData,
    doResetInitialData,
    doResetStoreData,
    doResetMenuData,
    doResetCartData,
  ])
    store.dispatch(reset())
}

/** Forgets a visit. The state and the flow's values are empty at once; only the caches take time. */
export async function dataReset() {
  actionsReset()
  DataControl.resetStoreValues()
  DataControl.setValues('storeListPageFrom', '')
  await Promise.allSettled(popupCaches.map((key) => storageService?.removeProperty(key)))
}
