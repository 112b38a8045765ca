/** The server forgets a cart with its session. It is then made again from what the app still shows. */
import { store } from '@/common/base-core/store/store'
import { companyFields } from '@/qv/ordering/core/company'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { dataOf } from '@/qv/ordering/core/replyData'
import type { CreateCartParams } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { formatCartData } from './formatCartData'
import { shopCartItemsOf } from './rememberedCart'
import { type CartInfo, cartState, doUpdateAppendInfo, NO_APPEND } from './slice'

/** A visit is known by the record that it began with. The next one has a cart of its own. */
export const visit = () => DataControl.getValue('initParams')
export const VISIT_OVER = -110

/** The time of an addition is that of its order, and no other cart's. */
export function placeOfCart({ store, address, time, packType }: CartInfo): CreateCartParams {
  return {
    ...companyFields(),
    store: { storecode: store.storecode },
    address,
    bookingDate: (!cartState().appendInfo.isAppending && time.bookingDate) || undefined,
    packType,
  }
}

/** What was ordered is not made again. */
export const orderOf = (lost: CartInfo): CreateCartParams['order'] =>
  cartState().orderedCartId === lost.id
    ? { cartItems: [] }
    : { cartItems: shopCartItemsOf(lost), discountItemStr: lost.discountItemStr, cartId: lost.id }

/** Answers with the reply's code: 0 when there is a cart again. */
export async function recoverCart(lost: CartInfo, loading: boolean): Promise<number> {
  const own = visit()
  const params = { ...placeOfCart(lost), order: orderOf(lost) }
  const reply = await orderingApi.reCreateCart(params, loading, { hideTip: true })
  if (visit() !== own) return VISIT_OVER
  const data = dataOf(reply)
  if (!data?.cart) return reply.code || REFUSAL.CART_OVER
  if (cartState().appendInfo.isAppending) store.dispatch(doUpdateAppendInfo(NO_APPEND))
  store.dispatch(formatCartData(data))
  return 0
}
