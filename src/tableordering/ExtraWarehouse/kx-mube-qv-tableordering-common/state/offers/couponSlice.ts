import { tableSlice } from '@table/state/tableSlice'
import type { CouponListReply, TableCoupon } from '@table/wire/couponCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import { store } from '@/common/base-core/store/store'
import type { ClaimGroup, RawClaimGroup } from '@/qv/ordering-shared/claimActivities'
import type { ClaimCouponView } from './claimView'
import type { CouponView, UsedCoupon } from './couponView'

/** Coupons to be claimed, with their activities and as one list. */
export interface ScanClaimGroup extends Partial<ClaimGroup<TableCoupon, ClaimCouponView>> {
  title?: string
  couponViewModels?: ClaimCouponView[]
}

export interface CouponState {
  couponList: CouponView[]
  bankCouponList: CouponView[]
  godCouponList: CouponView[]
  couponsLoaded: boolean
  usedCoupon: UsedCoupon[]
  /** Lines of the cart that a coupon can use. */
  couponOrderItems: CouponListReply['couponOrderItems']
  /** Up to "99+". */
  couponCount: number | string
  /** A coupon leads to a class of the menu. */
  drainageCouponJump: { classId?: string; portalSource?: string }
  /** The coupon that the discount centre scrolls to. */
  bundleCouponCode: string
  /** What can be claimed, as the service said it last. */
  claimGroups?: RawClaimGroup<TableCoupon>[]
  vGoldCoupon: ScanClaimGroup
  receiveCoupon: ScanClaimGroup

  // Only callers outside read what follows.
  /** The dish that the diner has chosen for a coupon. */
  couponSingleFood: TableMenuItem | null
  /** The product that gifts are chosen for. */
  chooseGiftPopData: TableMenuItem | null
  bannerCouponVisible: boolean
  /** The discount centre was opened from the menu. */
  isMenuCoupon: boolean
  godMenuTip: string
  godTip: unknown
  couponTipShow: boolean
  menuCouponList: CouponView[]
  /** Advertising for codes that are scanned: the promotions that it is for. */
  scanAdConfig: { allIdArr?: string[]; math?: number; isAddJudge?: boolean }
  /** Where the offers' dishes show, by offer. */
  displayFilterRule: { cond: string[]; displayFilterRule: unknown[] }[]
  myCouponList: unknown[]
  couponOrder: unknown
  chooseGiftData: unknown
  couponCode: string
  isCouponOpened: boolean
  couponGuideState: unknown
  adData: unknown
  allCouponsFlag: boolean
  userUseCouponState: unknown
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    coupon: CouponState
  }
}

const initialState: CouponState = {
  couponList: [],
  bankCouponList: [],
  godCouponList: [],
  couponsLoaded: false,
  usedCoupon: [],
  couponOrderItems: [],
  couponCount: 0,
  couponSingleFood: null,
  chooseGiftPopData: null,
  bannerCouponVisible: false,
  drainageCouponJump: {},
  isMenuCoupon: false,
  bundleCouponCode: '',
  godMenuTip: '',
  godTip: {},
  couponTipShow: false,
  menuCouponList: [],
  scanAdConfig: {},
  displayFilterRule: [],
  myCouponList: [],
  couponOrder: {},
  chooseGiftData: {},
  couponCode: '',
  isCouponOpened: false,
  couponGuideState: {},
  adData: {},
  allCouponsFlag: false,
  userUseCouponState: {},
  vGoldCoupon: {},
  receiveCoupon: {},
}

export const couponActions = tableSlice({
  name: 'COUPON',
  published: 'Coupon',
  initialState,
  types: {
    /** A reply about coupons changes several fields at once. */
    UPDATE_COUPONS: (_state: CouponState, fields: Partial<CouponState>) => fields,
    GET_ALL_COUPONS: 'couponList',
    GET_USED_COUPON: 'usedCoupon',
    SET_COUPONS_NUMBER: 'couponCount',
    UPDATE_MY_COUPON_LISTS: 'myCouponList',
    UPDATE_COUPON_ORDER: 'couponOrder',
    UPDATE_COUPON_SINGLE_FOOD: 'couponSingleFood',
    UPDATE_CHOOSE_GIFT_DATA: 'chooseGiftData',
    UPDATE_CHOOSE_GIFT_POP_DATA: 'chooseGiftPopData',
    UPDATE_COUPON_ORDER_ITEMS: 'couponOrderItems',
    UPDATE_BANNER_COUPON_VISIBLE: 'bannerCouponVisible',
    UPDATE_COUPON_CODE: 'couponCode',
    UPDATE_DRAINAGE_COUPON_JUMP: 'drainageCouponJump',
    UPDATE_IS_MENU_COUPON: 'isMenuCoupon',
    UPDATE_DISPLAY_FILTER_RULE: 'displayFilterRule',
    GET_ALL_BANK_COUPONS: 'bankCouponList',
    UPDATE_IS_COUPON_OPENED: 'isCouponOpened',
    UPDATE_COUPON_GUIDE_STATE: 'couponGuideState',
    GET_MENU_COUPONS: 'menuCouponList',
    GET_ALL_GOD_COUPONS: 'godCouponList',
    GET_GOD_TIP: 'godTip',
    GET_MENU_GOD_TIP: 'godMenuTip',
    GET_SCAN_AD_CONFIG: 'scanAdConfig',
    UPDATE_BUNDLE_COUPON_CODE: 'bundleCouponCode',
    UPDATE_AD_DATA: 'adData',
    UPDATE_COUPON_TIP: 'couponTipShow',
    UPDATE_V_GOLD_COUPON: 'vGoldCoupon',
    UPDATE_RECEIVE_COUPON: 'receiveCoupon',
    UPDATE_ALL_COUPONS_FLAG: 'allCouponsFlag',
    UPDATE_USER_USE_COUPON_STATE: 'userUseCouponState',
  },
  kept: [],
  ofDiner: [
    'couponList',
    'bankCouponList',
    'godCouponList',
    'couponsLoaded',
    'couponCount',
    'couponSingleFood',
    'bundleCouponCode',
    'godMenuTip',
    'menuCouponList',
    'myCouponList',
    'claimGroups',
    'vGoldCoupon',
    'receiveCoupon',
  ],
})

export const couponState = () => store.getState().coupon
