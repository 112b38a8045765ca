import type { Thunk } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { dataOf } from '@/qv/ordering/core/replyData'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { OrderingReply, ParamsOf } from '@/qv/ordering/wire/calls'
import type { DiscountTip } from '@/qv/ordering/wire/cart'
import { cartState, doUpdateCollectionInfo, doUpdateSmartOrderInfo } from './slice'
import { type CollectProducts, formatSmartOrderTips } from './smartOrder'

/** For each threshold, what is still missing. */
type Gaps = ParamsOf<'/api/v2/cart/collectProducts'>['collectItems']

const tipQuestions = newestOnly()
const productQuestions = newestOnly()

function collectRequest(collectItems: Gaps) {
  const { currentStore, bookingTime } = storeData()
  const { storecode, storeCode } = currentStore.store ?? currentStore
  return {
    store: { storecode, storeCode },
    timeA: bookingTime > 0 ? bookingTime : undefined,
    collectItems,
    collectType: collectItems.map(({ collectType }) => collectType),
  }
}

interface CollectQuery {
  loading?: boolean
  collectItems?: Gaps
  /** A reply that is at hand already. */
  reply?: OrderingReply<CollectProducts>
}

export const doQueryCollectOrderData =
  ({
    loading = true,
    collectItems = [],
    reply,
  }: CollectQuery = {}): Thunk<Promise<CollectProducts | false>> =>
  async (dispatch) => {
    const isNewest = productQuestions.ask()
    const request = collectRequest(collectItems)
    const data = dataOf(reply ?? (await orderingApi.queryCollectOrderData(request, loading)))
    if (!data || !isNewest()) return data ?? false
    const { menuFilterLabelVoMap } = menuState()
    DataControl.setValues('lastCollectOrderDataResponse', { code: 0, data })
    dispatch(doUpdateCollectionInfo({ collectList: data, menuFilterLabelVoMap }))
    dispatch(
      doUpdateSmartOrderInfo({
        smartOrderItems: data,
        collectTypes: request.collectType,
        menuFilterLabelVoMap,
      }),
    )
    return data
  }

export const doQuerySmartOrderItems =
  (loading = true): Thunk<Promise<CollectProducts | false>> =>
  async (dispatch) => {
    const isNewest = productQuestions.ask()
    const { smartOrderInfo, saveCartData } = cartState()
    const request = collectRequest(
      smartOrderInfo.smartOrderTipArr
        .filter((tip) => tip.isShowOuterTips)
        .map(({ collectType, differenceAmount }) => ({ collectType, price: differenceAmount })),
    )
    const { promotionItems } = saveCartData
    const data = dataOf(await orderingApi.queryCollectOrderData({ ...request, promotionItems }, loading))
    if (!data || !isNewest()) return data ?? false
    dispatch(
      doUpdateSmartOrderInfo({
        smartOrderItems: data,
        collectTypes: request.collectType,
        tradeUpItems: cartState().tradeUpInfo.tradeUpItems,
        menuFilterLabelVoMap: menuState().menuFilterLabelVoMap,
      }),
    )
    return data
  }

export const doQuerySmartOrderYellowTips =
  ({
    screen = SCREEN.SETTLEMENT_GATHERED,
  }: {
    screen?: Screen
  } = {}): Thunk<Promise<DiscountTip[] | false>> =>
  async (dispatch) => {
    const isNewest = tipQuestions.ask()
    const redEnvelopeCouponInfos = cartState()
      .couponInfo.redPacketCoupons.filter(({ isAvailable }) => isAvailable)
      .map(({ activityCode, couponCode, useCate, validEndTime }) => ({
        promotionCode: activityCode,
        couponCode,
        usecate: useCate,
        validEndTime,
      }))
    const scene = screen === SCREEN.MENU_GATHERED ? 1 : 2
    const data = dataOf(await orderingApi.querySmartOrderYellowTips({ redEnvelopeCouponInfos, scene }))
    if (data && isNewest()) dispatch(doUpdateSmartOrderInfo({ smartOrderTipArr: formatSmartOrderTips(data) }))
    return data ?? false
  }
