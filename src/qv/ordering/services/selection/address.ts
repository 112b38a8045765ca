import { store } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { splitStores } from '@/qv/address/popups/addressStores'
import { MENU_TYPE_STATE, PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { dealStoreTypeData } from '@/qv/ordering/services/cartPlace'
import { createNewDeliveryOrder, type OnCartDone } from '@/qv/ordering/services/createOrder'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import { followAddressBook } from './addressInUse'
import { type AddressChoice, applyAddress } from './applyAddress'
import { getNearStore } from './lookUps'
import { bookedTime, choose, storeTypePopNameOf } from './popups'
import { initSelfStoresData } from './selfStores'

/** Which of an address's two stores. */
export const STORE_CHOICE = { ORDINARY: 1, ZAP: 2 } as const

/** Lets the customer pick another address, and a time if its store needs one. */
export async function changeAddress(
  pageType: PageType = PAGE_TYPE.MENU,
  callBack?: OnCartDone,
  customerAddress?: Partial<DeliveryAddress>,
) {
  if (DataControl.isOrderSecretary()) return
  const choice = await choose<AddressChoice>(
    pageType,
    { kind: 'address', next: 'address_time' },
    {
      address: { id: storeData().currentAddress.id ?? '' },
      customerAddress,
      bookingTime: bookedTime(),
      selfStoreAB: initialData().selfStoreAB,
      storeTypePopName: storeTypePopNameOf(pageType),
    },
  )
  if (!choice) {
    const followed = await followAddressBook(pageType)
    if (followed) callBack?.(followed)
    return
  }
  const result = await applyAddress(choice, pageType)
  if (result.cart) void initSelfStoresData({ lat: choice.address.latitude, long: choice.address.longitude })
  callBack?.(result)
}

/** Makes the cart at one of the current address's two stores. */
export async function orderFromStoreOfAddress(nearestStore: NearestStore, sceneType: PageType) {
  const choice = { address: storeData().currentAddress, nearestStore, bookingTime: 0 }
  if (dealStoreTypeData(choice)) return
  const { cart } = await createNewDeliveryOrder({ ...choice, isChangeAddress: true, sceneType })
  // Whoever has a menu keeps it with the store that they had.
  if (!cart && menuState().menuStateType !== MENU_TYPE_STATE.NORMAL)
    store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NO_MENU))
}

/** Both stores of the current address as they stand now: the address may be another than at the start. */
async function lookUpBothStores() {
  const address = storeData().currentAddress
  const { id: addressId, longitude: mylng, latitude: mylat } = address
  const found = mylng && mylat ? await getNearStore({ mylng, mylat, addressId }) : undefined
  // The customer has gone on to another address.
  if (storeData().currentAddress !== address) return
  const { ordinary, zap } = splitStores(found ?? {})
  return zap && [ordinary, zap]
}

/**
 * Asks which of the address's two stores is to deliver, and makes its cart. With `zapOnly` the ordinary
 * store's cart is left to the caller. Answers nothing when the customer does not choose.
 */
export async function selectAddressStoreType(pageType: PageType = PAGE_TYPE.MENU, { zapOnly = false } = {}) {
  const addressStores = zapOnly ? storeData().addressStores : await lookUpBothStores()
  if (!addressStores) return
  const choice = await choose<{ currentStore: NearestStore; storeType: number }>(
    pageType,
    { kind: 'address_store' },
    { addressStores },
  )
  if (!choice) return
  const { currentStore, storeType } = choice
  DataControl.setValues('addressStoreType', storeType)
  const isZapStore = storeType === STORE_CHOICE.ZAP
  if (isZapStore || !zapOnly) await orderFromStoreOfAddress(currentStore, pageType)
  return { isZapStore, currentStore }
}
