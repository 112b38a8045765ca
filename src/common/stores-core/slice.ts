/*
 * Keeps the state that the store pages share: user, skin, cities and the parameters of the link
 * that opened them. Importing it registers the reducer; after that, changes go through `actions`,
 * which dispatch at once, and code outside components reads through `storeModuleState`. Request
 * parameters and store rules both depend on what is held here.
 */
import { bind, createAction, createReducer, store } from '@/common/base-core/store'
import type { HostUser } from '@/platform/host/contract'
import type { CityList } from '@/qv/stores/core/wire'

const MODULE_NAME = 'STOREMODULE'

export interface StoreSkin {
  brandName?: string
  header?: { mapBackImg?: string }
  map?: { mapTab?: string; locationImg?: string }
}

/**
 * Values may be text or real booleans, which is why `isSwitchedOn` turns them into text before
 * comparing.
 */
type UrlParams = Record<string, string | boolean | undefined> & { channelName?: string; scene?: string }

interface StoreModuleState {
  isLoading: boolean
  user?: HostUser | null
  skinConfig: StoreSkin
  /** The pages apply their default skin while this is 0. */
  _skinUpdateCount: number
  urlParams: UrlParams
  /** What a later page without it must not lose. */
  urlParamsSession: { channelName?: string }
  scene?: string
  cities?: CityList

  // Only callers outside read what follows.
  storeStatusByCoupon?: unknown
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    storemodule: StoreModuleState
  }
}

/**
 * The prefix keeps these action types apart from those of other slices in the same store.
 */
const creator = <Payload>(type: string) => createAction<Payload>(`${MODULE_NAME}-${type}`)

const creators = {
  isLoading: creator<boolean>('IS_LOADING'),
  setUser: creator<HostUser | null>('SET_USER'),
  setSkinConfigs: creator<StoreSkin>('SET_SKIN_CONFIGS'),
  setCities: creator<CityList>('SET_CITIES'),
  setUrlParams: creator<UrlParams>('SET_URL_PARAMS'),
  saveStoreStatusByCoupon: creator<unknown>('SAVE_STORE_STATUS_BY_COUPON'),
}

/**
 * The brand is 'QV' until a skin says otherwise, so requests made earlier go to that brand's
 * domain.
 */
const initialState: StoreModuleState = {
  isLoading: false,
  skinConfig: { brandName: 'QV' },
  _skinUpdateCount: 0,
  urlParams: {},
  urlParamsSession: {},
}

/**
 * A skin is merged one level deep: a new `header` replaces the old one whole, while a missing
 * `brandName` keeps its value. Link parameters are replaced altogether, and only `channelName`
 * survives: after { channelName: 'a' }, a link with {} leaves 'a' in the session part but clears
 * `scene`. An empty `channelName` counts as given and overwrites.
 */
const reducer = createReducer(initialState, (builder) =>
  builder
    .addCase(creators.isLoading, (state, { payload }) => ({ ...state, isLoading: payload }))
    .addCase(creators.setUser, (state, { payload }) => ({ ...state, user: payload }))
    .addCase(creators.setCities, (state, { payload }) => ({ ...state, cities: payload }))
    .addCase(creators.saveStoreStatusByCoupon, (state, { payload }) => ({
      ...state,
      storeStatusByCoupon: payload,
    }))
    .addCase(creators.setSkinConfigs, (state, { payload }) => ({
      ...state,
      skinConfig: { ...state.skinConfig, ...payload },
      _skinUpdateCount: state._skinUpdateCount + 1,
    }))
    .addCase(creators.setUrlParams, (state, { payload }) => ({
      ...state,
      urlParams: payload,
      urlParamsSession: { channelName: payload.channelName ?? state.urlParamsSession.channelName },
      scene: payload.scene,
    })),
)

// Has to run before the first read, since `storeModuleState` expects the slice to be there.
store.injectReducer({ storemodule: reducer })

/** Each dispatches itself. */
export const actions = bind(creators, store.dispatch)

/**
 * Reads the state anew at each call; a kept result would miss later changes.
 */
export const storeModuleState = (): StoreModuleState => store.getState().storemodule

/** A link writes a switch as text. */
export const isSwitchedOn = (name: 'BreakfastSohu' | 'zcoffee' | 'breakfast') =>
  !['', 'false', '0'].includes(String(storeModuleState().urlParams[name] ?? ''))
