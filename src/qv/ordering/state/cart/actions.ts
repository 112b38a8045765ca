import { store, type Thunk } from '@/common/base-core/store/store'
import { md5 } from '@/common/network/crypto'
import { companyFields } from '@/qv/ordering/core/company'
import { PAGE_TYPE, SCREEN, type Screen, STATE_KEYS } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { toastNetworkFailure } from '@/qv/ordering/core/errorHandlers'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { isRiskCode } from '@/qv/ordering/core/RiskControl'
import { gotNoAnswer, isLoginFailure, needsAnotherTime, TIME_OUT } from '@/qv/ordering/core/replyCodes'
import { dataOf } from '@/qv/ordering/core/replyData'
import type { OfferQueries } from '@/qv/ordering/services/cartOffers'
import { doUpdateMealMethod, initialData } from '@/qv/ordering/state/initial/slice'
import { calculationPriceAndProductCount, menuClickFood } from '@/qv/ordering/state/menu/slice'
import type { ParamsOf } from '@/qv/ordering/wire/calls'
import type {
  CartReply,
  ConfirmCartParams,
  CreateCartParams,
  InvalidItem,
  ItemChange,
  SubmitParams,
} from '@/qv/ordering/wire/cart'
import { LIGHT_TAKE_TYPE, REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { promotionOf } from './cartLine'
import { catchUp, confirmCart, orderOf } from './confirmCart'
import { asInitial, formatCartData } from './formatCartData'
import { isInvalidFor, openInvalidModal } from './invalidItems'
import { refreshOffers, reselectBookingTime, toastTimeUnavailable } from './laterSteps'
import { forgetRememberedCart } from './rememberedCart'
import { updateTablewareAndThermalBag } from './settlementActions'
import { cartState, doUpdateAppendInfo, doUpdateCartData, doUpdateSaveCartData } from './slice'

type CartAction = Thunk<Promise<CartReply | false>>

const leaveAppendMode = (): Thunk<void> => (dispatch) => {
  const { appendInfo } = cartState()
  if (appendInfo.isAppending) dispatch(doUpdateAppendInfo({ ...appendInfo, isAppending: false }))
}

/** The lines that a new cart would have taken over, had they not ended with their session on the server. */
function linesOfEndedSession() {
  const { cartInfo, sessionId, appendInfo } = cartState()
  const hasEnded = cartInfo && sessionId !== initialData().sessionId && !appendInfo.isAppending
  const order = hasEnded ? orderOf(cartInfo) : undefined
  return order?.cartItems.length ? order : undefined
}

/** Answers an empty record when no cart was made. */
export const doCreateCart =
  (given: CreateCartParams, isChangeAddress = false, loading = true): Thunk<Promise<CartReply>> =>
  async (dispatch) => {
    const isCompany = DataControl.isEnterprise()
    const params = { ...companyFields(), ...given }
    const create = isCompany ? orderingApi.createEnterpriseCart : orderingApi.createCart
    let reply = await create(params, loading)
    const order = reply.code === 0 && linesOfEndedSession()
    if (order) reply = await create({ ...params, order }, loading)
    const data = dataOf(reply)
    if (!data) {
      if (reply.code === TIME_OUT) toastNetworkFailure(reply.code)
      if (gotNoAnswer(reply.code) && cartState().cartInfo) void catchUp()
      if (reply.code === REFUSAL.CREATE_TIME_UNAVAILABLE) {
        toastTimeUnavailable()
        reselectBookingTime(String(params.scene) === '2' ? PAGE_TYPE.SETTLEMENT : undefined)
      }
      return {}
    }
    DataControl.setValues(STATE_KEYS.ENTERPRISE_CREATE_CART_PARAMS, params)
    dispatch(leaveAppendMode())
    dispatch(formatCartData({ ...asInitial(data), unDealInvalid: true }, true, false))
    const place = DataControl.isDeliveryBrand() ? '地址' : '餐厅'
    openInvalidModal(data.invalidItems, `以下餐品在所选${isChangeAddress ? place : '时间'}无法购买`, true)
    if (data.cart) dispatch(menuClickFood(false))
    return data
  }

export interface CartChange extends Pick<ConfirmCartParams, 'items' | 'clear'> {
  screen?: Screen
  /** Neither loading nor a word of a failure. */
  isSilent?: boolean
  showLoading?: boolean
}

/** Adds, removes or empties. Counts that were raised ahead of the reply go back when it fails. */
export const doUpdateCart =
  ({ screen, items, clear, isSilent = false, showLoading = !isSilent }: CartChange): CartAction =>
  async (dispatch) => {
    const data = await confirmCart({ items, clear }, { loading: showLoading, silent: isSilent })
    if (!data?.cart) {
      const { cartInfo, cartAmount } = cartState()
      if (cartInfo) dispatch(calculationPriceAndProductCount({ cart: cartInfo, cartAmount }))
      return false
    }
    dispatch(formatCartData({ ...data, dealInvalidNavBack: true }))
    // Which coupons hold depends on the cart; the change itself does not wait for them.
    const settles =
      screen === SCREEN.SETTLEMENT || screen === SCREEN.SETTLEMENT_GATHERED || screen === SCREEN.TRADEUP
    const queries = { isGetOnSalePrimes: settles, isGetVGold: settles, isGetSmartOrderYellowTips: settles }
    void refreshOffers(queries, { loading: false })
    return data
  }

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
    const before = cartState().cartInfo
    const request = {
      items: items?.length ? items : undefined,
      packType,
      confirmed: selectedForPeppery || undefined,
    }
    const data = await confirmCart(request, { loading })
    if (!data) return false

    const oldTips = { discountTipList: before?.discountTipList ?? null, settleDiscountTipList: null }
    dispatch(doUpdateSaveCartData({ tableware: data.tableware ?? {}, thermalBag: data.thermosBag ?? {} }))
    dispatch(
      formatCartData(withNewTips ? data : { ...data, cart: data.cart && { ...data.cart, ...oldTips } }),
    )
    if (options && !selectedForPeppery) {
      if (isChangeAddress) void dispatch(updateTablewareAndThermalBag(-1))
      await refreshOffers(queries, { loading })
    }
    const wasQuick = before?.orderExtraInfo?.lightTakeType === LIGHT_TAKE_TYPE.LT_REWARD
    if (wasQuick && data.cart?.orderExtraInfo?.lightTakeType === LIGHT_TAKE_TYPE.BO_UN_LT)
      toastInMiddle('因餐品较多，取餐时间略有调整')
    return data
  }

