import { tableSlice } from '@table/state/tableSlice'
import type { TableMenuContent } from '@table/wire/content'
import type {
  FrontendSettings,
  MenuBanner,
  MiscSwitches,
  ProductTip,
  PromoData,
  UserData,
} from '@table/wire/miscCalls'
import { store } from '@/common/base-core/store/store'
import { fieldsOf } from '@/common/network/unpacked'

export type PointActivityBanner = Pick<
  MenuBanner,
  'campaignRuleCode' | 'menuBannerImg' | 'pageTitle' | 'headBannerImg' | 'ruleText'
>

interface MiscState {
  miscSwitch: MiscSwitches
  /** Some dishes have a tip. */
  tipsVisible: boolean
  /** For single dishes. */
  productTips: ProductTip[]
  /** The last answers about the store's offers and the diner's benefits; each feeds several parts of the menu. */
  promoData: PromoData | null
  userData: UserData | null
  /** What the editors set for the menu. */
  menuContent: TableMenuContent | null
  /** What goes with the menu has been asked for: offers that are not there by now will not come. */
  areOffersThere: boolean

  // Only callers outside read what follows.
  discountExplanations: ProductTip[]
  pointActivityBanner: PointActivityBanner | null
  /** What the order that was asked about last brings. */
  orderPointProgress: { show: boolean }
  orderExclusiveGift: { show: boolean }
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    misc: MiscState
  }
}

const initialState: MiscState = {
  miscSwitch: { configMap: { menuUpdateInterval: 500 } },
  tipsVisible: false,
  discountExplanations: [],
  productTips: [],
  pointActivityBanner: null,
  orderPointProgress: { show: false },
  orderExclusiveGift: { show: false },
  promoData: null,
  userData: null,
  menuContent: null,
  areOffersThere: false,
}

export const miscActions = tableSlice({
  name: 'MISC',
  published: 'Misc',
  initialState,
  types: {
    UPDATE_MISC_SWITCH: 'miscSwitch',
    UPDATE_TIPS_VISIBLE: 'tipsVisible',
    UPDATE_POINT_ACTIVITY_BANNER: 'pointActivityBanner',
    UPDATE_ORDER_POINT_PROGRESS: 'orderPointProgress',
    UPDATE_ORDER_EXCLUSIVE_GIFT: 'orderExclusiveGift',
    UPDATE_MISC: (_state: MiscState, fields: Partial<MiscState>) => fields,
  },
  ofDiner: ['userData'],
})

export const miscState = () => store.getState().misc

export const frontendSettings = () =>
  fieldsOf<FrontendSettings>(miscState().miscSwitch.configMap?.frontendSettings)
