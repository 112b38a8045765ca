import { store } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { placeKey } from '@/qv/ordering/state/cart/placeKey'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doUpdateInitialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateMenuStateType } from '@/qv/ordering/state/menu/slice'
import {
  updateAddressAction,
  updateStoreAction,
  updateStoreShowInfos,
} from '@/qv/ordering/state/store/actions'
import { type CurrentStore, doUpdateStoreData } from '@/qv/ordering/state/store/slice'
import type { WireCart } from '@/qv/ordering/wire/cart'
import type { MenuReply } from '@/qv/ordering/wire/menu'
import { getCouponListAndPrime } from './cartOffers'
import { initMenuData } from './initMenuData'
import { announceMenuData, type MenuDataDone } from './menuDataDone'

/** What every new cart brings about: its place in the headers, its menu, its offers. */

/** The store lists start in the city of the last store. */
function recordCity(gbCityCode?: string) {
  if (gbCityCode) store.dispatch(doUpdateInitialData({ preorder_gbCityCode: gbCityCode }))
}

export function showTakeoutPlace(storeInfo: CurrentStore, bookingTime = 0) {
  store.dispatch(doUpdateStoreData({ bookingTime }))
  recordCity(storeInfo.gbCityCode)
  store.dispatch(updateStoreAction(storeInfo))
  store.dispatch(updateStoreShowInfos({ storeRecommend: storeInfo }))
}

export interface DeliveryChoice {
  address: Partial<DeliveryAddress>
  nearestStore: NearestStore
  bookingTime?: number
}

export function showDeliveryPlace({ address, nearestStore, bookingTime = 0 }: DeliveryChoice) {
  store.dispatch(doUpdateStoreData({ bookingTime }))
  recordCity(nearestStore.store?.gbCityCode)
  store.dispatch(updateAddressAction(address, nearestStore))
  store.dispatch(updateStoreShowInfos({ addressCombine: address, webNearestStore: nearestStore }))
}

/** Shows a store that is about to close as closing, and says so; no cart is made for it. */
export function dealStoreTypeData(choice: DeliveryChoice): boolean {
  if (choice.nearestStore.reminders?.tipTypeV2 !== 25) return false
  showDeliveryPlace(choice)
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.STORE_CLOSING))
  return true
}

type MovingCart = Pick<WireCart, 'store' | 'address' | 'time' | 'revision'>

/** A cart for another place or time has been made since. */
export function isOvertaken(cart: MovingCart): boolean {
  const shown = cartState().cartInfo
  return !shown || (shown.revision > cart.revision && placeKey(shown) !== placeKey(cart))
}

/** Loads the menu and the offers that go with a new cart, and tells the menu page. */
export async function loadMenuOfCart(
  cart: MovingCart,
  done: MenuDataDone,
  { showLoading, menu }: { showLoading: boolean; menu?: MenuReply },
) {
  // They bring a strip and a banner above the products.
  const coupons = getCouponListAndPrime(showLoading, {
    couponParams: { dealPreUseCoupon: true, isQueryNotice: true, isInitial: done.isInitStore },
  })
  await initMenuData({
    isGetMenu: true,
    offers: coupons,
    lastListResponse: menu && { code: 0, data: menu },
    wordLinksParams: { store: { storecode: cart.store.storecode }, timeA: done.bookingDate },
  })
  if (isOvertaken(cart)) return
  await getCouponListAndPrime(showLoading, { isGetCouponList: false, isQueryNotice: true })
  await coupons
  if (!isOvertaken(cart)) announceMenuData(done)
}
