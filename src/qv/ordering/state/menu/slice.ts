/*
 * Holds the menu's class lists, filters, banners, product counts, totals and reward promotions
 * under `menu_data`. Each change is an action whose case replaces the state object and does not
 * edit it in place. Importing the module puts the reducer into the shared store, so that
 * `menuState` can read the slice from then on. A priced cart goes through
 * `calculationPriceAndProductCount`, which stores the totals first and then reads them back to
 * filter the disabled reward promotions.
 */
import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store, type Thunk } from '@/common/base-core/store/store'
import type { ProductCountMap } from '@/qv/common-components/advanced/menu-card/menuProduct'
import type { AiRecommendData, GlobalFilterTag } from '@/qv/common-components/menu-list/menuSection'
import { MENU_TYPE_STATE, type MenuStateType } from '@/qv/ordering/core/constants'
import type { MarketingCubeData } from '@/qv/ordering/menu/cube/cubeRecord'
import type { DataOf } from '@/qv/ordering/wire/calls'
import type { MenuReply, NoticeReply } from '@/qv/ordering/wire/menu'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { type CountedCart, cartTotals, type TotalPriceInfo } from './cartTotals'
import type { LabelMap } from './labels'
import type { MenuBanner, MenuClass, MenuItem } from './records'
import type { RewardPromotionInfo } from './rewardPromotions'
import type { FilterSelectInfoMap } from './shownList'

/** Which of the things that may lie over the menu are closed. */
interface AiCardFlags {
  closeAdress?: boolean
  closeCart?: boolean
  closeCartTip?: boolean
}

export interface MenuState extends AiCardFlags {
  menuStateType: MenuStateType
  /** The menu has come to rest once, with products or with a reason why there are none. */
  isMenuStateLoaded: boolean
  isMenuOrderInit: boolean
  /** The whole menu, and what the filters and folds leave of it. */
  originFormatList: MenuClass[]
  showMenuClassList: MenuClass[]
  specialPromotionList: MenuItem[]
  swiperBannerList: MenuBanner[]
  marketingCubeData?: MarketingCubeData
  menuFilterVos: GlobalFilterTag[]
  menuFilterLabelVoMap: LabelMap
  fVersion?: string
  filterSelectInfoMap: FilterSelectInfoMap
  aiRecommendData: AiRecommendData<MenuItem>
  newRetailTipList: NonNullable<MenuReply['newRetailTipList']>
  wordLinks?: DataOf<'/api/v2/menu/wordLinks'>

  /** The counts lie beside the products and not in them, so that a plus changes no product's record. */
  productCountMap: ProductCountMap
  totalPriceInfo: TotalPriceInfo
  /** Marked-up lines, for `parseTipText`. */
  promotionShowTipInfo?: { tip: string; tipList: string[] }
  rewardPromotionInfo?: RewardPromotionInfo

  // Only callers outside read what follows.
  noticeInfo?: { promotionNoticeDescVOList: NoticeReply['noticeList']; descVOTitle: string }
  primeInfoList: NonNullable<NoticeReply['userPrimeInfoList']>
  /** The customer has tapped a product since the cart was made. */
  isClickFood: boolean
}

/**
 * The key has to match the one in `reducers`, or `menuState` would be typed for a slice that the
 * store does not hold.
 */
declare module '@/common/base-core/store/store' {
  interface Slices {
    menu_data: MenuState
  }
}

/**
 * Also the state after `doResetMenuData`, by reference, so it must not be mutated. Optional fields
 * are left out, which means that a reset drops the word links, the cube data and the reward as
 * well.
 */
const initialState: MenuState = {
  menuStateType: MENU_TYPE_STATE.LOADING,
  isMenuStateLoaded: false,
  isMenuOrderInit: false,
  originFormatList: [],
  showMenuClassList: [],
  specialPromotionList: [],
  swiperBannerList: [],
  menuFilterVos: [],
  menuFilterLabelVoMap: {},
  filterSelectInfoMap: {},
  aiRecommendData: {},
  newRetailTipList: [],
  primeInfoList: [],
  isClickFood: false,
  productCountMap: {},
  totalPriceInfo: { totalCount: 0, priceInfo: separatePrice(0) },
}

interface PricedCart {
  cart: CountedCart
  cartAmount?: number
}

