import { store, type Thunk } from '@/common/base-core/store/store'
import { md5 } from '@/common/network/crypto'
import { companyFields } from '@/qv/ordering/core/company'
import { MENU_TYPE_STATE, PAGE_TYPE, SCREEN, type Screen, STATE_KEYS } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { errorHandlerTrue, toastNetworkFailure } from '@/qv/ordering/core/errorHandlers'
import { tellFailure } from '@/qv/ordering/core/FetchUtil'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { isRiskCode } from '@/qv/ordering/core/RiskControl'
import { gotNoAnswer, isLoginFailure, isLostSubmit, needsAnotherTime } from '@/qv/ordering/core/replyCodes'
import { dataOf } from '@/qv/ordering/core/replyData'
import type { OfferQueries } from '@/qv/ordering/services/cartOffers'
import { setPacking } from '@/qv/ordering/services/menuMealMethod'
import { doUpdateMealMethod, initialData } from '@/qv/ordering/state/initial/slice'
import { menuClickFood, menuState } from '@/qv/ordering/state/menu/slice'
import type { DataOf, OrderingReply, ParamsOf } from '@/qv/ordering/wire/calls'
import type {
  CartReply,
  ConfirmCartParams,
  CreateCartParams,
  InvalidItem,
  ItemChange,
  SubmitParams,
} from '@/qv/ordering/wire/cart'
import { PACK_TYPE, REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { promotionOf } from './cartLine'
import { changeCart, confirmCart } from './changeCart'
import { asInitial, formatCartData } from './formatCartData'
import { isInvalidFor, openInvalidModal } from './invalidItems'
import { applyAppendCart, refreshOffers, reselectBookingTime, toastTimeUnavailable } from './laterSteps'
import { placeKey } from './placeKey'
import { orderOf, placeOfCart, visit } from './recoverCart'
import { forgetRememberedLines, readRememberedCart, shopCartItemsOf } from './rememberedCart'
import { updateTablewareAndThermalBag } from './settlementActions'
import {
  type CartInfo,
  cartState,
  doUpdateAppendInfo,
  doUpdateCartData,
  doUpdateSaveCartData,
  doUpdateSelectedPromotion,
} from './slice'

type CartAction = Thunk<Promise<CartReply | false>>

const leaveAppendMode = (): Thunk<void> => (dispatch) => {
  const { appendInfo } = cartState()
  if (appendInfo.isAppending) dispatch(doUpdateAppendInfo({ ...appendInfo, isAppending: false }))
}

/** A new cart could not take the lines over when the old one had ended with its session, or become an order unseen. */
function linesLeftBehind({ cart }: CartReply) {
  const { cartInfo, appendInfo } = cartState()
  const isAnother = cartInfo && cart && cart.id !== cartInfo.id && !appendInfo.isAppending
  const order = isAnother && shopCartItemsOf(cart).length === 0 ? orderOf(cartInfo) : undefined
  return order?.cartItems.length ? order : undefined
}

/**
 * Tells what a move has cost, and lets the customer choose between the new place and the former one. False when they
 * have the cart as it was again, or the visit is over: nothing else may follow the move then.
 */
async function isMoveKept(made: CartReply, before: CartInfo | null, isChangeAddress: boolean) {
  const { cart, invalidItems } = made
  const address = before?.address
  const isSameAddress = placeKey({ address }) === placeKey({ address: cart?.address })
  const changed = isChangeAddress ? (isSameAddress ? '餐厅' : '地址') : '时间'
  const title = `以下餐品在所选${changed}无法购买`
  // Of an address that was edited the book has the new version only. Without a menu there is nothing to go back to.
  const isEdited = !isSameAddress && address?.id && address.id === cart?.address?.id
  const mayReturn = !isEdited && menuState().menuStateType === MENU_TYPE_STATE.NORMAL
  if (!mayReturn || !before || !cart || placeKey(before) === placeKey(cart)) {
    void openInvalidModal(invalidItems, title, true)
    return true
  }

  const own = visit()
  const isReturning = await openInvalidModal(invalidItems, title, true, `换回原${changed}`)
  if (!isReturning || visit() !== own) return visit() === own
  const former = { ...placeOfCart(before), order: orderOf(before) }
  const reply = await changeCart(orderingApi.reCreateCart, former, { moves: true, tell: () => true })
  const { code } = reply
  const back = dataOf(reply)?.cart
  // The address had been edited in the book before another one was chosen.
  if (back && placeKey(back) !== placeKey(before)) await applyAppendCart(back)
  // A coupon that the move had cost is in use again.
  if (code === 0) void refreshOffers({}, { loading: false })
  if (code === 0 || visit() !== own) return false
  if (!toastNetworkFailure(code)) toastInMiddle(`原${changed}现在无法下单`)
  return isMoveKept(made, before, isChangeAddress)
}

/** Answers an empty record when no cart was made, or the customer has gone back to the former one. */
export const doCreateCart =
  (given: CreateCartParams, isChangeAddress = false, loading = true): Thunk<Promise<CartReply>> =>
  async (dispatch) => {
    const params = { ...companyFields(), ...given }
    const create = DataControl.isEnterprise() ? orderingApi.createEnterpriseCart : orderingApi.createCart
    let before: CartInfo | null = null
    const send: typeof create = async (asked, wait, options) => {
      before = cartState().cartInfo
      const reply = await create(asked, wait, options)
      const order = linesLeftBehind(dataOf(reply) ?? {})
      return order ? create({ ...asked, order }, wait, { ...options, requestId: undefined }) : reply
    }
    const shown = (made: CartReply) => ({ ...asInitial(made), unDealInvalid: true, keepsTime: true })
    const options = { loading, wraps: create, moves: true, shown }
    const data = dataOf(await changeCart(send, params, options))
    if (!data) return {}
    dispatch(leaveAppendMode())
    if (!(await isMoveKept(data, before, isChangeAddress))) return {}
    DataControl.setValues(STATE_KEYS.ENTERPRISE_CREATE_CART_PARAMS, params)
    if (data.cart) dispatch(menuClickFood(false))
    return data
  }

export interface CartChange extends Pick<ConfirmCartParams, 'items' | 'clear'> {
  screen?: Screen
  showLoading?: boolean
}

/** Adds, removes or empties. */
export async function changeDishes({ screen, items, clear, showLoading: loading = true }: CartChange) {
  const shown = (data: CartReply) => ({ ...data, dealInvalidNavBack: true })
  const reply = await confirmCart({ items, clear }, { loading, shown })
  // Which coupons hold depends on the cart; the change itself does not wait for them.
  const settles =
    screen === SCREEN.SETTLEMENT || screen === SCREEN.SETTLEMENT_GATHERED || screen === SCREEN.TRADEUP
  const { useJumpCouponSwitch = true } = cartState().saveCartData
  const queries = {
    couponParams: { dealPreUseCoupon: settles && useJumpCouponSwitch },
    isGetOnSalePrimes: settles,
    isGetVGold: settles,
    isGetSmartOrderYellowTips: settles,
    isGetLightTakeReward: settles,
  }
  if (reply.code === 0) void refreshOffers(queries, { loading: false })
  // It is still shown here.
  if (reply.code === REFUSAL.LINE_GONE) void confirmCart({}, { loading: false, tell: () => true })
  return reply
}

export const doUpdateCart =
  (change: CartChange): CartAction =>
  async () =>
    dataOf(await changeDishes(change)) ?? false

interface ConfirmOptions extends OfferQueries {
  isChangeAddress?: boolean
  /** The customer has chosen how hot it is to be; nothing else is asked. */
  selectedForPeppery?: boolean
}

export const doConfirmCart =
  (
    items?: ItemChange[] | null,
    options?: ConfirmOptions,
    withNewTips = true,
    packType?: string,
    loading = true,
  ): CartAction =>
  async (dispatch) => {
    const { isChangeAddress, selectedForPeppery, ...queries } = options ?? {}
    const request = {
      items: items?.length ? items : undefined,
      packType,
      confirmed: selectedForPeppery || undefined,
    }
    const oldTips = {
      discountTipList: cartState().cartInfo?.discountTipList ?? null,
      settleDiscountTipList: null,
    }
    const shown = (reply: CartReply) =>
      withNewTips ? reply : { ...reply, cart: reply.cart && { ...reply.cart, ...oldTips } }
    const data = dataOf(await confirmCart(request, { loading, shown }))
    if (!data) return false

    dispatch(doUpdateSaveCartData({ tableware: data.tableware ?? {}, thermalBag: data.thermosBag ?? {} }))
    if (options && !selectedForPeppery) {
      if (isChangeAddress) void dispatch(updateTablewareAndThermalBag(-1))
      await refreshOffers(queries, { loading })
    }
    return data
  }

export const confirmCartAndRefreshOffers =
  (request: ConfirmCartParams, beforeShown?: () => unknown): CartAction =>
  async () => {
    const data = dataOf(await confirmCart(request, { beforeShown }))
    if (!data) return false
    await refreshOffers({ isGetCouponList: true, isGetSmartOrderYellowTips: true, isGetVGold: true })
    return data
  }

/** Takes V-gold and bank coupons off the cart, and notes what was in use for the next settlement. */
export const doRefreshCart = (): CartAction => async (dispatch) => {
  const isUsedBankCoupon = cartState().foodInfo.promotionDesc.some((line) => line.isBankCoupon)
  DataControl.setValues('isUsedBankCoupon', isUsedBankCoupon)
  const data = dataOf(await changeCart(orderingApi.refreshCart, { clearVgoldAndBankCoupon: true }))
  if (!data) return false
  const { redItem, usedVGoldCode: vGoldCode } = data
  const redPacket = redItem && {
    activityId: promotionOf(redItem).couponActivityId,
    couponCode: md5(redItem.couponCode).toUpperCase(),
  }
  dispatch(doUpdateSelectedPromotion({ ...redPacket, ...(vGoldCode && { vGoldCode }) }))
  return data
}

export const reCreateCartByPre =
  (
    params: CreateCartParams,
    loading = true,
  ): Thunk<Promise<{ success: boolean; isUnseen: boolean; isEmpty: boolean; invalidItems: InvalidItem[] }>> =>
  async (dispatch) => {
    const shown = ({ invalidItems: _, ...made }: CartReply) => {
      dispatch(leaveAppendMode())
      return made
    }
    const reply = await changeCart(orderingApi.reCreateCart, params, {
      loading,
      shown,
      // What was not waited for is not missed either: the next change makes the cart.
      tell: loading ? errorHandlerTrue : () => true,
    })
    if (!initialData().mealMethod.isAutoOpenAddressOrBookingTime)
      dispatch(doUpdateMealMethod({ isFirstShow: false }))
    const data = dataOf(reply)
    if (!data) {
      // Lines that the server has not even looked at are worth another try.
      const isUnseen = [gotNoAnswer, isLoginFailure, isRiskCode].some((is) => is(reply.code))
      if (!isUnseen) forgetRememberedLines(cartState().cartInfo)
      return { success: false, isUnseen, isEmpty: false, invalidItems: [] }
    }
    return {
      success: true,
      isUnseen: false,
      isEmpty: !cartState().foodInfo.foodList.length,
      invalidItems: data.invalidItems ?? [],
    }
  }

/** The order's own place is not shown yet, and has no times to offer so far. */
const isClosedAtStart = (code: number) => code === REFUSAL.BUY_AGAIN_TIME_UNAVAILABLE && !cartState().cartInfo

function tellBuyAgain({ code, msg = '', traceId }: OrderingReply): boolean {
  if (gotNoAnswer(code)) return false
  if (isClosedAtStart(code)) toastInMiddle('该餐厅暂停接单，可以预约或换一家餐厅')
  else if (code === REFUSAL.BUY_AGAIN_TIME_UNAVAILABLE) {
    toastTimeUnavailable()
    reselectBookingTime()
  } else toastInMiddle(traceId && code !== REFUSAL.BUY_AGAIN_NOTHING_LEFT ? `${msg}_${traceId}` : msg)
  return true
}

export const doBuyAgain =
  (
    params: ParamsOf<'/api/v2/cart/buyAgain'>,
  ): Thunk<Promise<{ data?: CartReply; isLost: boolean; isClosed: boolean }>> =>
  async () => {
    const { cartItems: left } = readRememberedCart()
    function shown(filled: CartReply) {
      if (left.length > 0) toastInMiddle('购物车已换成这份订单的餐品')
      return { ...filled, unDealInvalid: true }
    }
    const reply = await changeCart(orderingApi.buyAgain, params, { moves: true, shown, tell: tellBuyAgain })
    setPacking(PACK_TYPE.PACKED, { isUserSelect: false })
    return { data: dataOf(reply), isLost: gotNoAnswer(reply.code), isClosed: isClosedAtStart(reply.code) }
  }

export const doUsePrime =
  (use: boolean): CartAction =>
  async () => {
    const data = dataOf(await changeCart(orderingApi.usePrime, { usePrime: use ? '1' : '2' }))
    if (!data) return false
    await refreshOffers({
      isGetOnSalePrimes: true,
      isRenewMenu: true,
      isGetVGold: true,
      isGetSmartOrderYellowTips: true,
    })
    return data
  }

const CANNOT_EXPAND = 101350375

interface Expansion {
  success: boolean
  expandedSaleAmount?: number
  expandedThresholdAmount?: number
  /** The grown packet asks for more than the cart holds. */
  isRedPacketInvalid?: boolean
}

type Expanded = DataOf<'/api/v2/coupon/redEnvelopeExpand'>

export const doRedEnvelopeExpand =
  (params: ParamsOf<'/api/v2/coupon/redEnvelopeExpand'>): Thunk<Promise<Expansion>> =>
  async () => {
    function tell({ code }: { code: number }) {
      if (gotNoAnswer(code)) return false
      toastInMiddle(code === CANNOT_EXPAND ? '暂不支持膨胀，请稍后再试' : '膨胀失败，请稍后再试')
      return true
    }
    const shown = (grown: Expanded) => ({ ...grown, unDealInvalid: true })
    const data = dataOf(await changeCart(orderingApi.redEnvelopeExpand, params, { shown, tell }))
    if (!data) return { success: false }
    const { expandedSaleAmount, expandedThresholdAmount, invalidItems = [] } = data
    const isRedPacketInvalid = invalidItems.some(isInvalidFor('RED_PACKET_CODE'))
    return { success: true, expandedSaleAmount, expandedThresholdAmount, isRedPacketInvalid }
  }

/** The start applies the reply, together with the store that it names. */
export const doCreateQRCart = (params: ParamsOf<'/api/v2/cart/createByQr'>) =>
  orderingApi.createQRCart(params)

/** A refusal that brings the cart as it is now has that applied; telling the customer why is the caller's. */
export async function doSubmitOrder(order: SubmitParams, keepBookingTime = false) {
  let reply = await orderingApi.submitOrder(order)
  // The order may have been made although its answer got lost; the same cart gives the same order.
  if (isLostSubmit(reply.code)) reply = await orderingApi.submitOrder(order)
  const { code, data } = reply
  if (code === 0) {
    store.dispatch(doUpdateCartData({ orderedCartId: order.cartId }))
    // The menu starts anew after an order, and must not begin the addition of its link again.
    DataControl.setValues('appendOrderParams', null)
    const { appendInfo, cartInfo } = cartState()
    if (!appendInfo.isAppending) forgetRememberedLines(cartInfo)
  } else if (data && 'cart' in data) {
    const { invalidItems, ...rest } = data as CartReply
    // The dialog that follows names the coupons; a toast would lie over it.
    const toTell = code === REFUSAL.SUBMIT_COUPON_REFUSED ? undefined : invalidItems
    store.dispatch(formatCartData({ ...rest, invalidItems: toTell, unDealInvalid: true }))
  }

  if (isLostSubmit(code) && !toastNetworkFailure(code)) tellFailure(reply)
  if (code === REFUSAL.SUBMIT_TIME_UNAVAILABLE) toastTimeUnavailable()
  if (needsAnotherTime(code) && !keepBookingTime) reselectBookingTime(PAGE_TYPE.SETTLEMENT)
  return reply
}
