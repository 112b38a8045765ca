/** The one request that changes the cart, and how the cart is kept when that request goes wrong. */
import { store } from '@/common/base-core/store/store'
import { companyFields } from '@/qv/ordering/core/company'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { toastNetworkFailure } from '@/qv/ordering/core/errorHandlers'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { gotNoAnswer, needsAnotherTime } from '@/qv/ordering/core/replyCodes'
import { dataOf } from '@/qv/ordering/core/replyData'
import type { CartReply, ConfirmCartParams, CreateCartParams, ItemChange } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { formatCartData } from './formatCartData'
import { applyAppendCart, renewMenu, reselectBookingTime } from './laterSteps'
import { placeKey } from './placeKey'
import { shopCartItemsOf } from './rememberedCart'
import { type CartInfo, cartState, doUpdateAppendInfo, NO_APPEND } from './slice'

export function placeOfCart({ store, address, time, packType }: CartInfo): CreateCartParams {
  return {
    ...companyFields(),
    store: { storecode: store.storecode },
    address,
    bookingDate: time.bookingDate || undefined,
    packType,
  }
}

/** What a cart that the server has forgotten is made again from. */
export const orderOf = (lost: CartInfo): CreateCartParams['order'] =>
  cartState().orderedCartId === lost.id
    ? { cartItems: [] }
    : { cartItems: shopCartItemsOf(lost), discountItemStr: lost.discountItemStr }

async function createAgain(lost: CartInfo, loading: boolean): Promise<boolean> {
  const { appendInfo } = cartState()
  const order = orderOf(lost)
  const data = dataOf(await orderingApi.reCreateCart({ ...placeOfCart(lost), order }, loading))
  if (!data?.cart) return false
  if (appendInfo.isAppending) store.dispatch(doUpdateAppendInfo(NO_APPEND))
  store.dispatch(formatCartData(data))
  return true
}

let recovery: Promise<boolean> | undefined

/** Several changes may find the cart gone at once; it is made anew once for all of them. */
function recoverCart(lostId: string, loading: boolean): Promise<boolean> | boolean {
  const { cartInfo } = cartState()
  if (!cartInfo) return false
  if (cartInfo.id !== lostId) return true
  recovery ??= createAgain(cartInfo, loading).finally(() => {
    recovery = undefined
  })
  return recovery
}

/** A new cart numbers its lines anew: the old id may now be another dish's. A line that is gone needs no change. */
function movedChange(change: ItemChange, lost: CartInfo, now: CartInfo | null): ItemChange[] {
  if (!change.id) return [change]
  const old = lost.orderItems.find(({ id }) => id === change.id)
  const same = now?.orderItems.find(
    ({ linkId, extendInfoStr, promotionCode }) =>
      linkId === old?.linkId && extendInfoStr === old.extendInfoStr && promotionCode === old.promotionCode,
  )
  return same ? [{ ...change, id: same.id }] : []
}

/** A move to another place may have been made although its answer got lost; header and menu then follow. */
function followUnseenMove({ cart }: CartReply) {
  const shown = cartState().cartInfo
  if (cart && shown && cart.revision > shown.revision && placeKey(cart) !== placeKey(shown))
    void applyAppendCart(cart)
}

/** A change whose answer got lost may have been made. Repeating it could double it, so the server is asked. */
export async function catchUp() {
  const data = dataOf(
    await orderingApi.confirmCart({ cartId: cartState().cartInfo?.id }, false, { hideTip: true }),
  )
  if (!data) return
  followUnseenMove(data)
  store.dispatch(formatCartData(data))
}

let catchingUp: Promise<void> | undefined
let lastRefusal = 0

function explain(code: number) {
  if (needsAnotherTime(code))
    reselectBookingTime(topPageType() === PAGE_TYPE.SETTLEMENT ? PAGE_TYPE.SETTLEMENT : undefined)
  else if (code === REFUSAL.CART_TOO_LARGE) toastInMiddle('请去购物车减餐品哦~')
  else if (code === REFUSAL.CART_OVER) toastInMiddle('购物车已失效，请重新选择地址或餐厅')
  else toastNetworkFailure(code)
}

/** Answers the server's reply, not yet applied; after a failure nothing, and the customer has been told. */
export async function confirmCart(
  request: ConfirmCartParams,
  { loading = true, silent = false } = {},
): Promise<CartReply | undefined> {
  const send = (cartId?: string, items = request.items) =>
    orderingApi.confirmCart({ ...request, cartId, items }, loading, { hideTip: silent })
  const before = cartState().cartInfo
  let reply = await send(before?.id)
  if (reply.code === REFUSAL.CART_OVER && before && (await recoverCart(before.id, loading))) {
    const now = cartState().cartInfo
    reply = await send(
      now?.id,
      request.items?.flatMap((change) => movedChange(change, before, now)),
    )
  }
  if (reply.code === 0) {
    if (reply.data) followUnseenMove(reply.data)
    return reply.data ?? undefined
  }

  lastRefusal = reply.code
  if (!silent) explain(reply.code)
  if (reply.code === REFUSAL.ITEM_REFUSED || reply.code === REFUSAL.PRODUCT_SOLD_OUT) renewMenu()
  const isChange = Object.values(request).some((value) => value !== undefined)
  if (gotNoAnswer(reply.code) && isChange) catchingUp = catchUp()
  return undefined
}

const dishesInCart = () =>
  JSON.stringify(
    cartState().foodInfo.foodList.map(({ linkId, extendInfoStr, quantity }) => [
      linkId,
      extendInfoStr,
      quantity,
    ]),
  )

/**
 * Whether the page on which the change was put together may close: the cart has taken it, be it only the question
 * after a lost answer that tells, or the customer is asked for another time, which the menu does.
 */
export async function isDealtWith(change: () => Promise<boolean>): Promise<boolean> {
  const before = dishesInCart()
  lastRefusal = 0
  if ((await change()) || needsAnotherTime(lastRefusal)) return true
  await catchingUp
  return dishesInCart() !== before
}
