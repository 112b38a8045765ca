import { GlobalData } from '@table/globalData'
import { foodInClass, listed, type MenuSection, menuData, type ProductSource } from '@table/menu/menuData'
import { requestFailedCount } from '@table/request/networkDialog'
import { sameTable } from '@table/sameTable/MqttPlatformRn'
import { menuState } from '@table/state/menu/slice'
import { miscActions, miscState } from '@table/state/misc/slice'
import { vjinState } from '@table/state/offers/vjinSlice'
import type { RegularOrder } from '@table/wire/menuItem'
import type { MiscSwitches, PromoData, UserData } from '@table/wire/miscCalls'
import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'

/**
 * What callers outside find in the shared record beside the pages' own notes. What the app knows is read where it lives;
 * the rest is as it was agreed for the bundle's start, and theirs to write.
 */

/** Fields of another record, read and written there. */
const fieldsOf = <Home extends object>(home: Home, names: (keyof Home)[]) =>
  Object.fromEntries(
    names.map((name) => [
      name,
      {
        enumerable: true,
        configurable: true,
        get: () => home[name],
        set(value: Home[typeof name]) {
          home[name] = value
        },
      },
    ]),
  )

/** A value made of what the app knows. What a caller writes over it stays. */
const made = (name: string, get: () => unknown) => ({
  enumerable: true,
  configurable: true,
  get,
  set: (value: unknown) => void Object.defineProperty(GlobalData, name, { value, writable: true }),
})

const rows = () => menuData.simpleClasses.flatMap(({ keys }) => keys)

/** A product counts where the menu has it first. */
function products() {
  const { menuFoodList } = menuState()
  const first = new Map(
    rows()
      .reverse()
      .map((row) => [row.linkId, row]),
  )
  return [...menuData.allLinkIdList].map((linkId) => {
    const { classId, hide = false } = first.get(linkId) ?? {}
    return { linkId, classId, hide, click: linkId in menuFoodList }
  })
}

interface KeptReply<Data> {
  code?: number
  data?: Data
}

interface KeptMenu extends ProductSource {
  classes: MenuSection[]
  menuRegularOrderInfo: { result: RegularOrder[] }
}

const replyWith = <Data>(data: Data | null | false): KeptReply<Data> => (data ? { code: 0, data } : {})

const others = {
  serversChannel: '',
  urlParams: null as unknown,
  shouldClose: false,
  changeType: '',
  unionid: '',
  userId: '',
  zapThirdId: '',
  version: null as unknown,
  communityStatus: '',

  collectMenuMap: new Map<string, unknown>(),
  collectSimpleClasses: [] as unknown[],
  allClasses: [] as unknown[],
  allClassesForRn: [] as unknown[],
  copyClasses: null as unknown,
  menuTime: { start: 0, request: 0, data: 0, size: 0, finishTime: null as number | null },
  menuRefreshHeight: 0,
  _menuData: null as unknown,
  _menuData_page: '',
  classAndLinkId: {},
  retail: [] as unknown[],
  shopWindowData: {},
  /** By a product's code, why an offer was shown without it. */
  aiExposureFilterMes: {} as Record<string, string>,
  moreTypesOfNum() {},

  createOrderData: {},
  firstHandleTradeUp: true,
  cleanOrder: false,
  chooseGiftData: null as unknown,
  giftPopFlag: false,
  bannerCoupon: null as unknown,
  searchBtn: false,
  isTagClick: false,
  tradupAddPurchaseMaxNum: 0,
  aiMenuRequestState: { status: 'idle' as 'idle' | 'loading' },

  confirmOrderHotLevelLayerRef: null as unknown,
  settlementHotLevelLayerRef: null as unknown,
}

