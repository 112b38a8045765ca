import type { Thunk } from '@/common/base-core/store/store'
import { seeChanges } from '@/common/network/changeNumbers'
import { newestOnly } from '@/platform/newestOnly'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { dataOf } from '@/qv/ordering/core/replyData'
import { orderingToast } from '@/qv/ordering/core/toastService'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateMenuData, menuState } from '@/qv/ordering/state/menu/slice'
import type { DataOf, OrderingReply, ParamsOf } from '@/qv/ordering/wire/calls'
import {
  CLAIM_GROUP_TYPE,
  getClaimActivityGroup,
  resolveClaimActivityQueryData,
} from '@/qv/ordering-shared/claimActivities'
import { changeCart } from './changeCart'
import {
  formatClaimActivityGroups,
  getClaimActivityCouponViewModels,
  limitClaimActivityGroup,
} from './claimGroups'
import { buildCouponBanners } from './couponBanner'
import { type CartCoupon, formatCouponInfo } from './coupons'
import { asInitial, formatCartData } from './formatCartData'
import { refreshOffers } from './laterSteps'
import { visit } from './recoverCart'
import {
  cartState,
  doUpdateCartData,
  doUpdateCouponInfo,
  doUpdatePrimeInfo,
  doUpdateVGoldInfo,
} from './slice'
import { formatVGoldExchange, formatVGoldInfo, type VGoldOption } from './vGold'

type ClaimReply = OrderingReply<DataOf<'/api/v2/coupon/queryClaimActivity'>>

const couponQuestions = newestOnly()
const claimQuestions = newestOnly()
const primeQuestions = newestOnly()
const vGoldQuestions = newestOnly()

export interface CouponQuery extends ParamsOf<'/api/v2/coupon/list'> {
  /** The menu's banners are brought up to date too, and with them what can be claimed. */
  isQueryNotice?: boolean
  includeClaimActivityQueryResult?: boolean
  /** Is told how the question for what can be claimed went. */
  claimActivityQueryResultRef?: { querySucceeded?: boolean; response?: ClaimReply }
  /** The cart is the first one of a visit, and what the last visit left is still to come. */
  isInitial?: boolean
}

export const getCouponList =
  (loading = true, query: CouponQuery = {}): Thunk<Promise<{ querySucceeded: boolean }>> =>
  async (dispatch) => {
    if (!isSignedIn()) {
      dispatch(doUpdateCouponInfo(formatCouponInfo({ payloadData: {} })))
      await dispatch(getVGoldAndFreeCoupons())
      return { querySucceeded: false }
    }
    const { sort, dealPreUseCoupon, isQueryNotice, claimActivityQueryResultRef: holder } = query
    const isNewest = couponQuestions.ask()
    const own = visit()
    const [reply, claims] = await Promise.all([
      orderingApi.getCouponList({ sort, dealPreUseCoupon }, loading),
      dispatch(getVGoldAndFreeCoupons()),
    ])
    if (holder && query.includeClaimActivityQueryResult)
      Object.assign(holder, { querySucceeded: Boolean(claims && dataOf(claims)), response: claims })

    const payloadData = dataOf(reply)
    // The customer may have gone on to the other way of ordering.
    if (payloadData?.cart && visit() === own)
      dispatch(formatCartData(query.isInitial ? asInitial(payloadData) : payloadData))
    if (payloadData && isNewest()) {
      const usedCouponDetails = cartState().cartInfo?.usedCouponDetails
      dispatch(doUpdateCouponInfo(formatCouponInfo({ usedCouponDetails, payloadData })))
    }
    if (isQueryNotice) {
      const { couponInfo, claimActivityGroups } = cartState()
      const swiperBannerList = buildCouponBanners(
        menuState().swiperBannerList,
        couponInfo,
        claimActivityGroups,
      )
      dispatch(doUpdateMenuData({ swiperBannerList }))
    }
    return { querySucceeded: Boolean(payloadData) }
  }

/** The member's coupons for the settlement page; with the switch the best of them are used at once. */
export const queryVipCoupon = (useJumpCouponSwitch?: boolean) =>
  getCouponList(false, { dealPreUseCoupon: useJumpCouponSwitch })

