import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { oneAtATime } from '@/platform/oneAtATime'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { NOTIFICATION_TYPES, ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { signIn } from '@/qv/ordering/menu/placeActions'
import { doConfirmCart } from '@/qv/ordering/state/cart/actions'
import { handleInvalid } from '@/qv/ordering/state/cart/invalidItems'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { changesSettled } from './cartChanges'
import { backToMenu, CART_PAGES, type CartPage } from './cartPages'
import { checkoutHindrance } from './cartRules'

function closeLayers(page: CartPage) {
  for (const name of [CART_PAGES[page].cart, CART_PAGES[page].discounts])
    DataControl.getLayer(name)?.closeAction?.()
}

/** When the cart cannot be settled the customer is told why, and led to a choice that is missing. */
async function isComplete(page: CartPage): Promise<boolean> {
  const { cartInfo } = cartState()
  const hindrance = checkoutHindrance(cartInfo, menuState().totalPriceInfo.totalCount)
  if (hindrance?.kind === 'required') {
    closeLayers(page)
    await backToMenu(page)
    eventCenter.trigger(NOTIFICATION_TYPES.FIND_BACK_MENU, cartInfo?.requiredClassId)
  }
  if (hindrance?.message) toastInMiddle(hindrance.message)
  return !hindrance
}

const isAdmitted = async () =>
  (!DataControl.isDeliveryBrand() && DataControl.getValue('switchNonMember')) || signIn()

/** False also when lines ran out or changed their price: the customer is then shown which. */
async function isConfirmed(): Promise<boolean> {
  const options = menuState().totalPriceInfo.pepperyId ? { selectedForPeppery: true } : undefined
  const reply = await store.dispatch(doConfirmCart(null, options))
  return reply && !handleInvalid(reply.invalidItems).key
}

/** The checkout button. Nobody is asked to sign in for a cart that could not be ordered anyway. */
export const checkout = oneAtATime(async (page: CartPage) => {
  BaseSdk.onEvent('shoppingbox_settlement', {
    eventType: 'onClickEvent',
    params: { pagetype: CART_PAGES[page].pageType },
  })
  if (!(await changesSettled()) || !(await isComplete(page)) || !(await isAdmitted())) return
  // The cart that the server confirms may be another than the one that was checked.
  if (!(await isConfirmed()) || !(await isComplete(page))) return
  closeLayers(page)
  await nav.navigateTo(ORDERING_PAGES.SETTLEMENT)
})
