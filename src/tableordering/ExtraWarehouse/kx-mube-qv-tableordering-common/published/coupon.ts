import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { miscState } from '@table/state/misc/slice'
import { askForClaims, receiveVGoldAndCoupon, releaseClaim } from '@table/state/offers/claims'
import {
  CLAIM_COUPON_TYPE,
  getClaimGroupBubbleName,
  getClaimGroupTrackTip,
  getCouponClaimSortWeight,
  isPrimeCoupon,
  isPrimeCouponExtValue,
} from '@table/state/offers/claimView'
import { couponActions } from '@table/state/offers/couponSlice'
import {
  askForCouponDetail,
  cancelPromotion,
  getCouponList,
  getCouponRulePopContent,
  isNormalRuleCoupon,
  queryCouponCount,
  takeCouponCount,
} from '@table/state/offers/coupons'
import { getCouponExtandObj } from '@table/state/offers/couponView'
import { changeOrder } from '@table/state/orders/changeOrder'
import { paysFirst } from '@table/state/orders/paysFirst'
import { tableOrder } from '@table/state/orders/slice'
import { getGodCouponAndMakeUpOrderTips } from '@table/state/orders/tips'
import type { ParamsOf } from '@table/wire/calls'
import type { TableCoupon, UseCouponParams } from '@table/wire/couponCalls'
import type { TableOrder, TableOrderItem, UsedPromotion } from '@table/wire/order'
import { addOperations, register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { isDishCoupon } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/lineRules'
import { atOnce, dispatched } from './dispatched'
import { getChooseGiftData, getChooseGiftDataCopy, perfectChooseGiftData } from './giftCatalogue'
import { GlobalDataPrePrime } from './globalData'
import { changeCouponInfo, dealPromotionItems } from './offerFoods'

/** What callers outside do with the diner's coupons. They tell a refusal themselves. */

const quiet = { quiet: true }

/** Of the order's offers those that stay once a dish has gone for which a coupon was used. */
function handleCouponUseProblemFn(
  used: UsedPromotion[] = [],
  lines: Partial<TableOrderItem>[] = [],
  order: TableOrder | null = tableOrder(),
) {
  const isCarried = ({ discountGuid }: UsedPromotion) =>
    lines.some((line) => !line.isPlacedItem && line.discountGuid === discountGuid)
  if (paysFirst(order)) return used.filter((each) => !isDishCoupon(each) || isCarried(each))
  return used.filter((each) => (isOnPage('settlement') ? !isDishCoupon(each) : isCarried(each)))
}

export const applyCoupon = (param: UseCouponParams) =>
  changeOrder(Api.usePromotion, param, quiet).catch((error) => void console.warn('usePromotion', error))

/** The coupon stands in the reply with its own promotion and dishes. */
export async function queryCouponDetail(
  { bubble, ...param }: Parameters<typeof askForCouponDetail>[0] & { bubble?: unknown },
  showLoading = true,
) {
  const reply = await askForCouponDetail(param, showLoading)
  if (reply?.code !== 0 || !reply.data) return reply && bubble ? { ...reply, bubble } : reply
  const { coupons: [own] = [], promotions: [promotion] = [], menus, productGroup, uniqueId } = reply.data
  Object.assign(GlobalDataPrePrime, { cpgMenus: menus, cpgProductGroup: productGroup })
  if (!own) return reply
  const coupon = {
    ...own,
    couponCode: param.couponCode,
    realCouponCode: own.couponCode,
    promotionCode: promotion?.code ?? own.activityId ?? '',
    promotion,
    fullCoupon: own.activityCode && own.activityCode === tableOrder()?.fullCouponCode ? 1 : 0,
    menus,
    uniqueId,
  }
  return { ...reply, data: { ...reply.data, coupon } }
}

const operations = {
  async getCouponList(param?: ParamsOf<'queryAvailableCounpons'>) {
    const lists = await getCouponList(param)
    return param?.greatSortPage ? lists : lists?.coupons.map((coupon) => ({ ...coupon, noCount: '' }))
  },
  usePromotion: applyCoupon,
  cancelCoupon: (param: ParamsOf<'cancelPromotion'>) =>
    cancelPromotion(param, quiet).catch((error) => void console.warn('cancelCoupon', error)),
  queryCouponCount,
  queryCouponDetail,
  queryVGoldAndCouponList: async (param?: ParamsOf<'queryClaimActivity'>, showLoading = true) =>
    (await askForClaims(param ?? {}, showLoading)) ?? {},
  /** The next claim can begin once this one is answered. */
  async receiveVGoldAndCoupon(claim: Parameters<typeof receiveVGoldAndCoupon>[0], showLoading = true) {
    const reply = await receiveVGoldAndCoupon(claim, { showLoading })
    if (reply.claimRequestSkipped) return reply
    releaseClaim()
    return { ...reply, claimRequestAcquired: true }
  },
  getChooseGiftData,
  getChooseGiftDataCopy,
}

const withoutResult = {
  perfectChooseGiftData,
  queryCouponCountCopy: () => takeCouponCount(miscState().userData?.couponCount),
  async getCouponsTip() {
    const reply = await getGodCouponAndMakeUpOrderTips(0)
    if (reply?.code === 0) store.dispatch(couponActions.getMenuGodTip(reply.data?.greatTips?.tips ?? ''))
  },
}

addOperations('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxCoupon', {
  ...dispatched(operations),
  ...atOnce(withoutResult),
  changeCouponInfo,
  handleCouponUseProblemFn,
  dealPromotionItems,
  saveCouponSingleFood: couponActions.updateCouponSingleFood,
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsCouponsort', {
  CLAIM_COUPON_TYPE,
  getCouponExtandObj(coupon: Partial<TableCoupon> = {}) {
    const extension = getCouponExtandObj(coupon)
    return Object.keys(extension).length > 0 ? extension : null
  },
  isPrimeCouponExtValue,
  isPrimeCoupon,
  getCouponClaimSortWeight,
  getClaimGroupTrackTip,
  getClaimGroupBubbleName,
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsCouponrulehelper', {
  getCouponRulePopContent: async (
    coupon: Pick<TableCoupon, 'activityId'>,
    query?: Parameters<typeof getCouponRulePopContent>[1],
  ) => (query ? getCouponRulePopContent(coupon, query) : null),
  isNormalRuleCoupon,
})