/** Through the state, so that who writes a field changes what the menu shows. */
const inState = {
  /** The explanations and tips that came with the notices stand among the switches. */
  get miscSwitch(): MiscSwitches {
    const { miscSwitch, discountExplanations, productTips } = miscState()
    if (discountExplanations.length + productTips.length === 0) return miscSwitch
    const miscMap = {
      ...miscSwitch.miscMap,
      discount_explain_config: { config: discountExplanations },
      tips_config: { config: productTips },
    }
    return { ...miscSwitch, miscMap }
  },
  set miscSwitch(switches) {
    store.dispatch(miscActions.updateMiscSwitch(switches))
  },
  get queryPromoData(): KeptReply<PromoData> {
    return replyWith(miscState().promoData)
  },
  set queryPromoData({ data }) {
    store.dispatch(miscActions.updateMisc({ promoData: data ?? null }))
  },
  get queryUserDataConfig(): KeptReply<UserData> {
    return replyWith(miscState().userData)
  },
  set queryUserDataConfig({ data }) {
    store.dispatch(miscActions.updateMisc({ userData: data ?? null }))
  },
  /** What the diner bought before stands in front. */
  get simpleClasses() {
    return [menuState().regularOrderInfo ?? [], menuData.simpleClasses].flat()
  },
  set simpleClasses(sections) {
    menuData.simpleClasses = sections.filter(({ type }) => type !== 'regularOrder')
  },
}

const derived = {
  /** Each class, and each product's record as its class has it. */
  menuMap() {
    const records: Map<string, unknown> = listed
    for (const section of inState.simpleClasses) {
      records.set(`c_${section.classId}`, section)
      for (const { classId = '', linkId } of section.linkIds ?? section.keys) foodInClass(classId, linkId)
    }
    return records
  },
  simpleClassesCopy: () => inState.simpleClasses,
  allLinkIdArr: () => [...menuData.allLinkIdList],
  allLinkIdObj: () => ({ ...products() }),
  queryMenuDataGlobal(): KeptReply<KeptMenu> {
    const { menus, productGroup, simpleClasses: classes, regularOrder } = menuData
    const menuRegularOrderInfo = { result: regularOrder ? [regularOrder] : [] }
    return replyWith(classes.length > 0 && { menus, productGroup, classes, menuRegularOrderInfo })
  },
  ruleVos: () => vjinState().ruleVos,
  multiEmqSwitch: () => sameTable.isReady,
  isUserData: () => miscState().userData !== null,
}

const fromMenu = [
  'menus',
  'productGroup',
  'allLinkIdList',
  'pocP',
  'takeOneNum',
  'hasClickNum',
  'requestTime',
  'modeSpec',
  'chooseTestMenuAgree',
  'chooseTestMenuPop',
  'onceShow',
] satisfies (keyof typeof menuData)[]

Object.defineProperties(GlobalData, {
  ...Object.getOwnPropertyDescriptors({ ...others, requestFailedCount }),
  ...Object.getOwnPropertyDescriptors(inState),
  ...fieldsOf(menuData, fromMenu),
  ...Object.fromEntries(Object.entries(derived).map(([name, get]) => [name, made(name, get)])),
})

/** The same record with all its fields, for what else is published. */
export const SharedData = GlobalData as typeof GlobalData &
  typeof others &
  typeof inState & { [Name in keyof typeof derived]: ReturnType<(typeof derived)[Name]> } & Pick<
    typeof menuData,
    (typeof fromMenu)[number]
  >

export const GlobalDataPrePrime = Object.defineProperties(
  {
    miscShowPrePrime: false,
    /** Products and their groups of the coupon that was asked for last. */
    cpgMenus: {},
    cpgProductGroup: {},
    frontPayConfirmModal: true,
    miscShowRecovery: false,
  },
  fieldsOf(GlobalData, ['showPrePrime', 'currentPopMakeUpFlag']),
)

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonGlobalDataPrePrime', {
  default: GlobalDataPrePrime,
})
register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonGlobalDataBannerGlobal', {
  default: { bannerPrePayCoupon: {}, isUpdatePrePayBanner: false },
})
