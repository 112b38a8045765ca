import { isOnPage, tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { servedTable } from '@table/orderStep/joinTable'
import { diner } from '@table/state/global/slice'
import { frontendSettings, miscState } from '@table/state/misc/slice'
import { getCouponList } from '@table/state/offers/coupons'
import { isMatesVGold, loadVGoldRules, onChangeUseVjin } from '@table/state/offers/vgold'
import { vjinState } from '@table/state/offers/vjinSlice'
import { getShoppingCart } from '@table/state/orders/cart'
import { paysFirst } from '@table/state/orders/paysFirst'
import { getOrderAiStatus, getSettlementTask, nextPromiseOver } from '@table/state/orders/production'
import { amountDue, paidPart } from '@table/state/orders/promotions'
import { orderActions, ordersState, tableOrder } from '@table/state/orders/slice'
import { getGodCouponAndMakeUpOrderTips } from '@table/state/orders/tips'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { showToast } from '@table/utils/dialogs'
import type { TableOrderItem } from '@table/wire/order'
import { useEffect, useMemo, useRef, useState } from 'react'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { prepareCashier } from '@/common/cashier/open'
import { useDidReturn } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import { TableSettlementPay } from '@/tableordering/ExtraWarehouse/TableorderingOrder/paying/TableSettlementPay'

function reportVisit() {
  const { isPreOrdering, order } = ordersState()
  const { orderNo, store } = order ?? {}
  Tdsdk.onPageBegin(isPreOrdering ? 'preorder' : 'settlement')
  if (!isPreOrdering) {
    Tdsdk.onEvent('settlement_page_load')
    newOnEvent('settlement_page', { orderid: orderNo }, 'onPageEvent', {
      id: `settlement_page_${Date.now()}`,
    })
  }
  if (!paysFirst(order)) return
  newOnEvent(
    'payfirstsettlement_page',
    {
      portalsource: '',
      orderid: orderNo,
      usercode: diner().userCode,
      storeCode: store?.storeCode,
      type: 'QV',
    },
    'onPageEvent',
    { id: `payfirstsettlement_page_${orderNo}` },
  )
}

/**
 * V-gold whose rule has changed since is taken back, so that the diner chooses anew. A deskmate's stays, and so does what
 * was drawn: it is spent.
 */
async function withdrawOutdatedVGold() {
  const { ruleVo } = tableOrder() ?? {}
  const rule = vjinState().ruleVos.find(({ code }) => code === ruleVo?.code)
  if (!ruleVo?.code || isMatesVGold(ruleVo) || !rule) return
  if (rule.deductionAmount === ruleVo.deductionAmount && Number(rule.status) === 1) return
  const { code } = (await onChangeUseVjin(false, { ...ruleVo })) || {}
  if (code === 0) showToast('V金可抵扣的金额有变化，已为您取消，请重新选择', 3000)
}

/** How far the dishes are that wait for their bill. */
function followKitchen() {
  const isFollowed = Boolean(Number(miscState().miscSwitch.configMap?.aIByStoreStatus))
  if (isFollowed && !paysFirst(tableOrder())) void getOrderAiStatus()
}

/** The diners are invited to order more, or to win something. */
function loadInvitations() {
  if (ordersState().isPreOrdering || frontendSettings().showCollectOrder === false) return
  void getSettlementTask()
  void getGodCouponAndMakeUpOrderTips(0)
}

/** Dishes that were added here to a bill for later are with nobody yet: they are placed first, while that can be done. */
async function placeWhatWasAdded() {
  if (paysFirst(tableOrder())) return
  const cart = await getShoppingCart(true, true, undefined, true)
  const { orderUserId } = ordersState()
  const isNew = ({ isPlacedItem, userInfo }: TableOrderItem) => !isPlacedItem && userInfo?.id === orderUserId
  const takesMore = cart?.data && paidPart(cart.data) === 0
  if (!isOnPage('settlement')) return
  if (takesMore && cart?.data?.items.some(isNew)) await nav.redirectTo(tablePages.confirmOrder)
  else await getShoppingCart(true, false)
}

/** Callers outside read there that the diner has had time to see that the order is placed. */
function acknowledgeOrder() {
  if (!ordersState().checkoutSuccess)
    setTimeout(() => store.dispatch(orderActions.updateCheckoutSuccess(true)), 3000)
}

/** Loads the bill for a visit, and anew whenever the page comes back into view. */
export function useSettlement() {
  const [pay] = useState(() => new TableSettlementPay())
  const [hasLoaded, setLoaded] = useState(false)

  const begin = useLatest(async () => {
    GlobalData.settlementLevelTipPageInitialized = false
    GlobalData.settlementLevelTipPageAllowed = false
    reportVisit()
    acknowledgeOrder()
    // The lines do not wait for what V-gold could do.
    const vGold = loadVGoldRules()
    void getCouponList()
    await getShoppingCart(true)
    setLoaded(true)
    loadInvitations()
    void prepareCashier()
    await vGold
    await withdrawOutdatedVGold()
  })

  useEffect(() => {
    void begin.current()
    return () => {
      pay.stop()
      // Other pages list the dishes without how far the kitchen is, and what is known now will be out of date.
      store.dispatch(orderActions.updateOrderAiStatus(null))
      // The menu shows all that lies on the table, and not only what is on the bill.
      if (servedTable() && tableOrder()) void getShoppingCart(false, false, undefined, true)
    }
  }, [pay])

  useDidReturn(() => {
    if (!servedTable()) return
    void getShoppingCart(true, false)
    // The order may have changed unseen, and its offers with it.
    void getCouponList()
    void loadVGoldRules()
    loadInvitations()
    followKitchen()
  })
  const placed = useAppSelector(({ orders }) =>
    orders.order?.items.flatMap(({ isPlacedItem, itemId }) => (isPlacedItem ? itemId : [])).join(),
  )
  useEffect(() => {
    if (hasLoaded && placed) followKitchen()
  }, [hasLoaded, placed])
  const progress = useAppSelector(({ orders }) => orders.orderAiStatus)
  useWhenDue(
    useMemo(() => nextPromiseOver(progress ?? {}), [progress]),
    getOrderAiStatus,
  )

  const isChoosing = useAppSelector(({ orders }) => orders.selectOrderVisible)
  const hasChosen = useRef(false)
  useEffect(() => {
    if (hasChosen.current && !isChoosing) void placeWhatWasAdded()
    hasChosen.current = isChoosing
  }, [isChoosing])

  // A coupon or a deskmate has changed what is missing for the next offer. The panel of suggestions asks for itself.
  const total = useAppSelector(({ orders }) => orders.order && amountDue(orders.order))
  const knownTotal = useRef(total)
  useEffect(() => {
    const isNew = total !== knownTotal.current
    knownTotal.current = total
    if (isNew && hasLoaded && !isChoosing) loadInvitations()
  }, [total, hasLoaded, isChoosing])
  return { pay, hasLoaded }
}
