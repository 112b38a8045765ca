import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { WireCart } from '@/qv/ordering/wire/cart'
import type { StoreRecord } from '@/qv/stores/core/wire'

/** The store's fields, with its code in both spellings; in delivery its own record also lies under `store`. */
export type CurrentStore = Partial<StoreRecord> & NearestStore

/** What the menu's header and the settlement page say of where the food goes or is fetched. */
export interface StoreShowInfos {
  mainTitle: string
  headerSubTip: string
  distance: string
  headerSubTipSettlement: string
}

export interface StoreState {
  storeShowInfos: StoreShowInfos
  /** 0 is as soon as possible. */
  bookingTime: number
  enableBooking: boolean
  currentStore: CurrentStore
  /** Without an id it is the place where the customer was located, and no saved address. */
  currentAddress: Partial<DeliveryAddress>
  /** How many stores deliver to the address. */
  selfStores: number
  /** The code of the store that the customer picked among them. */
  preferStore: string
  /** The ordinary store and the ZAP store of an address that has both. */
  addressStores: NearestStore[]
  hasTowTypeStore: boolean

  // Only callers outside read what follows.
  recommendStores: StoreRecord[]
  /** When the cart's food will be there. */
  timeInfo: WireCart['time'] | null
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    store_data: StoreState
  }
}

const initialState: StoreState = {
  storeShowInfos: { mainTitle: '', headerSubTip: '', distance: '', headerSubTipSettlement: '' },
  bookingTime: 0,
  enableBooking: false,
  currentStore: {},
  currentAddress: {},
  recommendStores: [],
  selfStores: 0,
  preferStore: '',
  addressStores: [],
  hasTowTypeStore: false,
  timeInfo: null,
}

export const doUpdateStoreData = createAction<Partial<StoreState>>('STORE_DATA-UPDATE_STORE_DATA')
export const doUpdateSelfStores = createAction<number>('STORE_DATA-UPDATE_SELF_STORES')
export const doSavePreferStore = createAction<string>('STORE_DATA-SAVE_PREFER_STORE')
export const doResetStoreData = createAction<void>('STORE_DATA-RESET_STORE_DATA')
export const doClearStoreRelevantData = createAction<void>('STORE_DATA-CLEAR_STORE_RELEVANT_DATA')
export const updateCurrentStore = createAction<CurrentStore>('STORE_DATA-UPDATE_CURRENT_STORE')
export const updateCurrentAddress = createAction<Partial<DeliveryAddress>>(
  'STORE_DATA-UPDATE_CURRENT_ADDRESS',
)
export const updateRecommendStores = createAction<StoreRecord[]>('STORE_DATA-UPDATE_RECOMMEND_STORES')

export const updatePrepareTime = (cart: Pick<WireCart, 'time'>) =>
  doUpdateStoreData({ timeInfo: cart.time ?? null })

export const reducers = {
  store_data: createReducer(initialState, (builder) =>
    builder
      .addCase(doUpdateStoreData, (state, { payload, error }) => (error ? state : { ...state, ...payload }))
      .addCase(doUpdateSelfStores, (state, { payload }) => ({ ...state, selfStores: payload }))
      .addCase(doSavePreferStore, (state, { payload }) => ({ ...state, preferStore: payload }))
      .addCase(doResetStoreData, () => initialState)
      .addCase(doClearStoreRelevantData, (state) => ({ ...state, currentAddress: {}, currentStore: {} }))
      .addCase(updateCurrentStore, (state, { payload }) => ({ ...state, currentStore: payload }))
      .addCase(updateCurrentAddress, (state, { payload, error }) =>
        payload && !error ? { ...state, currentAddress: payload } : state,
      )
      .addCase(updateRecommendStores, (state, { payload }) => ({ ...state, recommendStores: payload })),
  ),
}
store.injectReducer(reducers)

export const storeData = () => store.getState().store_data
