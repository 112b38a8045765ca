import { store } from '@/common/base-core/store/store'
import { MENU_TYPE_STATE, type MenuStateType, PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { showDeliveryPlace, showTakeoutPlace } from '@/qv/ordering/services/cartPlace'
import {
  orderFromStoreOfAddress,
  STORE_CHOICE,
  selectAddressStoreType,
} from '@/qv/ordering/services/selection/address'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { doUpdateMenuStateType } from '@/qv/ordering/state/menu/slice'
import { updateStoreShowInfos } from '@/qv/ordering/state/store/actions'
import { doUpdateStoreData } from '@/qv/ordering/state/store/slice'
import type { DeliveryPlace } from '@/qv/ordering/wire/start'
import type { StoreRecord } from '@/qv/stores/core/wire'

const stateByTipType: Record<string, MenuStateType> = {
  11: MENU_TYPE_STATE.NO_STORE,
  21: MENU_TYPE_STATE.NO_STORE,
  22: MENU_TYPE_STATE.STORE_CLOSING,
  24: MENU_TYPE_STATE.STORE_STOP,
}

/** A store that is open is only shown as such together with its menu, so that no empty list is drawn. */
function showUnlessOpen(state: MenuStateType): boolean {
  if (state === MENU_TYPE_STATE.NORMAL) return true
  store.dispatch(doUpdateMenuStateType(state))
  return false
}

/** Shows the address and its store. True when the store takes orders; else the menu says why not. */
export function applyNearestStoreTipType(place: DeliveryPlace, bookingTime = 0): boolean {
  const { addressCombine, webNearestStore, tipType } = place
  showDeliveryPlace({ address: addressCombine, nearestStore: webNearestStore, bookingTime })
  if (bookingTime > 0) return true
  const isServed = webNearestStore.store
  return showUnlessOpen(
    stateByTipType[String(tipType)] ?? (isServed ? MENU_TYPE_STATE.NORMAL : MENU_TYPE_STATE.NO_STORE),
  )
}

/** Shows the store that is recommended for carry-out. True when it takes orders; else the menu says why not. */
export function applyRecommendStoreState(storeRecommend: StoreRecord | undefined, bookingTime = 0): boolean {
  if (!storeRecommend || !getDeliveryStoreCode(storeRecommend))
    return showUnlessOpen(MENU_TYPE_STATE.NO_STORE)
  showTakeoutPlace(storeRecommend, bookingTime)
  const { bookingExt, status } = storeRecommend
  if (bookingTime > 0) return true
  if (bookingExt && !bookingExt.boolImmediate) return showUnlessOpen(MENU_TYPE_STATE.STORE_CLOSING)
  return status !== 3 || showUnlessOpen(MENU_TYPE_STATE.STORE_STOP)
}

/**
 * Settles which store serves an address that has a ZAP store beside its ordinary one; `isSettled` when the customer has
 * chosen the ordinary one before. Answers the place to go on with; nothing when the ZAP store has been taken, or the
 * customer has not chosen.
 */
export async function dealAddressStoreTypes(
  place: DeliveryPlace,
  isSettled = false,
): Promise<DeliveryPlace | undefined> {
  const { zapStore, ...ordinary } = place.webNearestStore
  if (!zapStore?.storeCode) {
    store.dispatch(doUpdateStoreData({ hasTowTypeStore: false }))
    return place
  }
  const both = {
    addressStores: [ordinary, zapStore],
    hasTowTypeStore: true,
    currentAddress: place.addressCombine,
  }
  store.dispatch(doUpdateStoreData(both))
  const withOrdinary = {
    ...place,
    webNearestStore: ordinary,
    tipType: ordinary.reminders?.tipType?.toString(),
  }

  const remembered = DataControl.getValue('addressStoreType')
  if (isSettled || remembered === STORE_CHOICE.ORDINARY) return withOrdinary
  if (remembered === STORE_CHOICE.ZAP) return void (await orderFromStoreOfAddress(zapStore, PAGE_TYPE.MENU))

  store.dispatch(updateStoreShowInfos(place))
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.MORE_STORE_TYPE))
  const choice = await selectAddressStoreType(PAGE_TYPE.MENU, { zapOnly: true })
  return choice && !choice.isZapStore ? withOrdinary : undefined
}
