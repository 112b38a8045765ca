import type { BenefitCalls } from './benefitCalls'
import type { CartCalls } from './cartCalls'
import type { CouponCalls } from './couponCalls'
import type { MenuCalls } from './menuCalls'
import type { MiscCalls } from './miscCalls'
import type { OrderCalls } from './orderCalls'
import type { PromotionCalls } from './promotionCalls'
import type { CommonFields } from './reply'

/**
 * The table service's calls by their keys: POST of a JSON body to the key's path, answered by a `TableReply`. Every
 * call may carry the `CommonFields` too.
 */
interface TableCalls
  extends OrderCalls,
    CartCalls,
    PromotionCalls,
    CouponCalls,
    BenefitCalls,
    MenuCalls,
    MiscCalls {}

export type TableCall = keyof TableCalls
export type ParamsOf<Key extends TableCall> = TableCalls[Key]['params'] & CommonFields
export type DataOf<Key extends TableCall> = TableCalls[Key]['reply']

export const TABLE_PREFIX = '/qvdiPortal'

type Paths = Partial<Record<TableCall, string>>

const QUESTIONS = {
  getOrderAiStatus: '/order/getOrderAiStatus',
  getSettlementTask: '/order/getSettlementTask',
  countOrders: '/order/countOrders',
  getOrderStatus: '/order/getOrderStatus',
  queryOrderHistory: '/order/queryOrderHistory',
  getShoppingCart: '/cart/getShoppingCart',
  getAiPromotions: '/promotion/getAiPromotions',
  exposurePromotion: '/promotion/exposurePromotion',
  queryOrderPromotionTips: '/promotion/queryOrderPromotionTips',
  getGodCouponAndMakeUpOrderTips: '/promotion/getGodCouponAndMakeUpOrderTips',
  queryAvailableCounpons: '/coupon/queryAvailableCounpons',
  queryCouponDetail: '/coupon/queryCouponDetail',
  checkUserCoupon: '/coupon/checkUserCoupon',
  countCoupons: '/coupon/countCoupons',
  queryClaimActivity: '/coupon/queryClaimActivity',
  queryActivityByActivityId: '/coupon/queryActivityByActivityId',
  queryVInfo: '/vgold/queryVInfo',
  queryRules: '/vgold/queryRules',
  checkVgold: '/vgold/checkVgold',
  queryPrime: '/prime/queryPrime',
  exposurePrimeCard: '/prime/exposurePrimeCard',
  getMenu: '/menu/getMenu',
  getMenuByLinkId: '/menu/getMenuByLinkId',
  queryAssistMenuByStore: '/menu/queryAssistMenuByStore',
  getAiShowButton: '/menu/getAiShowButton',
  getAiShowCase: '/menu/getAiShowCase',
  queryRegularOrder: '/menu/queryRegularOrder',
  search: '/menu/search',
  realTimeCalculate: '/menu/realTimeCalculate',
  exposeRegularOrder: '/menu/exposeRegularOrder',
  queryNotices: '/misc/queryNotices',
  queryPromoData: '/misc/queryPromoData',
  queryUserData: '/misc/queryUserData',
  querySwitches: '/misc/querySwitches',
  queryPromoDocByStore: '/misc/queryPromoDocByStore',
  pointProgress: '/misc/pointProgress',
  superBanner: '/misc/superBanner',
  arrivalReminder: '/marketing/arrivalReminder',
  getThirdUserInfo: '/misc/getThirdUserInfo',
  querySmallProgramMemberInfoNew: '/misc/querySmallProgramMemberInfoNew',
} satisfies Paths

/** Calls that change the order or spend something. Each carries a `requestId`, and is done once however often it comes. */
const CHANGES = {
  createOrderInfo: '/order/createOrderInfo',
  saveOrder: '/order/saveOrder',
  mergeOrder: '/order/mergeOrder',
  rollbackOrderStatus: '/order/rollbackOrderStatus',
  orderOneMore: '/order/orderOneMore',
  updateOrderProps: '/order/updateOrderProps',
  updateShoppingCart: '/cart/updateShoppingCart',
  useBatchReduceItems: '/cart/useBatchReduceItems',
  cleanShoppingCar: '/cart/cleanShoppingCar',
  calculatePromotion: '/promotion/calculatePromotion',
  changePromotion: '/promotion/changePromotion',
  usePromotion: '/coupon/usePromotion',
  cancelPromotion: '/coupon/cancelPromotion',
  exchangeClaimActivity: '/coupon/exchangeClaimActivity',
  useVjin: '/vgold/useVjin',
  unUseVjin: '/vgold/unUseVjin',
  getLuckyByVGold: '/vgold/getLuckyByVGold',
  purchasePrimeCard: '/prime/purchasePrimeCard',
  onlyBuyPrimeCard: '/prime/onlyBuyPrimeCard',
  consentAgreement: '/prime/consentAgreement',
  validateBuyPrimeCard: '/prime/validateBuyPrimeCard',
  checkZapCard: '/prime/checkZapCard',
} satisfies Paths

export type TableChange = keyof typeof CHANGES

export const isChange = (key: TableCall): key is TableChange => key in CHANGES

/** Below the prefix. */
export const TABLE_PATHS: Record<TableCall, string> = { ...QUESTIONS, ...CHANGES }
