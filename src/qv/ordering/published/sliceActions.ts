import type { Thunk } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { dealLoginError, isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { isLoginFailure } from '@/qv/ordering/core/replyCodes'
import { readable } from '@/qv/ordering/services/foodDetail'
import { doBuyAgain, doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { doCreateAppendCart } from '@/qv/ordering/state/cart/appendActions'
import { type CartUpdate, formatCartData } from '@/qv/ordering/state/cart/formatCartData'
import { doQueryCollectOrderData } from '@/qv/ordering/state/cart/smartOrderActions'
import {
  doApiLogin,
  doGetUserInfo,
  doInitSession,
  doSaveLoginUser,
} from '@/qv/ordering/state/initial/session'
import { doGetSubBrandConfig } from '@/qv/ordering/state/initial/settings'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doGetYouLike } from '@/qv/ordering/state/menu/actions'
import { formatRewardPromotionInfo } from '@/qv/ordering/state/menu/rewardPromotions'
import { updateRewardPromotion } from '@/qv/ordering/state/menu/slice'
import { updateAddressAction, updateStoreShowInfos } from '@/qv/ordering/state/store/actions'
import { type CurrentStore, updateCurrentAddress } from '@/qv/ordering/state/store/slice'
import type { MenuParams } from '@/qv/ordering/wire/calls'
import type { LoginData } from '@/qv/ordering/wire/start'

/** The slices' actions whose arguments or answers callers outside know otherwise than the app has them today. */

type CollectQuery = NonNullable<Parameters<typeof doQueryCollectOrderData>[0]>

export const cart = {
  formatCartData: (reply: CartUpdate, recalculates = true, showsTime = true) =>
    formatCartData({ ...reply, keepsCounts: !recalculates, keepsTime: !showsTime }),

  doBuyAgain:
    (...given: Parameters<typeof doBuyAgain>): Thunk =>
    async (dispatch) => {
      const { data } = await dispatch(doBuyAgain(...given))
      return { success: Boolean(data), data }
    },

  doCreateAppendCart:
    (...given: Parameters<typeof doCreateAppendCart>): Thunk =>
    async (dispatch) => {
      const { isLost: _, ...made } = await dispatch(doCreateAppendCart(...given))
      return made
    },

  doUpdateCart: ({
    isSilent,
    ...change
  }: Parameters<typeof doUpdateCart>[0] & { isSilent?: boolean | string }) =>
    doUpdateCart({ ...change, showLoading: !isSilent }),

  doQueryCollectOrderData: (
    loading?: boolean,
    reply?: CollectQuery['reply'],
    _?: unknown,
    collectItems?: CollectQuery['collectItems'],
  ) => doQueryCollectOrderData({ loading, reply, collectItems }),
}

export const initial = {
  doInitSession: (loading?: boolean, checkLogin?: boolean) => doInitSession({ loading, checkLogin }),
  doApiLogin: (loading?: boolean, checkLogin?: boolean) => doApiLogin({ loading, checkLogin }),

  doSaveLoginUser:
    (login?: LoginData | null, failureCode?: number): Thunk =>
    async (dispatch) => {
      if (login && Object.keys(login).length > 0) {
        dispatch(doSaveLoginUser(login))
        return initialData().userInfo
      }
      if (isSignedIn() && failureCode && !isLoginFailure(failureCode)) await dealLoginError()
      return null
    },

  doGetUserInfo: (_openIdFlag?: boolean, scene?: string) => doGetUserInfo(scene),

  doGetSubBrandConfig: (): Thunk => async (dispatch) => {
    try {
      if (!isSignedIn()) await dispatch(doGetUserInfo())
      return await dispatch(doGetSubBrandConfig())
    } catch (error) {
      console.error('getSubBrandConfig error:', error)
      return null
    }
  },
}

export const menu = {
  doGetYouLike:
    (apply = false, params?: MenuParams): Thunk =>
    async (dispatch) => {
      const menuData = await dispatch(doGetYouLike(apply, params))
      return apply && menuData ? { menuData } : menuData
    },

  updateRewardPromotion: (sent: Parameters<typeof formatRewardPromotionInfo>[0]) =>
    updateRewardPromotion(formatRewardPromotionInfo(sent)),

  getProductDetailInfo:
    ({ product }: { product: { linkId: string | number } }): Thunk =>
    async () => {
      const options = { loading: true, hideTip: true }
      const question = { linkId: String(product.linkId) }
      const { code, data } = await FetchUtil.post('/api/v2/menu/detail', question, options)
      return (code === 0 && data && (await readable(data))) || { fetchError: true }
    },
}

export const store = {
  updateAddressAction: (address: Partial<DeliveryAddress>, nearestStore?: NearestStore) =>
    nearestStore ? updateAddressAction(address, nearestStore) : updateCurrentAddress(address),

  updateStoreShowInfos: (
    place?: { addressCombine?: Partial<DeliveryAddress>; webNearestStore?: NearestStore } | null,
    takeout?: { storeRecommend?: CurrentStore },
  ) =>
    updateStoreShowInfos(
      place
        ? { addressCombine: {}, webNearestStore: {}, ...place }
        : { storeRecommend: takeout?.storeRecommend ?? {} },
    ),
}
