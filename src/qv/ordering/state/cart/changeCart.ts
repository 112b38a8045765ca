import { store } from '@/common/base-core/store/store'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { toastNetworkFailure } from '@/qv/ordering/core/errorHandlers'
import { type CallOptions, tellFailure } from '@/qv/ordering/core/FetchUtil'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { gotNoAnswer, needsAnotherTime } from '@/qv/ordering/core/replyCodes'
import { dataOf } from '@/qv/ordering/core/replyData'
import { calculationPriceAndProductCount } from '@/qv/ordering/state/menu/slice'
import type { OrderingReply } from '@/qv/ordering/wire/calls'
import type { CartReply, ConfirmCartParams, WireCart } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { type CartUpdate, formatCartData } from './formatCartData'
import { leftBehind } from './invalidItems'
import { applyAppendCart, renewMenu, reselectBookingTime, toastTimeUnavailable } from './laterSteps'
import { inTurn } from './pendingChanges'
import { placeKey } from './placeKey'
import { movedChange, recoverCart } from './recoverCart'
import { type CartInfo, cartState } from './slice'

type CartCall<Params, Data> = (
  params: Params,
  loading: boolean,
  options: CallOptions,
) => Promise<OrderingReply<Data>>

interface ChangeOptions<Data> {
  loading?: boolean
  /** The cart goes to another place, and the caller has header and menu follow. */
  moves?: boolean
  /** It goes there with all that is in it; after a lost answer the caller hears what could not come along. */
  takesDishesAlong?: boolean
  /** What the screens get of the reply, where that is not the whole of it. */
  shown?(data: Data): CartUpdate
  /** Is awaited between the server's yes and the new cart, for an animation. */
  beforeShown?(): unknown
  /** After a lost answer: what the change has brought, where the cart does not tell. */
  found?(now: CartReply): Promise<Data | undefined>
  /** Answers true for a refusal that the caller tells the customer itself. */
  tell?(reply: OrderingReply<Data>): boolean
}

/** A visit is known by the record that it began with. */
const visit = () => DataControl.getValue('initParams')

/** What a change alters. A line whose choices are edited is another one, and prices change by themselves. */
const contentOf = (cart: WireCart | CartInfo) =>
  JSON.stringify([
    cart.id,
    placeKey(cart),
    cart.packType,
    cart.discountItemStr,
    cart.prime?.usedPrimeCardName,
    cart.items.map(({ id, quantity }) => [id, quantity]),
  ])

/** A move to another place may have been made although nobody could tell; header and menu then follow. */
function followUnseenMove(cart: WireCart) {
  const shown = cartState().cartInfo
  if (shown && cart.revision > shown.revision && placeKey(cart) !== placeKey(shown))
    void applyAppendCart(cart)
}

function explain(reply: OrderingReply) {
  const { code } = reply
  if (code === REFUSAL.CREATE_TIME_UNAVAILABLE) toastTimeUnavailable()
  else if (code === REFUSAL.CART_TOO_LARGE) toastInMiddle('请去购物车减餐品哦~')
  else if (code === REFUSAL.CART_OVER) toastInMiddle('购物车已失效，请重新选择地址或餐厅')
  else if (!toastNetworkFailure(code)) tellFailure(reply)
  if (needsAnotherTime(code))
    reselectBookingTime(topPageType() === PAGE_TYPE.SETTLEMENT ? PAGE_TYPE.SETTLEMENT : undefined)
}

function countAgain() {
  const { cartInfo, cartAmount } = cartState()
  if (cartInfo) store.dispatch(calculationPriceAndProductCount({ cart: cartInfo, cartAmount }))
}

/**
 * The way out for every change of the cart, one after the other. What the server makes of it is taken at once. A cart
 * that ended with its session is made again first, and after a lost answer the server is asked what counted: repeating
 * the change could double it. Only then is the customer told of a failure.
 */
export function changeCart<Params, Data extends object>(
  call: CartCall<Params, Data>,
  params: Params,
  { loading = true, moves, takesDishesAlong, shown, beforeShown, found, tell }: ChangeOptions<Data> = {},
): Promise<OrderingReply<Data>> {
  const own = visit()

  async function look(before: CartInfo | null) {
    const now = dataOf(await orderingApi.confirmCart({}, loading, { hideTip: true }))
    if (!now?.cart || found) return now && found?.(now)
    if (!before) return now as Data
    if (contentOf(now.cart) === contentOf(before)) return
    const isComplete = !takesDishesAlong || now.invalidItems?.length
    return (isComplete ? now : { ...now, invalidItems: leftBehind(before, now.cart) }) as Data
  }

  async function make(): Promise<OrderingReply<Data>> {
    let before = cartState().cartInfo
    const send = () => call(params, loading, { hideTip: true })
    let reply = await send()
    if (reply.code === REFUSAL.CART_OVER && before && (await recoverCart(before, loading))) {
      before = cartState().cartInfo
      reply = await send()
    }
    const data = dataOf(reply) ?? (gotNoAnswer(reply.code) ? await look(before) : undefined)
    return data ? { ...reply, code: 0, data } : reply
  }

  async function change(): Promise<OrderingReply<Data>> {
    const reply = visit() === own ? await make() : undefined
    // The next visit has a cart of its own.
    if (!reply || visit() !== own) return { code: REFUSAL.CART_OVER }
    const data = dataOf(reply)
    if (data) {
      const update: CartUpdate = shown?.(data) ?? data
      if (update.cart) await beforeShown?.()
      if (update.cart && !moves) followUnseenMove(update.cart)
      store.dispatch(formatCartData(update))
      return reply
    }
    if (!tell?.(reply)) explain(reply)
    if (reply.code === REFUSAL.ITEM_REFUSED || reply.code === REFUSAL.PRODUCT_SOLD_OUT) renewMenu()
    return reply
  }

  return inTurn(change, { loading, onLast: countAgain })
}

/** Changes what is in the cart; without a change it is only checked and priced again. */
export function confirmCart({ confirmed, ...change }: ConfirmCartParams, options?: ChangeOptions<CartReply>) {
  const changesNothing = Object.values(change).every((value) => value === undefined)
  const seen = cartState().cartInfo
  const send: CartCall<ConfirmCartParams, CartReply> = ({ items, ...rest }, ...how) => {
    const now = cartState().cartInfo
    const isNew = seen && now && seen.id !== now.id
    const moved = isNew ? items?.flatMap((item) => movedChange(item, seen, now)) : items
    return orderingApi.confirmCart({ ...rest, cartId: now?.id, items: moved }, ...how)
  }
  const found = changesNothing ? async (now: CartReply) => now : undefined
  return changeCart(send, { ...change, confirmed }, { found, ...options })
}
