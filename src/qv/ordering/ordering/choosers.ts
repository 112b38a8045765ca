/** The ways from the settlement page to another place, time or dish. */
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import { ORDERING_PAGES, PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { refreshOrderForCurrentPage } from '@/qv/ordering/services/refreshOrder'
import { changeAddress } from '@/qv/ordering/services/selection/address'
import { followAddressBook } from '@/qv/ordering/services/selection/addressInUse'
import {
  selectAddressBookingTime,
  selectStoreBookingTime,
} from '@/qv/ordering/services/selection/bookingTime'
import { changeStore } from '@/qv/ordering/services/selection/store'
import { doGetTimeoutReward, doQuerySettleData } from '@/qv/ordering/state/cart/settlementActions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doCheckMealMethod } from '@/qv/ordering/state/initial/mealMethod'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { tablewareInit } from './packing'

/** Another store or time has other offers and promises, and may have other settings. */
export async function settleAgain({ cart }: CartReply) {
  if (!cart || !cartState().foodInfo.foodList.length) return
  await Promise.all([
    refreshOrderForCurrentPage(PAGE_TYPE.SETTLEMENT),
    store.dispatch(doQuerySettleData()),
    store.dispatch(doGetTimeoutReward()),
  ])
  void tablewareInit()
}

export const toAddressLayer = () =>
  DataControl.isEnterprise()
    ? DataControl.navigateBackToPage(COMPANY_HOME)
    : changeAddress(PAGE_TYPE.SETTLEMENT, settleAgain)

/** Takes the order to its address as the address book now has it, and answers whether it could go there. */
export async function toChangedAddress(): Promise<boolean> {
  const result = await followAddressBook(PAGE_TYPE.SETTLEMENT)
  if (result) await settleAgain(result)
  return Boolean(result?.cart)
}

export const toStoreLayer = () =>
  changeStore('list', storeData().currentStore, {
    pageType: PAGE_TYPE.SETTLEMENT,
    onDone(result) {
      if (result.cart) store.dispatch(doCheckMealMethod(true))
      return settleAgain(result)
    },
  })

export function toTimeLayer() {
  const select = DataControl.isDeliveryBrand() ? selectAddressBookingTime : selectStoreBookingTime
  return select(PAGE_TYPE.SETTLEMENT, settleAgain, { wait: true })
}

/** A link may have opened the page with no menu under it. */
export const backToMenu = () =>
  nav.getPage(ORDERING_PAGES.MENU) ? nav.navigateBackToPage(ORDERING_PAGES.MENU) : nav.redirectTo('default')