/** `beforeShown` is awaited between the server's yes and the new cart, for an animation. */
export const confirmCartAndRefreshOffers =
  (request: ConfirmCartParams, beforeShown?: () => unknown): CartAction =>
  async (dispatch) => {
    const data = await confirmCart(request)
    if (!data) return false
    await beforeShown?.()
    dispatch(formatCartData(data))
    await refreshOffers({ isGetCouponList: true, isGetSmartOrderYellowTips: true, isGetVGold: true })
    return data
  }

/** Takes V-gold and bank coupons off the cart, and notes what was in use for the next settlement. */
export const doRefreshCart = (): CartAction => async (dispatch) => {
  const isUsedBankCoupon = cartState().foodInfo.promotionDesc.some((line) => line.isBankCoupon)
  DataControl.setValues('isUsedBankCoupon', isUsedBankCoupon)
  const data = dataOf(await orderingApi.refreshCart({ clearVgoldAndBankCoupon: true }))
  if (!data) return false
  const { redItem, usedVGoldCode: vGoldCode } = data
  const redPacket = redItem && {
    activityId: promotionOf(redItem).couponActivityId,
    couponCode: md5(redItem.couponCode).toUpperCase(),
  }
  dispatch(formatCartData(data))
  dispatch(doUpdateCartData({ selectedPromotion: { ...redPacket, ...(vGoldCode && { vGoldCode }) } }))
  return data
}

