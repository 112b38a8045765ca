import { tableSlice } from '@table/state/tableSlice'
import { store } from '@/common/base-core/store/store'

/** The signed-in diner, made from the host's user; a guest's record is empty. */
export interface TableDiner {
  token?: string
  userCode?: string
  id?: string
  /** Above 2 is a VIP. */
  memberLevel?: number | string
  thirdId?: string
  photo?: string
  leaguerPhone?: string
}

export interface ConfirmButton {
  text: string
  /** Highlighted. */
  color?: boolean
  /** It leaves the flow. */
  exit?: boolean
  /** The phone's way back does the same. */
  back?: boolean
  /** It can be pressed only when the seconds are over. */
  countdown?: { seconds: number; disabledText: string }
  onClick(): void
}

/** A dialog that the table's pages show. Its buttons close it themselves. */
export interface ConfirmParams {
  title?: string
  mes?: string
  opts: ConfirmButton[]
  /** The code of the reply that it is about, and the number by which the server knows the call. */
  frontCode?: number | string
  ptTraceId?: string
  /** It cannot be drawn, so nobody will answer it. */
  onBroken?(): void
}

interface ToastParams {
  title: string
  icon?: 'success' | 'error' | 'loading' | 'none'
  /** In ms. */
  duration?: number
  mask?: boolean
  success?(): void
  fail?(): void
}

/** What opened the bundle: the table's code, or an order to repeat. */
export interface TableRoute {
  params: Record<string, string | undefined>
}

interface BrandColor {
  color1: string
  storeType: unknown
}

interface TableGlobalState {
  toastFlag: boolean
  toastParams: ToastParams | null
  /** How many requests the diner waits for. */
  loadingCount: number
  /** Dialogs wait for each other: the first one is shown. */
  confirms: ConfirmParams[]
  thirdId: string
  userInfo: TableDiner
  deviceId: string
  router: TableRoute
  /** A dish for members only: what to do after the login. */
  couponTip: { member?: () => unknown; isIpMeal?: boolean } | null
  versionChannel: string
  brandColorConfig: BrandColor[]

  // Only callers outside read what follows.
  /** This diner has opened the table's order. */
  isTableLord: boolean
  location: { longitude?: number; latitude?: number } | null
  friendRemoval: unknown
  regTip: unknown
  secondRegTip: unknown
  realPrices: unknown
  confirmTip: unknown
  confirmTipOnce: unknown
  isSupportMember: unknown
  versionChannelList: unknown[]
  allQvCommonData: { appz?: string; appCouponTag?: string; menuBGColorN?: string; appVipX?: string }
  abVersion: string
  primaryCategoryVersion: string
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    table_global: TableGlobalState
  }
}

const initialState: TableGlobalState = {
  toastFlag: false,
  toastParams: null,
  loadingCount: 0,
  confirms: [],
  thirdId: '',
  userInfo: {},
  deviceId: '',
  isTableLord: false,
  location: null,
  router: { params: {} },
  friendRemoval: null,
  regTip: null,
  secondRegTip: null,
  realPrices: null,
  couponTip: null,
  confirmTip: null,
  confirmTipOnce: null,
  isSupportMember: null,
  versionChannel: '',
  versionChannelList: [],
  allQvCommonData: {},
  brandColorConfig: [],
  abVersion: '',
  primaryCategoryVersion: '',
}

/** What is not tied to one order: the diner, the way in, and what the pages show above themselves. */
export const globalActions = tableSlice({
  name: 'TABLE_GLOBAL',
  published: 'Global',
  initialState,
  types: {
    SHOW_TOAST: (_state: TableGlobalState, toastParams: ToastParams) => ({ toastFlag: true, toastParams }),
    HIDE_TOAST: () => ({ toastFlag: false }),
    LOADING_SHOW: ({ loadingCount }: TableGlobalState) => ({ loadingCount: loadingCount + 1 }),
    LOADING_HIDE: ({ loadingCount }: TableGlobalState) => ({ loadingCount: Math.max(0, loadingCount - 1) }),
    SHOW_CONFIRM: ({ confirms }: TableGlobalState, params: ConfirmParams) => ({
      confirms: [...confirms, params],
    }),
    /** The dialog that is named, or else the one that the diner sees. */
    HIDE_CONFIRM: ({ confirms }: TableGlobalState, params: ConfirmParams | undefined = confirms[0]) => ({
      confirms: confirms.filter((each) => each !== params),
    }),
    UPDATE_THIRD_ID: 'thirdId',
    UPDATE_USER_INFO: (_state: TableGlobalState, userInfo?: TableDiner | null) => ({
      userInfo: userInfo ?? {},
    }),
    SET_DEVICE_ID: 'deviceId',
    UPDATE_IS_TABLE_LORD: 'isTableLord',
    UPDATE_LOCATION: 'location',
    UPDATE_ROUTER: 'router',
    UPDATE_FRIEND_REMOVAL: 'friendRemoval',
    UPDATE_REGTIP_STATE: 'regTip',
    UPDATE_SECOND_REGTIP_STATE: 'secondRegTip',
    UPDATE_REALPRICE_STATE: 'realPrices',
    UPDATE_COUPONTIP_STATE: 'couponTip',
    UPDATE_CONFIRMTIP_STATE: 'confirmTip',
    UPDATE_CONFIRMTIPONCE_STATE: 'confirmTipOnce',
    UPDATE_ISSUPPORTMEMBER_STATE: 'isSupportMember',
    UPDATE_VERSION_CHANNEL: 'versionChannel',
    UPDATE_VERSION_CHANNEL_LIST: 'versionChannelList',
    UPDATE_ALL_QV_COMMON_DATA: 'allQvCommonData',
    UPDATE_BRAND_COLOR: 'brandColorConfig',
    UPDATE_AB_VERSION: 'abVersion',
    UPDATE_PRIMARY_CATEGORY_VERSION: 'primaryCategoryVersion',
  },
  kept: [
    'toastFlag',
    'toastParams',
    'loadingCount',
    'confirms',
    'thirdId',
    'userInfo',
    'deviceId',
    'location',
    'allQvCommonData',
    'brandColorConfig',
  ],
  ofDiner: ['userInfo', 'couponTip'],
})

export const tableGlobal = () => store.getState().table_global

/** The signed-in diner; an empty record for a guest. */
export const diner = () => tableGlobal().userInfo
