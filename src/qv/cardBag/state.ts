import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { HostUser } from '@/platform/host/contract'
import type { RewardRecord } from '@/qv/member-rewards/wire'
import type { BannerConfig, NavJson, SwitchRecord, UseConfigs } from './configWire'
import { FILTER_TAGS } from './constants'
import type { OverflowData } from './couponList'
import type { ListedCoupons, WalletCoupon } from './walletCoupon'
import type { BrandPair, FilterTag, TabConfigEntry } from './wire'

/** What the wallet was opened with. */
export interface PageParams {
  /** Of a coupon to show first. */
  activityId?: string
  /** The tab to open with. */
  subBrand?: string
  filterTagKey?: string
  channelId?: string
  scenarioId?: string
  /** Whose coupons to show while nobody is signed in. */
  token?: string
  /** Goes along into the links of coupons. */
  c?: string
  _3rdAppKey?: string
  /** The tab of `activityId`. */
  queryCouponSubBrandId?: string
}

/** A tab of the wallet: one brand, or one line of it. */
export interface TabRecord extends Omit<TabConfigEntry, 'id'>, BrandPair {
  /** The place among the tabs, from 1. */
  id: number
  adId: TabConfigEntry['id']
  label: string
  backgroundColor: string
  /** How many coupons there are; "99+" for more. */
  edge: number | string
  /** Of a 375-wide design. */
  width: number
}

/** Whether the member will be told when a coupon can be had. */
export interface Reminder {
  activity?: unknown
  activitedtime?: number
  recentAvaliableTime?: number
  /** 1 is reserved. */
  subscribeStatus?: number
  subscribeTemplateId?: string
}

interface WalletState {
  /** Whose coupons are shown; with a link's token, a record of that alone. */
  user: HostUser | null
  /** The first loading is over. */
  init: boolean
  pageParams: PageParams
  tabConfig: TabRecord[]
  /** Names the selected tab by its line of the brand. */
  tabSelect: string
  /** The lines whose tabs are in sight. */
  visibleTabs: string[]
  /** The page was opened for one activity's coupon. */
  isQueryCoupon: boolean
  /** The member is signed in at the selected tab's brand. */
  nowBrandIsLogin: boolean

  /** Coupons above the brand's list: those that have just come. */
  topCouponInfo: WalletCoupon[]
  couponList: ListedCoupons
  overflowData: OverflowData
  filterList: FilterTag[]
  filterTag: string
  /** The list is from the service's memory, and may be behind. */
  cache: boolean
  /** A list has been asked for. */
  loading: boolean
  /** The shown tab's list could not be had. */
  isFailed: boolean
  /** What the code page shows. */
  currentCouponInfo?: WalletCoupon

  bannerConfig: BannerConfig
  useConfig: UseConfigs
  navJson: NavJson
  switchJson: SwitchRecord[]
  /** The way to the coupon centre is open. */
  isCouponCentreShown: boolean
  /** What the editors show above the coupons has been asked for, whatever came of it. */
  areBlocksKnown: boolean

  subScribedMap: Record<string, Reminder | undefined>
  userLevel: number
  benefitList: RewardRecord[]
  /** The same of what the member has to claim. */
  areBenefitsKnown: boolean

  // Only callers outside read what follows.
  vipJson: Record<string, unknown>
  primeDayVip: Record<string, unknown>
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    qvCardBag: WalletState
  }
}

const initialState: WalletState = {
  user: null,
  init: false,
  pageParams: {},
  tabConfig: [],
  tabSelect: '',
  visibleTabs: [],
  isQueryCoupon: false,
  nowBrandIsLogin: true,
  topCouponInfo: [],
  couponList: [],
  overflowData: {},
  filterList: [],
  filterTag: FILTER_TAGS.ALL,
  cache: false,
  loading: false,
  isFailed: false,
  bannerConfig: {},
  useConfig: {},
  navJson: {},
  vipJson: {},
  switchJson: [],
  primeDayVip: {},
  isCouponCentreShown: false,
  areBlocksKnown: false,
  subScribedMap: {},
  userLevel: 0,
  benefitList: [],
  areBenefitsKnown: false,
}

const slice = createSlice({
  name: 'qvCardBag',
  initialState,
  reducers: {
    set(draft, { payload }: Action<Partial<WalletState>>) {
      Object.assign(draft, payload)
    },
  },
})

store.injectReducer(slice)

export const wallet = (): WalletState => store.getState().qvCardBag

export const useWallet = <Field extends keyof WalletState>(field: Field): WalletState[Field] =>
  useAppSelector((state) => state.qvCardBag[field])

export const setWallet = (fields: Partial<WalletState>) => void store.dispatch(slice.actions.set(fields))

/** The page has gone. What is configured for everybody may stay. */
export function dispatch_restoreState() {
  const { bannerConfig, useConfig, navJson, vipJson, switchJson, primeDayVip } = wallet()
  const { isCouponCentreShown, areBlocksKnown } = wallet()
  setWallet({
    ...initialState,
    bannerConfig,
    useConfig,
    navJson,
    vipJson,
    switchJson,
    primeDayVip,
    isCouponCentreShown,
    areBlocksKnown,
  })
}

const selected = ({ tabConfig, tabSelect }: WalletState) =>
  tabConfig.find(({ subBrandId }) => subBrandId === tabSelect)

export const tabSelectedItem = () => selected(wallet())
export const useTabSelectedItem = () => useAppSelector((state) => selected(state.qvCardBag))
