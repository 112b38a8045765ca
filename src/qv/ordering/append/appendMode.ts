/** Beginning and ending an addition to an order that is placed already. */
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { createNewAppendOrder } from '@/qv/ordering/services/appendOrder'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { followAddressBook } from '@/qv/ordering/services/selection/addressInUse'
import { isAppending } from '@/qv/ordering/services/selection/popups'
import {
  doExitAppendOrder,
  doQueryCanAppendOrder,
  tellTimeIsOver,
} from '@/qv/ordering/state/cart/appendActions'
import { cartState, doUpdateAppendInfo, NO_APPEND } from '@/qv/ordering/state/cart/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

/** A later start of the menu must not begin the addition again that its link asked for. */
async function exitAppendMode(isTooLate = false) {
  const hasLeft = await store.dispatch(doExitAppendOrder(isTooLate))
  if (!hasLeft) return false
  DataControl.setValues('appendOrderParams', null)
  if (isAppending()) {
    // Nobody there takes another order now. A menu that begins anew finds who does.
    await (DataControl.isEnterprise() ? nav.navigateBack() : nav.redirectTo('default', { label: 'delivery' }))
    return true
  }
  void getCouponListAndPrime(false)
  // The address may have been put right for the placed order alone.
  if (DataControl.isDeliveryBrand()) void followAddressBook(PAGE_TYPE.MENU)
  return true
}

export const handleAppendOrder = oneAtATime(async () => {
  const { appendInfo, cartInfo } = cartState()
  const { orderId = '' } = appendInfo
  if (isAppending()) {
    const ext = { orderid: orderId, addorderid: cartInfo?.id }
    adClickedWithObject({ id: cartInfo?.id, positionId: 'menu_exitadd', ext })
    if (!(await exitAppendMode())) toastInMiddle('加载失败，请稍后重试')
    return
  }
  adClickedWithObject({ id: orderId, positionId: 'menu_addition', ext: { orderid: orderId } })
  const { cart } = await createNewAppendOrder({ orderId })
  if (!cart) await store.dispatch(doQueryCanAppendOrder())
})

/** The addition can no longer be ordered, so the customer gets a cart of their own, on the menu; false without one. */
export async function endAddition(): Promise<boolean> {
  if (topPageType() === PAGE_TYPE.SETTLEMENT) await nav.navigateBack()
  const hasLeft = await exitAppendMode(true)
  if (hasLeft) store.dispatch(doUpdateAppendInfo(NO_APPEND))
  return hasLeft
}

/** The countdowns of the menu and of the settlement page above it end together, and the first one does it. */
export const onTickOver = oneAtATime(async () => {
  const { cartInfo, orderedCartId } = cartState()
  if (cartInfo && cartInfo.id === orderedCartId) return
  await endAddition()
  tellTimeIsOver()
})
