import { store } from '@/common/base-core/store/store'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { loadMenuOfCart } from '@/qv/ordering/services/cartPlace'
import { asInitial, formatCartData } from '@/qv/ordering/state/cart/formatCartData'
import { doUpdateMenuStateType } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { StartReply } from '@/qv/ordering/wire/start'

/** Shows the cart that a start has brought for the current store, with its menu. */
export async function showFirstCart(reply: StartReply, { dataFromLbs = false } = {}) {
  const { cart, dataMenu } = reply
  if (!cart) return void store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NO_MENU))
  // Marked as initial, it leaves the remembered cart alone: the menu has yet to tell what became of that.
  store.dispatch(formatCartData({ ...asInitial(reply), unDealInvalid: true }))
  const { currentStore, bookingTime } = storeData()
  const done = {
    store: currentStore.store ?? currentStore,
    bookingDate: bookingTime,
    isInitStore: true,
    dataFromLbs,
  }
  await loadMenuOfCart(cart, done, { showLoading: false, menu: dataMenu })
}
