import { type Action, createAction, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { AppendContent, InitialContent } from '@/qv/ordering/wire/content'

/** The signed-in customer, as the phone and the ordering service know them. */
export interface OrderingUser {
  token?: string
  ticket?: string
  id?: string
  userCode?: string
  thirdId?: string
  phone?: string
  cityName?: string
  wxlapp?: { unionid?: string }
}

export interface MealMethod {
  /** "1" packed to take away, "2" picked up at the counter. */
  packType: string
  isUserSelect: boolean
  /** The store offers the choice. */
  isSupportMealMethod: boolean
  isFirstShow: boolean
  /** Another chooser has opened by itself; the question waits until that is closed. */
  isAutoOpenAddressOrBookingTime: boolean
}

/** The kits look for colours and skins at the top of the slice. */
type Looks = Pick<InitialContent, 'brandColorConfig' | 'menuOrderConfig' | 'appearanceConfigDC'>

interface InitialState extends Looks {
  sessionId: string
  /** Absent for a visitor. */
  userInfo?: OrderingUser
  /** The phone has been asked who is signed in. */
  isCustomerKnown?: boolean
  openId: string
  bucketId: string
  cmsData: InitialContent
  appendOrderCmsData?: AppendContent
  /** Empty until the experiment has answered. */
  selfStoreAB: string
  mealMethod: MealMethod
  preorder_gbCityCode?: string
  kxlogger_portalsource?: string

  // Only callers outside read what follows.
  subBrandConfig?: string[]
  qvMenuData?: object
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    initial_data: InitialState
  }
}

const initialState: InitialState = {
  sessionId: '',
  openId: '',
  bucketId: '',
  cmsData: {},
  selfStoreAB: '',
  mealMethod: {
    packType: '1',
    isUserSelect: false,
    isSupportMealMethod: false,
    isFirstShow: true,
    isAutoOpenAddressOrBookingTime: false,
  },
}

export const doUpdateInitialData = createAction<Partial<InitialState>>('INITIAL_DATA-UPDATE_INITIAL_DATA')
export const doResetInitialData = createAction<void>('INITIAL_DATA-RESET_INITIAL_DATA')
export const doSaveSelfStoreFlag = createAction<string>('INITIAL_DATA-SAVE_SELF_STORE_FLAG')
export const doUpdateUserInfo = createAction<OrderingUser>('INITIAL_DATA-UPDATE_USER_INFO')
export const doUpdateCmsData = createAction<InitialContent>('INITIAL_DATA-UPDATE_CMS_INITIAL_DATA')
export const doUpdateQvMenuData = createAction<object>('INITIAL_DATA-UPDATE_QV_MENU_DATA')
export const doUpdateMealMethod = createAction<Partial<MealMethod>>('INITIAL_DATA-UPDATE_MEAL_METHOD')
export const doUpdateSubBrandConfig = createAction<string[]>('INITIAL_DATA-UPDATE_SUB_BRAND_CONFIG')

function withContent(state: InitialState, { payload: cmsData }: Action<InitialContent>): InitialState {
  const { brandColorConfig, menuOrderConfig, appearanceConfigDC } = cmsData
  return { ...state, cmsData, brandColorConfig, menuOrderConfig, appearanceConfigDC }
}

export const reducers = {
  initial_data: createReducer(initialState, (builder) =>
    builder
      .addCase(doUpdateInitialData, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(doResetInitialData, () => initialState)
      .addCase(doSaveSelfStoreFlag, (state, { payload }) => ({ ...state, selfStoreAB: payload }))
      .addCase(doUpdateUserInfo, (state, { payload }) => ({
        ...state,
        userInfo: { ...state.userInfo, ...payload },
      }))
      .addCase(doUpdateCmsData, withContent)
      .addCase(doUpdateMealMethod, (state, { payload }) => ({
        ...state,
        mealMethod: { ...state.mealMethod, ...payload },
      }))
      .addCase(doUpdateSubBrandConfig, (state, { payload }) => ({ ...state, subBrandConfig: payload }))
      .addCase(doUpdateQvMenuData, (state, { payload }) => ({ ...state, qvMenuData: payload })),
  ),
}
store.injectReducer(reducers)

export const initialData = () => store.getState().initial_data