export const getVGoldAndFreeCoupons =
  ({ showLoading = false } = {}): Thunk<Promise<ClaimReply | undefined>> =>
  async (dispatch) => {
    if (!isSignedIn()) {
      // A login that is over leaves a guest behind, who has nothing to claim.
      if (cartState().claimActivityGroups.length > 0) {
        dispatch(doUpdateCartData({ claimActivityGroups: [] }))
        dispatch(doUpdateCouponInfo({ vCertificateList: [], receiveCertificateList: [] }))
      }
      return undefined
    }
    const { GOLD, COUPON } = CLAIM_GROUP_TYPE
    const isNewest = claimQuestions.ask()
    const displayResults = [{ displayGroupType: GOLD }, { displayGroupType: COUPON }]
    const reply = await orderingApi.couponQueryClaimActivity({ displayResults }, showLoading)
    if (!isNewest()) return reply
    const data = resolveClaimActivityQueryData(dataOf(reply))
    if (!data) {
      dispatch(setCouponClaimStatus({ _clear: 'all' }))
      return reply
    }

    const { v_certificate, receive_certificate } = DataControl.getValue('coupon_configs') ?? {}
    const groups = formatClaimActivityGroups({
      data,
      usedCouponDetails: cartState().cartInfo?.usedCouponDetails,
    }).map((group) =>
      group.displayGroupType === COUPON
        ? limitClaimActivityGroup(group, receive_certificate?.max_number)
        : group,
    )
    const couponsOf = (type: string) =>
      getClaimActivityCouponViewModels(getClaimActivityGroup(groups, type), v_certificate?.max_number)
    dispatch(doUpdateCartData({ claimActivityGroups: groups }))
    dispatch(
      doUpdateCouponInfo({ vCertificateList: couponsOf(GOLD), receiveCertificateList: couponsOf(COUPON) }),
    )
    return reply
  }

interface ClaimStatus {
  products?: Pick<CartCoupon, 'couponActivityId' | 'displayCode' | 'displayGroupType'>[]
  _select?: boolean
  _clear?: 'all'
}

/** Marks the coupons that are being claimed, until the next list replaces them. */
export const setCouponClaimStatus =
  ({ products = [], _select, _clear }: ClaimStatus): Thunk<void> =>
  (dispatch) => {
    const marked = (list: CartCoupon[], type: string, exchange_statu_name: string) =>
      list.map((coupon) => {
        if (_clear) return { ...coupon, exchange_statu_name: undefined }
        const isClaimed = products.some(
          ({ displayGroupType, couponActivityId, displayCode }) =>
            displayGroupType === type &&
            couponActivityId === coupon.couponActivityId &&
            displayCode === coupon.displayCode,
        )
        return isClaimed ? { ...coupon, exchange_statu_name, _select } : coupon
      })
    const { vCertificateList, receiveCertificateList } = cartState().couponInfo
    dispatch(
      doUpdateCouponInfo({
        vCertificateList: marked(vCertificateList, CLAIM_GROUP_TYPE.GOLD, '兑换中···'),
        receiveCertificateList: marked(receiveCertificateList, CLAIM_GROUP_TYPE.COUPON, '领券中···'),
      }),
    )
  }

export const queryOnSalePrime =
  (
    loading = true,
    { hidePrimeToast }: { hidePrimeToast?: boolean } = {},
  ): Thunk<Promise<DataOf<'/api/v2/prime/queryAvailable'> | false | undefined>> =>
  async (dispatch) => {
    if (!isSignedIn()) return undefined
    const isNewest = primeQuestions.ask()
    const data = dataOf(await orderingApi.queryAvailablePrime({ scence: '2' }, loading))
    if (!data || !isNewest()) return data ?? false

    const onSalePrimes = data.onSaleNewPrimeList ?? []
    // One card became two, or two became one: the offer has changed under the customer's eyes.
    const counts = [cartState().primeInfo.onSalePrimes.length, onSalePrimes.length]
    if (!hidePrimeToast && counts.includes(1) && counts.includes(2)) {
      const message = initialData().cmsData.primeCardChangeToast || '购物车金额发生变化，为您重新推荐付费卡'
      orderingToast({ message, isMubeToast: true })
    }
    dispatch(doUpdatePrimeInfo({ onSalePrimes }))
    return data
  }

export const queryVGoldRedPacketInfo = (): Thunk<Promise<boolean>> => async (dispatch) => {
  if (!isSignedIn()) return false
  const isNewest = vGoldQuestions.ask()
  const data = dataOf(await orderingApi.queryVGold({}))
  if (!isNewest()) return Boolean(data)
  seeChanges(data?.ruleMergeRedpacketList?.flatMap(({ requestId }) => requestId ?? []))
  if (data) dispatch(doUpdateVGoldInfo(formatVGoldInfo(data)))
  else if (!cartState().vGoldInfo.vGoldStatus)
    dispatch(doUpdateVGoldInfo({ vGoldStatus: '-1', vGoldList: [] }))
  return Boolean(data)
}

export const doUpdateVGold =
  (choice: ParamsOf<'/api/v2/vgold/use'>, beforeShown?: () => unknown): Thunk<Promise<boolean>> =>
  async () => {
    const isUsed = (await changeCart(orderingApi.useVGold, choice, { beforeShown })).code === 0
    // After a refusal, too: the list has offered what is no longer to be had.
    const refreshed = refreshOffers({ isGetVGold: true }, { loading: isUsed })
    if (isUsed) await refreshed
    return isUsed
  }

/** Spends V-gold on a red packet whose amount is drawn by lot. */
export const getVGoldRedPacketReward =
  ({ activityCode, redPacketCode }: VGoldOption, index: number): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const request = { activityCode, redpacketCode: redPacketCode }
    const data = dataOf(await changeCart(orderingApi.exchangeVGold, request))
    if (!data) return false
    vGoldQuestions.forget()
    dispatch(doUpdateVGoldInfo(formatVGoldExchange(cartState().vGoldInfo, index, data)))
    return true
  }
