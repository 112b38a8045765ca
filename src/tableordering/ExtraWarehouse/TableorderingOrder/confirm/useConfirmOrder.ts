/*
 * Starts the confirm page and handles its two ways out. The hook keeps one controller for the
 * mounted page, reports the visit, loads the offers and fetches the cart; a return to the page
 * fetches cart and offers again, without reporting a second visit. The exits are plain functions
 * outside the hook, which read the state when they are tapped: one steps back, the other first
 * asks for the order to be rolled back and then acts on the reply's code.
 */
import { tablePages } from '@table/config/pages'
import { diner } from '@table/state/global/slice'
import { getCouponList } from '@table/state/offers/coupons'
import { loadVGoldRules } from '@table/state/offers/vgold'
import { getShoppingCart } from '@table/state/orders/cart'
import { rollbackOrderStatus } from '@table/state/orders/placing'
import { ordersState } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { visitKind } from '@table/tracking/track'
import { navClose, tell } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import { useEffect, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { useDidReturn } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import { backToMenu } from '@/tableordering/ExtraWarehouse/TableorderingOrder/frame/backToMenu'
import { noAnswer } from '@/tableordering/ExtraWarehouse/TableorderingOrder/paying/refusals'
import { trackTap } from '@/tableordering/ExtraWarehouse/TableorderingOrder/tracking'
import { TableConfirm } from './TableConfirm'

function reportVisit() {
  Tdsdk.onPageBegin('confirmorder')
  const { isPreOrdering, order } = ordersState()
  if (isPreOrdering) return Tdsdk.onEvent('preorder_page_load')
  const { store, orderNo } = order ?? {}
  const { userCode } = diner()
  newOnEvent(
    'confirmorder_page',
    { storecode: store?.storeCode, usercode: userCode, portalsource: '', orderid: orderNo, ...visitKind() },
    'onPageEvent',
  )
  Tdsdk.onEvent('confirmorder_page_load', '', { orderid: orderNo, usercode: userCode })
}

function loadOffers() {
  void loadVGoldRules()
  void getCouponList()
}

export function useConfirmOrder() {
  // The lazy initializer builds the controller once, so later renders do not rerun the effect
  // below, and its cleanup stops the same object that the page uses.
  const [confirm] = useState(() => new TableConfirm())

  const begin = useLatest(async () => {
    reportVisit()
    loadOffers()
    const reply = await getShoppingCart(true)
    // A failed or missing reply says nothing about the dishes, so it must not be told as an empty
    // order; code 0 without data does count as empty.
    if (reply?.code === 0 && !reply.data?.items.length)
      tell('该订单没有菜品，请返回菜单页重新点菜', {
        title: '',
        ptTraceId: reply.traceId,
        onClick: backToMenu,
      })
  })
  useEffect(() => {
    void begin.current()
    return () => confirm.stop()
  }, [confirm])
  useDidReturn(() => {
    void getShoppingCart(true, false)
    // The order may have changed unseen, and its offers with it.
    loadOffers()
  })
  return confirm
}

export function onBack() {
  if (ordersState().isPreOrdering) Tdsdk.onEvent('preorder_back_click')
  else trackTap('back', {}, String(Date.now()))
  return nav.navigateBack()
}

/** Back to the menu for more dishes, if the order still takes any. */
export async function toHome() {
  const { userCode = '', id: userKey } = diner()
  const reply = await rollbackOrderStatus({ userCode, userKey, pay: false, isToAddFood: true })
  if (!reply) return
  const { code, errorMsg, message, traceId, isShowConfirm } = reply
  if (code === 0) {
    trackTap('adddish', {}, String(Date.now()))
    return backToMenu()
  }
  if (code === CODE.TABLE_CLEARED || code === CODE.ORDER_PAID) return
  // Runs at once if isShowConfirm is set, otherwise when the diner taps the dialog's button. Two
  // codes open the confirm page anew, the rest close.
  const followUp = () => {
    if (code === CODE.CANNOT_REOPEN || code === CODE.ORDER_CHANGED)
      return nav.redirectTo(tablePages.confirmOrder)
    return navClose()
  }
  if (isShowConfirm) return followUp()
  tell(errorMsg || message || noAnswer, {
    text: '确认',
    frontCode: code,
    ptTraceId: traceId,
    onClick: followUp,
  })
}
