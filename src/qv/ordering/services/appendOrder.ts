import { store } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { doCreateAppendCart } from '@/qv/ordering/state/cart/appendActions'
import { visit } from '@/qv/ordering/state/cart/recoverCart'
import type { CartReply, WireCart } from '@/qv/ordering/wire/cart'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { isOvertaken, loadMenuOfCart, showDeliveryPlace, showTakeoutPlace } from './cartPlace'
import type { OnCartDone } from './createOrder'
import { setSaleMode } from './saleMode'
import { getNearStore } from './selection/lookUps'
import { buildAppendNearestStoreParams, findAppendDeliveryStore } from './storeRecords'

/** The cart's own record of its store serves when the address service does not name that store. */
async function deliveringStoreOf({ address, store: own, time }: WireCart) {
  const storeCode = own.storecode
  const query = buildAppendNearestStoreParams({ address, bookingDate: time.bookingDate, storeCode })
  return findAppendDeliveryStore(await getNearStore(query), storeCode) ?? { storeCode, store: own }
}

/** Moves the flow to the store, address and time of a cart that the server made from an earlier order. */
export async function applyAppendCart(cart: WireCart, { isInitStore = false } = {}) {
  const { address, time, orderType } = cart
  if (DataControl.isDeliveryBrand() !== (orderType === SALE_MODE.DELIVERY)) setSaleMode(orderType)
  const bookingTime = time.bookingDate
  if (address) {
    const own = visit()
    const nearestStore = await deliveringStoreOf(cart)
    if (visit() !== own || isOvertaken(cart)) return
    showDeliveryPlace({ address, nearestStore, bookingTime })
  } else showTakeoutPlace(cart.store, bookingTime)
  const done = { store: cart.store, bookingDate: bookingTime, isInitStore }
  await loadMenuOfCart(cart, done, { showLoading: !isInitStore })
}

/** Starts a cart whose food travels with an order that is placed already. */
export async function createNewAppendOrder(
  params: { orderId: string },
  onDone?: OnCartDone,
): Promise<CartReply> {
  const { data: result = {} } = await store.dispatch(doCreateAppendCart(params))
  if (result.cart) await applyAppendCart(result.cart)
  onDone?.(result)
  return result
}
