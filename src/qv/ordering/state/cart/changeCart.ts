import { store } from '@/common/base-core/store/store'
import { numbered } from '@/common/network/changeNumbers'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { toastNetworkFailure } from '@/qv/ordering/core/errorHandlers'
import { type CallOptions, tellFailure } from '@/qv/ordering/core/FetchUtil'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { gotNoAnswer, isLoginFailure, needsAnotherTime } from '@/qv/ordering/core/replyCodes'
import { dataOf } from '@/qv/ordering/core/replyData'
import { calculationPriceAndProductCount } from '@/qv/ordering/state/menu/slice'
import type { OrderingReply } from '@/qv/ordering/wire/calls'
import type { CartReply, ConfirmCartParams, WireCart } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { type CartUpdate, formatCartData } from './formatCartData'
import { applyAppendCart, renewMenu, reselectBookingTime, toastTimeUnavailable } from './laterSteps'
import { inTurn } from './pendingChanges'
import { placeKey, whereItGoes } from './placeKey'
import { recoverCart, VISIT_OVER, visit } from './recoverCart'
import { cartState } from './slice'

type CartCall<Params, Data> = (
  params: Params,
  loading: boolean,
  options: CallOptions,
) => Promise<OrderingReply<Data>>

interface ChangeOptions<Data> {
  loading?: boolean
  /** What `call` wraps, where it is made anew for each change: by that the same wish is known again. */
  wraps?: unknown
  /** The cart goes to another place, and the caller has header and menu follow. */
  moves?: boolean
  /** The cart is only looked at, which may be done as often as one likes. */
  changesNothing?: boolean
  /** What the screens get of the reply, where that is not the whole of it. */
  shown?(data: Data): CartUpdate
  /** Is awaited between the server's yes and the new cart, for an animation. */
  beforeShown?(): unknown
  /** Answers true for a refusal that the caller tells the customer itself. */
  tell?(reply: OrderingReply<Data>): boolean
}

/** Without a cart there is nothing that could be changed twice. */
function knowsNumbers(): boolean {
  const { cartInfo } = cartState()
  return !cartInfo || cartInfo.changes !== undefined
}

/** A move to another place may have been made although nobody could tell; header and menu then follow. */
function followUnseenMove(cart: WireCart) {
  const shown = cartState().cartInfo
  if (!shown || cart.revision <= shown.revision || placeKey(cart) === placeKey(shown)) return
  toastInMiddle(whereItGoes(cart))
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

/** A service that does not know the change by its number could make it a second time. */
async function showUnknownOutcome(loading: boolean) {
  const now = dataOf(await orderingApi.confirmCart({}, loading, { hideTip: true }))
  toastInMiddle('网络异常，暂时无法确认是否成功，请查看后再操作')
  if (now?.cart) followUnseenMove(now.cart)
  if (now) store.dispatch(formatCartData(now))
}

/**
 * The way out for every change of the cart, one after the other. What the server makes of it is taken at once. A cart
 * that ended with its session is made again first. After a lost answer the same change is sent once more: its number
 * tells the server whether it was made. Only then is the customer told of a failure.
 */
export function changeCart<Params extends object, Data extends object>(
  call: CartCall<Params, Data>,
  params: Params,
  { loading = true, wraps = call, moves, changesNothing, shown, beforeShown, tell }: ChangeOptions<Data> = {},
): Promise<OrderingReply<Data>> {
  const own = visit()
  const change = changesNothing ? undefined : numbered(wraps, params)
  const send = () => {
    // What has left the cart since, in an answer that got lost, is then named too.
    const revision = cartState().cartInfo?.revision
    return call({ ...params, revision }, loading, { hideTip: true, requestId: change?.requestId })
  }
  let isTold = false

  async function make(): Promise<OrderingReply<Data>> {
    const before = cartState().cartInfo
    const reply = await send()
    if (reply.code !== REFUSAL.CART_OVER || !before) return reply
    const code = await recoverCart(before, loading)
    if (code === 0) return send()
    return gotNoAnswer(code) ? { code } : reply
  }

  async function takeTurn(): Promise<OrderingReply<Data>> {
    if (visit() !== own) return { code: VISIT_OVER }
    const mayRepeat = changesNothing || knowsNumbers()
    let reply = await make()
    if (gotNoAnswer(reply.code) && mayRepeat) reply = await make()
    if (visit() !== own) return { code: VISIT_OVER }
    const data = dataOf(reply)
    if (data) {
      const update: CartUpdate = shown?.(data) ?? data
      if (update.cart) await beforeShown?.()
      if (update.cart && !moves) followUnseenMove(update.cart)
      store.dispatch(formatCartData(update))
      return reply
    }
    isTold = !tell?.(reply)
    if (isTold && gotNoAnswer(reply.code) && !mayRepeat) await showUnknownOutcome(loading)
    else if (isTold) explain(reply)
    if (reply.code === REFUSAL.ITEM_REFUSED || reply.code === REFUSAL.PRODUCT_SOLD_OUT) renewMenu()
    return reply
  }

  const isLost = ({ code }: OrderingReply<Data>) => isTold && gotNoAnswer(code)
  return inTurn(takeTurn, { loading, isLost, onLast: countAgain }).then((reply) => {
    // Nor does the change itself have an answer when the customer gives up the login.
    if (gotNoAnswer(reply.code) || isLoginFailure(reply.code)) change?.keep()
    return reply
  })
}

/** Changes what is in the cart; without a change it is only checked and priced again. */
export function confirmCart({ confirmed, ...change }: ConfirmCartParams, options?: ChangeOptions<CartReply>) {
  const changesNothing = Object.values(change).every((value) => value === undefined)
  return changeCart(orderingApi.confirmCart, { ...change, confirmed }, { changesNothing, ...options })
}
