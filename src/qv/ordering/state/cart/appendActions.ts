/** For a short while after an order is placed, more can be ordered to travel with it. */
import type { Thunk } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { adShownWithObject } from '@/qv/common-components/common/tracker/tracker'
import { PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { gotNoAnswer } from '@/qv/ordering/core/replyCodes'
import { dataOf } from '@/qv/ordering/core/replyData'
import { firstPlaceOf } from '@/qv/ordering/services/start/firstPlace'
import { doUpdateInitialData, initialData } from '@/qv/ordering/state/initial/slice'
import type { ParamsOf } from '@/qv/ordering/wire/calls'
import type { AppendInfo, CartReply, CreateCartParams } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { reCreateCartByPre } from './actions'
import { changeCart } from './changeCart'
import { asInitial, formatCartData } from './formatCartData'
import { openInvalidModal } from './invalidItems'
import { applyAppendCart } from './laterSteps'
import { newPlace } from './placeKey'
import { orderOf, placeOfCart } from './recoverCart'
import { readRememberedCart } from './rememberedCart'
import { cartState, doUpdateAppendInfo, NO_APPEND } from './slice'

export function tellTimeIsOver(): true {
  adShownWithObject({ id: 1, positionId: 'overtimetoast_addorder', ext: { pagetype: 1 } })
  toastInMiddle('已超过追加时间')
  return true
}

/** The editors say in which stores adding is offered unasked. */
function isOfferedAt({ storeCode = '' }: AppendInfo): boolean {
  const { storeSwitch, storeCodes = '' } = initialData().appendOrderCmsData ?? {}
  return storeSwitch === '0' || (storeSwitch === '1' && storeCodes.split(',').includes(storeCode))
}

let configLoad: Promise<void> | undefined

/** An addition that has begun meanwhile is news to the answer. */
const questions = newestOnly()

export const getAppendOrderConfig = (): Thunk<Promise<void>> => (dispatch) => {
  configLoad = orderingApi.queryCms({ key: 'qvAppendOrderData' }).then((reply) => {
    const appendOrderCmsData = dataOf(reply)?.qvAppendOrderData?.[0]
    if (appendOrderCmsData) dispatch(doUpdateInitialData({ appendOrderCmsData }))
  })
  return configLoad
}

/** `isAsked`: the customer wants to add, from the page of `pageType`. */
export const doQueryCanAppendOrder =
  (
    params: ParamsOf<'/api/v2/cart/queryCanAppend'> = {},
    isAsked = false,
    pageType: PageType = PAGE_TYPE.MENU,
    apply = true,
  ): Thunk<Promise<{ success?: boolean; syncTime?: number }>> =>
  async (dispatch) => {
    const top = topPageType()
    if (isAsked && top && top !== PAGE_TYPE.FIND && top !== pageType) return {}
    const isNewest = apply ? questions.ask() : () => false
    const includeStypes = DataControl.getValue('includeStypes')
    const [reply] = await Promise.all([
      orderingApi.queryCanAppendOrder({ ...params, includeStypes }),
      configLoad,
    ])
    const data = dataOf(reply)
    const result = { success: Boolean(data), syncTime: reply.syncTime }
    // Without an answer, what is known still holds.
    if (!isNewest() || gotNoAnswer(reply.code)) return result

    const { appendInfo = NO_APPEND, ...rest } = data ?? {}
    if (data && isAsked && !appendInfo.isAppend) tellTimeIsOver()
    dispatch(
      doUpdateAppendInfo({
        ...appendInfo,
        isAppend: appendInfo.isAppend && (isAsked || isOfferedAt(appendInfo)),
      }),
    )
    if (rest.cart) {
      const isAnother = rest.cart.id !== cartState().cartInfo?.id
      dispatch(formatCartData(asInitial(rest)))
      if (isAnother) await applyAppendCart(rest.cart)
    }
    return result
  }

/** For the bar above the menu: whether an order of the customer can still take more. */
export const refreshAddition = (): Thunk<Promise<unknown>> => async (dispatch) => {
  const mayAppend = isSignedIn() && DataControl.isDeliveryBrand() && !DataControl.isEnterprise()
  if (mayAppend && !cartState().appendInfo.isAppending) await dispatch(doQueryCanAppendOrder())
}

export const doCreateAppendCart =
  (
    params: ParamsOf<'/api/v2/cart/createAppend'>,
    loading = true,
  ): Thunk<Promise<{ data?: CartReply; syncTime?: number; isLost?: boolean }>> =>
  async (dispatch) => {
    const { cartInfo } = cartState()
    const ownPlace = cartInfo ? placeOfCart(cartInfo) : undefined
    const reply = await changeCart(orderingApi.createAppendCart, params, {
      loading,
      moves: true,
      shown: asInitial,
      tell: ({ code }) => code === REFUSAL.APPEND_TIME_OVER && tellTimeIsOver(),
    })
    const data = dataOf(reply)
    if (!data) return { isLost: gotNoAnswer(reply.code) }
    questions.forget()
    DataControl.setValues('poiIdMap', data.poiIdMap ?? {})
    dispatch(
      doUpdateAppendInfo({ ...data.appendInfo, ...params, isAppend: true, isAppending: true, ownPlace }),
    )
    return { data, syncTime: reply.syncTime }
  }

/** Where the lines go that an earlier visit has left: an addition goes where its order goes. */
function rememberedPlace(): CreateCartParams | undefined {
  const { seen } = firstPlaceOf({}, true)
  if (!seen?.addressId) return
  const { storeCode, addressId: id, bookingDate } = seen
  return { store: { storeCode }, address: { id }, bookingDate }
}

/**
 * Back to a cart of its own, with the lines that the customer had before. Who had none, and has not given the addition
 * up, keeps what was chosen for it, where it was chosen. False without an answer; where no cart can be had, the addition
 * is still there.
 */
export const doExitAppendOrder =
  (isTooLate = false): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const { cartInfo, appendInfo } = cartState()
    if (!appendInfo.isAppending) return true
    if (!cartInfo) {
      dispatch(doUpdateAppendInfo({ ...appendInfo, isAppending: false }))
      return true
    }
    const [there, order] = [placeOfCart(cartInfo), readRememberedCart()]
    const chosen = orderOf(cartInfo)
    if (isTooLate && order.cartItems.length === 0 && chosen?.cartItems.length) {
      const made = await dispatch(reCreateCartByPre({ ...there, order: chosen }))
      void openInvalidModal(made.invalidItems)
      // A restaurant that takes no orders now must not hold the customer in the addition.
      if (made.success || made.isUnseen) return made.success
    }

    const own = appendInfo.ownPlace ?? rememberedPlace()
    if (own) {
      const { success } = await dispatch(reCreateCartByPre({ ...there, ...own, order }))
      // Lines that are still remembered have got no answer, and are no reason to go elsewhere.
      if (success || readRememberedCart().cartItems.length > 0) return success
    }
    const { success, isUnseen } = await dispatch(reCreateCartByPre({ ...there, order }))
    // The menu shows the addition's place already, so that only this tells of the move.
    if (success && own && own.address?.id !== there.address?.id) toastInMiddle(newPlace(cartInfo))
    return !isUnseen
  }
