import { store } from '@/common/base-core/store/store'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { applyCouponByKey } from '@/qv/ordering/discount/couponUse'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { queryVGoldRedPacketInfo } from '@/qv/ordering/state/cart/offerActions'
import { cartState, doUpdateSelectedPromotion } from '@/qv/ordering/state/cart/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { onToggleVGold } from './v-gold/vGoldChoice'

/** Going back to the menu takes a bank's coupon off the cart, which the customer would not notice. */
export function dealBankCouponToast() {
  if (!DataControl.getValue('isUsedBankCoupon')) return
  DataControl.setValues('isUsedBankCoupon', false)
  toastInMiddle('银行优惠已取消，请重新选择')
}

/** Uses again the red packet and the V-gold that were in use when the customer went back to the menu. */
export async function restoreSelectedPromotion(isWanted: () => boolean) {
  const { couponCode, vGoldCode } = cartState().selectedPromotion ?? {}
  store.dispatch(doUpdateSelectedPromotion(undefined))
  if (couponCode) await store.dispatch(applyCouponByKey(couponCode, SCREEN.SETTLEMENT))
  // Whether it still holds depends on the cart as it is now.
  if (!vGoldCode || !(await store.dispatch(queryVGoldRedPacketInfo()))) return
  const option = cartState().vGoldInfo.vGoldList.find(
    ({ code, available }) => available && code === vGoldCode,
  )
  if (option && isWanted()) await onToggleVGold(option)
}

/** What the settlement page offers beside the coupons. */
export const loadOffers = () =>
  getCouponListAndPrime(false, {
    isGetCouponList: false,
    isGetOnSalePrimes: true,
    primeParams: { hidePrimeToast: true },
    isGetVGold: true,
    isGetSmartOrderYellowTips: true,
  })
