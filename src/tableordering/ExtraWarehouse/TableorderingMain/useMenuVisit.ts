import { GlobalData } from '@table/globalData'
import { servedTable } from '@table/orderStep/joinTable'
import { menuStands } from '@table/orderStep/menuStands'
import { useOwnTable } from '@table/orderStep/useOwnTable'
import { diner } from '@table/state/global/slice'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { menuState } from '@table/state/menu/slice'
import { miscActions, miscState } from '@table/state/misc/slice'
import { couponState } from '@table/state/offers/couponSlice'
import { queryCouponCount } from '@table/state/offers/coupons'
import { getShoppingCart } from '@table/state/orders/cart'
import { tableOrder } from '@table/state/orders/slice'
import { refreshMenuCartLevelTip } from '@table/state/orders/tips'
import { scannedStoreCode } from '@table/state/store'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { visitKind } from '@table/tracking/track'
import { useEffect } from 'react'
import { store } from '@/common/base-core/store/store'
import { usePage } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'

function reportVisit() {
  const seen = {
    storecode: scannedStoreCode(),
    usercode: diner().userCode ?? '',
    portalsource: '',
    orderid: tableOrder()?.orderNo,
  }
  Tdsdk.onEvent('menu_page_load', '', { ...seen, type: 'QV' })
  newOnEvent('menu_page', { ...seen, ...visitKind() }, 'onPageEvent')
}

async function loadOrnaments(which: 'all' | 'missing') {
  try {
    const { loadMenuOrnaments } = await import('@table/state/misc/queries')
    await loadMenuOrnaments(which)
  } catch (error) {
    console.warn('loadMenuOrnaments', error)
  }
}

/** What happens when the menu page opens, and each time it is shown again. */
export function useMenuVisit() {
  const { from = '' } = usePage<{ from: string }>()?.options ?? {}
  const isFromWelcome = from.includes('wel')

  const begin = useLatest(() => {
    GlobalData.isAgainOrder = false
    // The welcome page has asked for the menu already, unless an earlier order was to be copied first.
    const { menuPreFlag, loading } = menuState()
    if (menuPreFlag || !isFromWelcome || loading === 'failed') void getQueryMenuData()
    reportVisit()
  })
  useEffect(() => {
    if (!servedTable()) return
    begin.current()
    // Notices, banners and offers are no part of what the diner came for.
    void menuStands()
      .then(() => loadOrnaments('all'))
      .finally(() => store.dispatch(miscActions.updateMisc({ areOffersThere: true })))
  }, [])

  useOwnTable(() => {
    // What got no answer is asked for again.
    if (miscState().areOffersThere) void loadOrnaments('missing')
    // More may have been claimed on another page.
    if (diner().token && couponState().couponsLoaded) void queryCouponCount()
    const isCartAsked = !isFromWelcome && menuState().cartOpened && GlobalData.needGetShoppingCart
    if (isCartAsked) void getShoppingCart()
    else refreshMenuCartLevelTip()
  })
}