export const reCreateCartByPre =
  (
    params: CreateCartParams,
    loading = true,
  ): Thunk<Promise<{ success: boolean; isEmpty: boolean; invalidItems: InvalidItem[] }>> =>
  async (dispatch) => {
    const reply = await orderingApi.reCreateCart(params, loading)
    if (!initialData().mealMethod.isAutoOpenAddressOrBookingTime)
      dispatch(doUpdateMealMethod({ isFirstShow: false }))
    const data = dataOf(reply)
    if (!data) {
      // Lines that the server has not even looked at are worth another try.
      const isUnseen = [gotNoAnswer, isLoginFailure, isRiskCode].some((is) => is(reply.code))
      if (!isUnseen) forgetRememberedCart()
      return { success: false, isEmpty: false, invalidItems: [] }
    }
    const { invalidItems = [], ...rest } = data
    dispatch(leaveAppendMode())
    dispatch(formatCartData(rest))
    return { success: true, isEmpty: !cartState().foodInfo.foodList.length, invalidItems }
  }

export const doBuyAgain =
  (
    params: ParamsOf<'/api/v2/cart/buyAgain'>,
  ): Thunk<Promise<{ success: boolean; data?: CartReply; isClosed?: boolean }>> =>
  async (dispatch) => {
    const reply = await orderingApi.buyAgain(params)
    DataControl.setValues('menuMealMethod', { ...DataControl.getValue('menuMealMethod'), packType: '1' })
    dispatch(doUpdateMealMethod({ packType: '1', isUserSelect: false }))
    const data = dataOf(reply)
    const { code, msg = '', traceId } = reply
    if (data) dispatch(formatCartData({ ...data, unDealInvalid: true }))
    else if (code === REFUSAL.BUY_AGAIN_TIME_UNAVAILABLE) {
      // The order's own place, which is not shown yet, has no times to offer.
      if (!cartState().cartInfo) {
        toastInMiddle('该餐厅休息中，请看看附近的餐厅')
        return { success: false, isClosed: true }
      }
      toastTimeUnavailable()
      reselectBookingTime()
    } else toastInMiddle(traceId && code !== REFUSAL.BUY_AGAIN_NOTHING_LEFT ? `${msg}_${traceId}` : msg)
    return { success: Boolean(data), data }
  }

export const doUsePrime =
  (use: boolean): CartAction =>
  async (dispatch) => {
    const data = dataOf(await orderingApi.usePrime({ usePrime: use ? '1' : '2' }))
    if (!data) return false
    dispatch(formatCartData(data))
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

export const doRedEnvelopeExpand =
  (params: ParamsOf<'/api/v2/coupon/redEnvelopeExpand'>): Thunk<Promise<Expansion>> =>
  async (dispatch) => {
    const reply = await orderingApi.redEnvelopeExpand(params)
    const data = dataOf(reply)
    if (!data) {
      toastInMiddle(reply.code === CANNOT_EXPAND ? '暂不支持膨胀，请稍后再试' : '膨胀失败，请稍后再试')
      return { success: false }
    }
    const { expandedSaleAmount, expandedThresholdAmount, ...rest } = data
    dispatch(formatCartData({ ...rest, unDealInvalid: true }))
    const isRedPacketInvalid = rest.invalidItems?.some(isInvalidFor('RED_PACKET_CODE')) ?? false
    return { success: true, expandedSaleAmount, expandedThresholdAmount, isRedPacketInvalid }
  }

/** The start applies the reply, together with the store that it names. */
export const doCreateQRCart = (params: ParamsOf<'/api/v2/cart/createByQr'>) =>
  orderingApi.createQRCart(params)

/** A refusal that brings the cart as it is now has that applied; telling the customer why is the caller's. */
export async function doSubmitOrder(order: SubmitParams, keepBookingTime = false) {
  let reply = await orderingApi.submitOrder(order)
  // The order may have been made although its answer got lost; the same cart gives the same order.
  if (reply.code < 0) reply = await orderingApi.submitOrder(order)
  const { code, data } = reply
  if (code === 0) {
    store.dispatch(doUpdateCartData({ orderedCartId: order.cartId }))
    // The menu starts anew after an order, and must not begin the addition of its link again.
    DataControl.setValues('appendOrderParams', null)
    if (!cartState().appendInfo.isAppending) forgetRememberedCart()
  } else if (data && 'cart' in data)
    store.dispatch(formatCartData({ ...(data as CartReply), unDealInvalid: true }))

  toastNetworkFailure(code)
  if (code === REFUSAL.SUBMIT_TIME_UNAVAILABLE) toastTimeUnavailable()
  if (needsAnotherTime(code) && !keepBookingTime) reselectBookingTime(PAGE_TYPE.SETTLEMENT)
  return reply
}
