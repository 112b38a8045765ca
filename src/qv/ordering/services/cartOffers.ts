import { store } from '@/common/base-core/store/store'
import { withLoading } from '@/qv/ordering/core/loading/loadingService'
import {
  getCouponList,
  queryOnSalePrime,
  queryVGoldRedPacketInfo,
} from '@/qv/ordering/state/cart/offerActions'
import { doGetTimeoutReward } from '@/qv/ordering/state/cart/settlementActions'
import { doQuerySmartOrderYellowTips } from '@/qv/ordering/state/cart/smartOrderActions'
import {
  doGetMenuLabelFilter,
  doGetNotice,
  doGetYouLike,
  doRenewMenu,
} from '@/qv/ordering/state/menu/actions'

export interface OfferQueries {
  /** Asked for unless it is false. */
  isGetCouponList?: boolean
  couponParams?: Parameters<typeof getCouponList>[1]
  isQueryNotice?: boolean
  isGetOnSalePrimes?: boolean
  primeParams?: Parameters<typeof queryOnSalePrime>[1]
  isGetGuessYouLike?: boolean
  isGetPrimeLabel?: boolean
  /** The products themselves: their prices or their stock have changed. */
  isRenewMenu?: boolean
  isGetSmartOrderYellowTips?: boolean
  screen?: NonNullable<Parameters<typeof doQuerySmartOrderYellowTips>[0]>['screen']
  isGetVGold?: boolean
  isGetLightTakeReward?: boolean
}

/** Asks, side by side, for what is offered around the cart. Answers null when nothing is asked for. */
export async function getCouponListAndPrime(showLoading = true, queries: OfferQueries = {}) {
  const { isGetCouponList = true, isQueryNotice, couponParams, primeParams, screen } = queries
  const { dispatch } = store
  const asked: Promise<unknown>[] = []
  if (isGetCouponList) asked.push(dispatch(getCouponList(false, { isQueryNotice, ...couponParams })))
  if (isQueryNotice) asked.push(dispatch(doGetNotice()))
  if (queries.isGetOnSalePrimes) asked.push(dispatch(queryOnSalePrime(false, primeParams)))
  if (queries.isGetGuessYouLike) asked.push(dispatch(doGetYouLike(true)))
  if (queries.isGetPrimeLabel) asked.push(dispatch(doGetMenuLabelFilter()))
  if (queries.isRenewMenu) asked.push(dispatch(doRenewMenu()))
  if (queries.isGetSmartOrderYellowTips) asked.push(dispatch(doQuerySmartOrderYellowTips({ screen })))
  if (queries.isGetVGold) asked.push(dispatch(queryVGoldRedPacketInfo()))
  if (queries.isGetLightTakeReward) asked.push(dispatch(doGetTimeoutReward()))
  if (asked.length === 0) return null
  // An offer that fails takes neither the other offers nor the cart with it.
  const answers = Promise.all(
    asked.map((answer) => answer.catch((error) => console.error('An offer is missing.', error))),
  )
  return withLoading(() => answers, showLoading)
}
