import { useEffect, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { getUserAddress } from '@/qv/address/core/actions'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { loadOffers } from '@/qv/ordering/order-offers/arrival'
import { queryVipCoupon } from '@/qv/ordering/state/cart/offerActions'
import { doGetTimeoutReward, doQuerySettleData } from '@/qv/ordering/state/cart/settlementActions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'
import { tablewareInit } from './packing'
import { onEventTracking } from './tracking'

/** A coupon may change the cart, so the standing wishes for packing are applied after it. */
async function applyCouponsAndPacking() {
  const { useJumpCouponSwitch = true } = cartState().saveCartData
  if (!DataControl.isEnterprise() && !DataControl.isOrderSecretary())
    await store.dispatch(queryVipCoupon(useJumpCouponSwitch))
  tablewareInit()
}

const warn = (error: unknown) => console.warn('The settlement page does without something.', error)

/** What happens once, when the page opens. The cart is drawn at once; answers whether the settings are there. */
export function useArrival(): boolean {
  const [hasSettings, setHasSettings] = useState(false)
  useEffect(() => {
    openCloseTipDown()
    onEventTracking()
    DataControl.setValues('settlementChangeCheck', true)
    store
      .dispatch(doQuerySettleData())
      .then(() => {
        setHasSettings(true)
        return applyCouponsAndPacking()
      })
      .catch(warn)
    loadOffers().catch(warn)
    store.dispatch(doGetTimeoutReward()).catch(warn)
    if (DataControl.isDeliveryBrand()) store.dispatch(getUserAddress({ showBusy: false })).catch(warn)
    // Fetched while the customer reads, so that the cashier is there with the tap.
    import('@/common/cashier/index').catch(warn)
  }, [])
  return hasSettings
}
