import { DataControl } from '@/qv/ordering/core/DataControl'
import { isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { getPopState, popName } from '@/qv/ordering-shared/popups/popLayers'
import { changeAddress } from './address'
import { pageTypeOnTop, sceneOf } from './popups'
import { changeStore } from './store'

/** Offers the way on when there is no store to order from. A visitor has no addresses to be offered. */
export function triggerAddressOrStorePopUp(isDelivery: boolean) {
  // A company's addresses are chosen on its own page.
  if (DataControl.isEnterprise()) return
  const pageType = pageTypeOnTop()
  if (getPopState(popName(sceneOf(pageType), isDelivery ? 'address' : 'store'))) return
  if (!isDelivery) changeStore('list')
  else if (isSignedIn()) void changeAddress(pageType)
}
