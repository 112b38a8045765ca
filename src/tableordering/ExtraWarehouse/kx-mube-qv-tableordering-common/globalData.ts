import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { visitOver } from './state/tableSlice'

/** What a visit to a table starts with. */
const beginning = () => ({
  /** The scanned text, or the parameters of the link. */
  wxParams: {} as unknown,
  storeID: '',
  tableID: '',
  /** Not empty: the table's orders need not be counted. */
  unFirst: '',
  /** Counting them failed. */
  checkPayStatus: false,
  /** The phone's location settings were opened: ask for the position again. */
  setLbs: false,
  orderExclusiveBenefitActivityId: '',

  /** An earlier order was copied: the menu opens its cart, with a notice. */
  isOpenShoppingCart: {} as { openFlag?: string; message?: string },
  isAgainOrder: false,
  needGetShoppingCart: true,
  todayOrderNeedRefresh: false,

  settlementLevelTipPageInitialized: false,
  settlementLevelTipPageAllowed: false,

  /** Guests may choose the membership card before they sign in. */
  showPrePrime: false,
  /** Names one opening of the panel of suggestions. */
  currentPopMakeUpFlag: null as number | null,
  /** The panel of suggestions has changed the order: the settlement page asks for its tips again. */
  needFetchTips: false,
})

/** What the table pages share beside the store's state: notes from one page to the next. */
export const GlobalData = {
  ...beginning(),
  /** For whoever looks into a wrong code: the first link and the first store code that was not in capitals. */
  storeCodeLog: { param: null as string | null, storeCode: null as string | null },
  noStoreCode: false,
  /** Two experiments: tips about the member's level, and the points of an order. */
  tierUpgradeOrRetainEnabled: true,
  tierUpgradeOrRetainStatus: '',
  rewardPointsAB: '' as boolean | '',
  rewardPointsABStatus: '',
  rewardPointsABReady: false,
  /** What dishes say instead of 尊享卡精选款. */
  menuPrimeText: '',
  /** Testers see the console on the screen. */
  showVConsole: false as unknown,
}

/** Another table is served from now on, or none: nothing of the former one stays. */
export function endVisit() {
  Object.assign(GlobalData, beginning())
  store.dispatch(visitOver)
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonGlobalData', { default: GlobalData })