/**
 * Merges one level deep: a list or map in the payload replaces the stored one whole, and a key
 * given as `undefined` clears its field. A `menuStateType` sent this way leaves
 * `isMenuStateLoaded` alone; `doUpdateMenuStateType` is what derives it.
 */
export const doUpdateMenuData = createAction<Partial<MenuState>>('MENU_DATA-UPDATE_MENU_DATA')
export const updateFilterList = createAction<GlobalFilterTag[]>('MENU_DATA-UPDATE_FILTER_LIST')
export const doUpdateMenuStateType = createAction<MenuStateType>('MENU_DATA-UPDATE_MENU_STATE_TYPE')
export const doResetMenuData = createAction<void>('MENU_DATA-CLEAR_USER_SELECTION_DATA')
export const menuClickFood = createAction<boolean>('MENU_DATA-UPDATE_CLICK_FOOD')
export const updateAiCardShowTimeFn = createAction<AiCardFlags>('MENU_DATA-UPDATE_AI_CARD_SHOW_TIME')
/**
 * Merges by top-level key, so a part that the payload does not name stays as it was.
 */
export const updateAiRecommendData = createAction<MenuState['aiRecommendData']>(
  'MENU_DATA-UPDATE_AI_RECOMMEND_DATA',
)
/** Merges; without a record there is no reward any more. */
export const updateRewardPromotion = createAction<RewardPromotionInfo | undefined>(
  'MENU_DATA-UPDATE_REWARD_PROMOTION',
)
export const updatePriceInfoAndProductCount = createAction<PricedCart>(
  'MENU_DATA-UPDATE_PRICE_INFO_AND_PRODUCT_COUNT',
)

/**
 * Any other type counts as rest. LOADING leaves a false `isMenuStateLoaded` false, a resting type
 * makes it true, and a later LOADING keeps it true, because the case ORs with the old value.
 */
const isUnderWay = (type: MenuStateType) =>
  type === MENU_TYPE_STATE.LOADING || type === MENU_TYPE_STATE.POSITIONING

export const reducers = {
  menu_data: createReducer(initialState, (builder) =>
    builder
      .addCase(doUpdateMenuData, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(updateFilterList, (state, { payload }) => ({ ...state, menuFilterVos: payload }))
      .addCase(updateAiCardShowTimeFn, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(doResetMenuData, () => initialState)
      .addCase(menuClickFood, (state, { payload }) => ({ ...state, isClickFood: payload }))
      .addCase(doUpdateMenuStateType, (state, { payload }) => ({
        ...state,
        menuStateType: payload,
        isMenuStateLoaded: state.isMenuStateLoaded || !isUnderWay(payload),
      }))
      .addCase(updateAiRecommendData, (state, { payload }) => ({
        ...state,
        aiRecommendData: { ...state.aiRecommendData, ...payload },
      }))
      .addCase(updateRewardPromotion, (state, { payload }) => ({
        ...state,
        rewardPromotionInfo: payload && { ...state.rewardPromotionInfo, ...payload },
      }))
      .addCase(updatePriceInfoAndProductCount, (state, { payload }) => ({
        ...state,
        ...cartTotals(payload.cart, payload.cartAmount),
      })),
  ),
}
store.injectReducer(reducers)

export const menuState = () => store.getState().menu_data

export const calculationPriceAndProductCount =
  (priced: PricedCart): Thunk<void> =>
  (dispatch) => {
    dispatch(updatePriceInfoAndProductCount(priced))
    // Has to come after the dispatch above, which puts this cart's totals in place; read earlier,
    // the thresholds would be compared with the previous cart's price.
    const { totalPriceInfo, rewardPromotionInfo } = menuState()
    // Without this return the merge below would make a record holding nothing but the disabled
    // list, and an absent reward would look like a present one.
    if (!rewardPromotionInfo) return
    // A missing `fullMoney` counts as 0. The filter builds a new array, so the list in the store
    // is not changed in place.
    const disabledRewardPromotions = rewardPromotionInfo.disabledRewardPromotions.filter(
      ({ fullMoney = 0 }) => fullMoney <= totalPriceInfo.priceInfo.originPrice,
    )
    dispatch(updateRewardPromotion({ disabledRewardPromotions }))
  }
