/** The ways to another address, store or time, from the header and from the views that stand for a menu. */
import { nav } from '@/common/base-core/nav'
import { asyncLockCreator } from '@/common/base-core/utilities/async'
import { throttle } from '@/platform/callLimits'
import { tdEvent } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { isSignedIn, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { changeAddress, selectAddressStoreType } from '@/qv/ordering/services/selection/address'
import {
  selectAddressBookingTime,
  selectStoreBookingTime,
} from '@/qv/ordering/services/selection/bookingTime'
import { isAppending } from '@/qv/ordering/services/selection/popups'
import { initSelfStoresData } from '@/qv/ordering/services/selection/selfStores'
import { changeStore } from '@/qv/ordering/services/selection/store'
import { loginCallback } from '@/qv/ordering/services/start/initService'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { storeData } from '@/qv/ordering/state/store/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { sceneTypeOfCustomer, trackClick } from './tracking'

/** True when the customer is signed in, and the menu knows. */
export const signIn = asyncLockCreator(async () => {
  if (isSignedIn()) return true
  if (!(await signInToOrder())) return false
  await loginCallback()
  return true
})

/** Addresses belong to a customer, or to a company that has a page for them; a store can be picked by anybody. */
export async function choosePlace(popupMode?: Parameters<typeof changeStore>[0]) {
  if (DataControl.isEnterprise()) void nav.navigateBack()
  else if (!DataControl.isDeliveryBrand()) changeStore(popupMode)
  else if (await signIn()) await changeAddress()
}

/** Of two ways that are tapped in one moment, the first opens. */
export const takeWay = throttle((way: () => unknown) => void way(), 1000, { trailing: false })

function changePlace(popupMode: Parameters<typeof changeStore>[0]) {
  if (DataControl.isOrderSecretary() || isAppending()) return
  tdEvent('menu_receivingaddress_click')
  tdEvent('menu_address_click')
  trackClick('menu_address', { scenetype: sceneTypeOfCustomer() })
  void choosePlace(popupMode)
}

export const onChangeAddress = (popupMode: Parameters<typeof changeStore>[0]) =>
  takeWay(() => changePlace(popupMode))

/** To another store that delivers to the same address. */
export async function changeServingStore(tapped: 'label' | 'icon') {
  if (DataControl.isEnterprise() || DataControl.isOrderSecretary() || isAppending()) return
  const { selfStores, currentStore, hasTowTypeStore } = storeData()
  const scenetype = sceneTypeOfCustomer()
  if (tapped === 'label') trackClick('menu_storelabel', { scenetype, type: selfStores > 1 ? '2' : '1' })
  else trackClick('menu_togglebuttonicon', { scenetype })
  if (!getDeliveryStoreCode(currentStore)) return
  if (hasTowTypeStore && selfStores < 2) await selectAddressStoreType()
  else await initSelfStoresData({ isUp: true, userClicked: true, isSelfChangeStore: true })
}

function book(report?: () => void) {
  if (isAppending()) return
  const isDelivery = DataControl.isDeliveryBrand()
  if (!storeData().enableBooking) return toastInMiddle(`当前${isDelivery ? '地址' : '门店'}暂不接受预约`)
  report?.()
  void (isDelivery ? selectAddressBookingTime() : selectStoreBookingTime())
}

function reportBooking() {
  tdEvent('menu_subscribe_click', { difference: 'new' })
  trackClick('menu_subscribe', { difference: 'new' })
}

export const onBookClick = () => takeWay(() => book(reportBooking))

/** From a banner, which is counted by itself. */
export const onBookingBanner = () => takeWay(book)
