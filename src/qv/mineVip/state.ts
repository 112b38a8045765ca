import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { HostUser } from '@/platform/host/contract'
import type {
  FeedItem,
  GridItem,
  HomeBenefits,
  LevelContent,
  LevelRecord,
  LevelStep,
  Link,
  PrimeInfo,
  VipConfig,
} from './wire'

/** The member's level as the pages show it: the record, its times as texts, and the level's looks. */
export interface LevelState
  extends Partial<Omit<LevelRecord, 'userLevel' | 'score' | 'levelEffectTime'>>,
    Omit<LevelContent, 'customerService'> {
  /** 0 for a guest, and as long as nothing is known. */
  level: number
  score: Partial<LevelRecord['score']> & { homeStartTime?: string; homeEndTime?: string }
  homeLevelExpireTime?: string
  levelEffectTime?: string
  customerServiceIcon?: string
  customerServiceLink?: Link | null
}

export interface GridEntry extends GridItem {
  /** The member has more coupons than when the wallet's number was last looked at. */
  qvMineVipGridShowDot?: boolean
  qvMineVipGridShowPrime?: boolean
}

interface MineHomeState {
  user: HostUser | null
  levelState: LevelState
  /** The level could not be loaded. */
  isLevelFailed: boolean
  /** The member's level is another one than when the app last looked. */
  showUpgrade: boolean
  vipConfig: VipConfig
  /** The content has been asked for, whatever came of it. */
  isConfigured: boolean
  grid: GridEntry[]
  feeds: FeedItem[]
  levelFeeds: FeedItem[]
  primeInfo: PrimeInfo
  benefitForHome: Partial<HomeBenefits>
  /** Who has been in the wallet since the number of coupons was last looked at. */
  walletSeenBy?: string

  // Only callers outside read what follows.
  /** The level that the level page opens with: the member's own. */
  pageLevelSelect: number
  adConfig: unknown
  vipLevelAdConfig: unknown
  needRefreshCouponDot: boolean
  showScanPop: boolean
  scanPopInfo: { name: string; linkParams: object }
  exposedList: object
  benefitList: object
  otherBenefitList: object
  primeBenefitList: object
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    qvMineVip_mineHome: MineHomeState
  }
}

const unknownLevel: LevelState = { level: 0, score: {}, description: '' }

/** What is known of one customer, and is none of the next one's business. */
export const nobody = {
  user: null,
  levelState: unknownLevel,
  isLevelFailed: false,
  showUpgrade: false,
  primeInfo: {},
  benefitForHome: {},
  pageLevelSelect: 0,
} satisfies Partial<MineHomeState>

const initialState: MineHomeState = {
  ...nobody,
  vipConfig: {},
  isConfigured: false,
  grid: [],
  feeds: [],
  levelFeeds: [],
  adConfig: null,
  vipLevelAdConfig: null,
  needRefreshCouponDot: false,
  showScanPop: false,
  scanPopInfo: { name: '', linkParams: {} },
  exposedList: {},
  benefitList: {},
  otherBenefitList: {},
  primeBenefitList: {},
}

const slice = createSlice({
  name: 'qvMineVip_mineHome',
  initialState,
  reducers: {
    set(draft, { payload }: Action<Partial<MineHomeState>>) {
      Object.assign(draft, payload)
    },
  },
})

store.injectReducer(slice)

export const mineHome = (): MineHomeState => store.getState().qvMineVip_mineHome

export const useMineHome = <Field extends keyof MineHomeState>(field: Field): MineHomeState[Field] =>
  useAppSelector((state) => state.qvMineVip_mineHome[field])

export const setMineHome = (fields: Partial<MineHomeState>) => void store.dispatch(slice.actions.set(fields))

export const withoutDot = () => mineHome().grid.map((entry) => ({ ...entry, qvMineVipGridShowDot: false }))

/** The member sees the wallet, where the new coupons are. */
export const couponsSeen = () =>
  setMineHome({ grid: withoutDot(), walletSeenBy: mineHome().user?.su?.userCode })

/** Until it is known what each takes. */
const levelNames: LevelStep[] = ['会员', '白银会员', '白金会员', '黑金会员'].map((name, index) => ({
  level: index + 1,
  name,
  score: 0,
}))

/** The levels as the service tells of them, or else the editors. */
export function useLevels(): LevelStep[] {
  const { levelList } = useMineHome('levelState')
  const { levelList: forGuests = levelNames } = useMineHome('vipConfig')
  return levelList ?? forGuests
}

/** Where the member's customer service is; guests have that of the first level. */
export function useCustomerService(): Link | undefined {
  const { customerServiceLink } = useMineHome('levelState')
  const forGuests = useMineHome('vipConfig')[1]?.customerService?.appLink
  return customerServiceLink ?? forGuests
}
