import { useEffect, useRef, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { prepareCashier } from '@/common/cashier/open'
import { useDidReturn } from '@/platform/navigation/PageContext'
import { getUserAddress } from '@/qv/address/core/actions'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { withLoading } from '@/qv/ordering/core/loading/loadingService'
import { dealBankCouponToast, loadOffers, restoreSelectedPromotion } from '@/qv/ordering/order-offers/arrival'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { queryVipCoupon } from '@/qv/ordering/state/cart/offerActions'
import { doGetTimeoutReward, doQuerySettleData } from '@/qv/ordering/state/cart/settlementActions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'
import { tablewareInit } from './packing'
import { isStillOnPage } from './paying/afterSubmit'
import { onEventTracking } from './tracking'

const warn = (error: unknown) => console.warn('The settlement page does without something.', error)

/**
 * What the page changes in the cart by itself, one after the other, since each changes what the next may
 * do: the discounts of the last visit, the coupons that waited, the standing wishes for packing.
 */
async function settleCart(settings: Promise<unknown>) {
  const revision = () => cartState().cartInfo?.revision
  const offeredFor = revision()
  await Promise.all([restoreSelectedPromotion(isStillOnPage), settings])
  const { useJumpCouponSwitch = true } = cartState().saveCartData
  if (!DataControl.isEnterprise() && !DataControl.isOrderSecretary())
    await store.dispatch(queryVipCoupon(useJumpCouponSwitch))
  if (revision() !== offeredFor) loadOffers().catch(warn)
  await tablewareInit()
}

/** What happens once, when the page opens. The cart is drawn at once. */
export function useArrival() {
  const [hasSettings, setHasSettings] = useState(false)
  const settling = useRef<Promise<void>>(undefined)
  useEffect(() => {
    dealBankCouponToast()
    openCloseTipDown()
    onEventTracking()
    DataControl.setValues('settlementChangeCheck', true)
    loadOffers().catch(warn)
    const settings = store.dispatch(doQuerySettleData()).then(() => setHasSettings(true))
    settling.current = settleCart(settings)
      .catch(warn)
      .finally(() => {
        settling.current = undefined
      })
    store.dispatch(doGetTimeoutReward()).catch(warn)
    if (DataControl.isDeliveryBrand()) store.dispatch(getUserAddress({ showBusy: false })).catch(warn)
    prepareCashier()
  }, [])

  // The wallet, say, may have brought a coupon meanwhile.
  useDidReturn(() => void getCouponListAndPrime(false).catch(warn))

  const cartIsSettled = () => withLoading(async () => settling.current, Boolean(settling.current))
  return { hasSettings, cartIsSettled }
}
