import { useLayoutEffect, useRef, useState } from 'react'
import { useAfterSleep, useEachDue, useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { midnightOf, minutesOf } from '@/common/base-core/utilities/clock'
import { day, minute } from '@/common/base-core/utilities/durations'
import { useEvent } from '@/platform/events'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { useDidHide, useDidShow } from '@/platform/navigation/PageContext'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { getUserInfoWithApiLogin } from '@/qv/ordering/core/orderingLogin'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { tellOfPlaceAfter } from '@/qv/ordering/services/start/firstPlace'
import { initService, loginCallback } from '@/qv/ordering/services/start/initService'
import { doRefreshCart } from '@/qv/ordering/state/cart/actions'
import { refreshAddition } from '@/qv/ordering/state/cart/appendActions'
import { renewMenu } from '@/qv/ordering/state/cart/laterSteps'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { renewShowInfos } from '@/qv/ordering/state/store/actions'
import { CustomEventNames } from '@/qv/stores/core/constants'
import { getLocationPermission } from '@/qv/stores/core/locationUtils'
import { MenuVisit } from './MenuVisit'

/** What only the settlement page offers (V-gold, a bank's coupon) leaves the cart with it. */
async function refreshCart() {
  DataControl.setValues('settlementChangeCheck', false)
  if (await store.dispatch(doRefreshCart())) await getCouponListAndPrime(false)
}

/**
 * The order has spent coupons, and its page may have given new ones or, by cancelling, the old ones back. A card that
 * was left out of it, or bought with it, changes the dishes' prices.
 */
function refreshOffersAfterOrder() {
  DataControl.setValues('hasOrdered', false)
  void getCouponListAndPrime(false, {
    isQueryNotice: true,
    isGetOnSalePrimes: true,
    // The new cart is another one, not a changed one.
    primeParams: { hidePrimeToast: true },
    isRenewMenu: true,
  })
}

interface Return {
  /** Who was signed in when the page was left. The pages above it have followed every login since. */
  former?: string
  leftAt: number
  beginAnew(): void
}

/** Catches up with what has happened on other pages. */
async function onShowHandler({ former, leftAt, beginAnew }: Return) {
  const { cartInfo, orderedCartId } = cartState()
  if (cartInfo && cartInfo.id === orderedCartId) {
    // It asks for the offers, and tells where the next order goes.
    DataControl.setValues('hasOrdered', false)
    return initService.restart()
  }
  const customer = initialData().userInfo?.userCode
  const now = (await getUserInfoWithApiLogin())?.userCode
  // A visitor takes the cart along into the login. A member's cart, address and offers are nobody else's.
  if (former && now !== former) return beginAnew()
  if (now !== customer) return loginCallback()
  void tellOfPlaceAfter(leftAt)
  openCloseTipDown()
  store.dispatch(refreshAddition())
  if (cartInfo && DataControl.getValue('settlementChangeCheck')) return refreshCart()
  if (DataControl.getValue('hasOrdered')) refreshOffersAfterOrder()
  // A page above may have given a coupon.
  else if (cartInfo) void getCouponListAndPrime(false, { couponParams: { isQueryNotice: true } })
  const lacksPosition = menuState().menuStateType === MENU_TYPE_STATE.LOCATION_FAILED
  if (lacksPosition && DataControl.getValue('isInLocationSettings')) {
    DataControl.setValues('isInLocationSettings', false)
    if (await getLocationPermission(true)) await initService.restart()
  }
}

/** By so much the server's clock may be behind the phone's. */
const behind = 5000

/** Breakfast is on the menu while it is sold, also on one that stays open. */
function useDayParts() {
  const { currentStore, bookingTime } = useAppSelector((state) => state.store_data)
  const { dayParts = [] } = currentStore.store ?? currentStore
  const starts = dayParts.map(({ daypart_from = '00:00' }) => minutesOf(daypart_from) * minute + behind)
  useEachDue(
    (after) => Math.min(...starts.map((start) => midnightOf(after - start) + start + day)),
    () => bookingTime <= 0 && cartState().cartInfo && renewMenu(),
  )
}

/** Runs the page's visit; true once it has begun. */
export function useMenuVisit(): boolean {
  const [params] = useState(() => getCurrentInstance().router?.params ?? {})
  const [hasBegun, setBegun] = useState(false)
  const visit = useRef<{ end(): void; initParams?: object }>(undefined)
  const [begin] = useState(() => () => {
    visit.current?.end()
    const next = new MenuVisit()
    next.initPage(params)
    visit.current = { end: () => next.end(), initParams: DataControl.getValue('initParams') }
  })
  useLayoutEffect(() => {
    begin()
    setBegun(true)
    return () => {
      visit.current?.end()
      visit.current = undefined
    }
  }, [begin])

  // A login from a list of stores. Without a cart the choice of a store, which is still open, starts anew.
  useEvent(CustomEventNames.userLogin, () => cartState().cartInfo && loginCallback())

  useDayParts()
  // "明天" has become today.
  useNewDay(async () => {
    await orderingApi.getServerTime()
    store.dispatch(renewShowInfos())
  })

  // Lunch was chosen in the office, and the phone is home by now.
  useAfterSleep(tellOfPlaceAfter)

  const left = useRef<{ customer?: string; at: number }>(undefined)
  useDidHide(() => {
    left.current = { customer: initialData().userInfo?.userCode, at: Date.now() }
  })
  useDidShow(() => {
    if (!left.current) return
    const { customer: former, at: leftAt } = left.current
    function beginAnew() {
      if (!visit.current) return
      if (params.isFromEnterprise) void nav.navigateBack()
      else begin()
    }
    // Another menu may have been opened over this one, and its visit has taken the place of this one's.
    if (DataControl.getValue('initParams') === visit.current?.initParams)
      void onShowHandler({ former, leftAt, beginAnew })
    else beginAnew()
  })
  return hasBegun
}
