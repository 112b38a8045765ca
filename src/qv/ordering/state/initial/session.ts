import { baseAuth } from '@/common/auth/baseAuth'
import type { User } from '@/common/auth/users'
import { store, type Thunk } from '@/common/base-core/store/store'
import { tdTracker } from '@/common/tracking/tdTracker'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { provideSession } from '@/qv/ordering/core/orderingLogin'
import { gotNoAnswer, isLoginFailure } from '@/qv/ordering/core/replyCodes'
import { hostPage } from '@/qv/ordering/core/secretary'
import { doUpdateCommonData } from '@/qv/ordering/state/common/slice'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import type { LoginData } from '@/qv/ordering/wire/start'
import { setUserInfo, userFormat } from './dataConvert'
import { doUpdateInitialData, doUpdateUserInfo, initialData, type OrderingUser } from './slice'

interface SessionCall {
  loading?: boolean
  /** A login that is over is reported to the caller, instead of being mended. */
  checkLogin?: boolean
}

type SessionOutcome = { isLoginError: true } | OrderingUser | null | undefined

/** Copies the signed-in customer into the state; who has signed out meanwhile leaves it. */
export const doGetUserInfo =
  (scene?: string): Thunk<Promise<OrderingUser>> =>
  async (dispatch) => {
    const user = userFormat(
      DataControl.isOrderSecretary()
        ? await hostPage.getUser<User>({ key: 'brand_user_info_QVHS' })
        : await baseAuth.getUser(),
    )
    if (scene === 'ordering_ad') return user
    const isSame = user.userCode === initialData().userInfo?.userCode
    const userInfo = user.token ? user : undefined
    dispatch(doUpdateInitialData({ userInfo, isCustomerKnown: true, ...(!isSame && { openId: '' }) }))
    return user
  }

/** Tells analytics and tracking who is ordering. */
export function nameCustomerToTracking() {
  const { userInfo, openId } = initialData()
  if (!userInfo?.userCode) return
  tdTracker.setAccount({ accountId: userInfo.userCode, accountType: 'account' })
  if (openId) setUserInfo({ userInfo, openId })
}

export const doSaveLoginUser =
  ({ user }: LoginData = {}): Thunk<OrderingUser | null | undefined> =>
  (dispatch) => {
    if (!user) return null
    const { ticket: [token] = [], phoneDescription: phone, userCode, id } = user
    dispatch(doUpdateUserInfo({ token, ticket: token, phone, userCode, id }))
    nameCustomerToTracking()
    return initialData().userInfo
  }

/** A menu that is shown already stays: its next request tries again. */
async function showMissingSession(code: number) {
  if (menuState().menuStateType === MENU_TYPE_STATE.NORMAL) return
  if (gotNoAnswer(code)) return void store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NETWORK_FAILED))
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NO_STORE))
  const { triggerAddressOrStorePopUp } = await import('@/qv/ordering/services/selection/choosers')
  triggerAddressOrStorePopUp(DataControl.isDeliveryBrand())
}

export const doInitSession =
  ({ loading = true, checkLogin = false }: SessionCall = {}): Thunk<Promise<SessionOutcome>> =>
  async (dispatch) => {
    const { code, data, errorData } = await orderingApi.initSession({}, loading, { checkLogin })
    if (code === 0 && data) {
      dispatch(doUpdateInitialData({ sessionId: data.sessionId }))
      if (errorData && errorData.errorLogin?.code !== 0) return { isLoginError: true }
      return dispatch(doSaveLoginUser(data.dataLogin))
    }
    if (checkLogin && isLoginFailure(code)) return { isLoginError: true }
    await showMissingSession(code)
  }

export const doApiLogin =
  ({ loading = true, checkLogin = false }: SessionCall = {}): Thunk<Promise<SessionOutcome>> =>
  async (dispatch) => {
    const { code, data } = await orderingApi.login({}, loading, { checkLogin })
    if (code === 0) return dispatch(doSaveLoginUser(data))
    if (checkLogin && isLoginFailure(code)) return { isLoginError: true }
  }

export const doGetOpenId =
  ({ token }: { token?: string } = {}): Thunk<Promise<void>> =>
  async (dispatch) => {
    const own = initialData().userInfo?.token
    if (!token && !own) return
    const { data } = await orderingApi.getOpenId({ token: token ?? own })
    if (data?.openId && own === initialData().userInfo?.token)
      dispatch(doUpdateInitialData({ openId: data.openId }))
  }

// The request layer lies below the state, and is handed what it needs of it.
provideSession({
  loadUser: () => store.dispatch(doGetUserInfo()),
  openSession: () => store.dispatch(doInitSession({ loading: false, checkLogin: true })),
  apiLogin: () => store.dispatch(doApiLogin({ loading: false, checkLogin: true })),
})
FetchUtil.onReply((reply) => store.dispatch(doUpdateCommonData(reply)))
