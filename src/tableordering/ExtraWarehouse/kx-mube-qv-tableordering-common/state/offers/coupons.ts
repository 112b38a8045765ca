import { Api } from '@table/config/api'
import { isOnPage, pageFlag } from '@table/config/pages'
import { menuData } from '@table/menu/menuData'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { getMenuByLinkId } from '@table/state/menu/productRecords'
import { changeOrder, tellRefusal } from '@table/state/orders/changeOrder'
import { getDiscountType } from '@table/state/orders/discountType'
import { offerSlots } from '@table/state/orders/offerSlots'
import { paysFirst } from '@table/state/orders/paysFirst'
import { orderId, ordersState, tableOrder } from '@table/state/orders/slice'
import type { ParamsOf } from '@table/wire/calls'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { CouponDetailReply, TableCoupon } from '@table/wire/couponCalls'
import { store } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { showClaimGroups } from './claimGroups'
import { queryCouponActivityRule } from './couponActivityRule'
import { couponActions, couponState } from './couponSlice'
import { type CouponView, couponView } from './couponView'
import { couponPage } from './served'

const quiet = { showLoading: false, confirm: false }

/** Whose coupons, and for which order. */
const asked = () => {
  const { token, userCode } = diner()
  return {
    offset: 0,
    pageSize: 0,
    orderId: orderId(),
    token,
    userCode,
    storeTypeCode: tableOrder()?.store?.storeTypeCode,
  }
}

const lists = newestOnly()

/** On the settlement page the coupons are those for the bill. */
const listType = () => (isOnPage('settlement') ? -1 : 1)

export interface CouponLists {
  coupons: CouponView[]
  bankCoupons: CouponView[]
  greatCoupons: CouponView[]
}

/**
 * The diner's coupons for the order as it is now; nothing when they did not come, and the known ones stay. Whoever waits
 * for them (`isAwaited`) is asked whether to try again.
 */
export async function getCouponList(
  param: Partial<ParamsOf<'queryAvailableCounpons'>> = {},
  { isAwaited = false } = {},
): Promise<CouponLists | undefined> {
  if (!diner().token) return
  const isNewest = lists.ask()
  const reply = await tableRequest({
    url: Api.queryAvailableCounpons,
    param: { ...asked(), promotionsCouponType: listType(), frontPage: couponPage(), ...param },
    ...(isAwaited ? {} : quiet),
  }).catch((error) => void console.warn('getCouponList', error))
  if (reply?.code !== 0 || !reply.data) return
  const { coupons = [], bankCoupons = [], greatCoupons = [] } = reply.data
  const { usedCoupons = [], couponOrderItems = [] } = reply.data
  const viewOf = (coupon: TableCoupon) => couponView(coupon, { usedCoupons })
  const shown: CouponLists = {
    coupons: coupons.map(viewOf),
    bankCoupons: bankCoupons.map(viewOf),
    greatCoupons: greatCoupons.map((coupon) => couponView(coupon, { usedCoupons, isGreat: true })),
  }
  if (isNewest()) {
    store.dispatch(
      couponActions.updateCoupons({
        couponList: shown.coupons,
        bankCouponList: shown.bankCoupons,
        godCouponList: shown.greatCoupons,
        usedCoupon: usedCoupons,
        couponOrderItems,
        couponsLoaded: true,
      }),
    )
    takeCouponCount(shown.coupons.length)
    showClaimGroups()
  }
  return shown
}

offerSlots.getCouponList = (param) => getCouponList(param)

/** How many coupons the diner has, as a badge. */
export function takeCouponCount(count = -1) {
  if (count >= 0) store.dispatch(couponActions.setCouponsNumber(count > 99 ? '99+' : count))
}

const countOf = () => {
  const { userCode, orderId, storeTypeCode } = asked()
  return { userCode, orderId, storeTypeCode }
}

export async function queryCouponCount(param: ParamsOf<'countCoupons'> = countOf()) {
  const reply = await tableRequest({ url: Api.countCoupons, param, ...quiet }).catch(
    (error) => void console.warn('queryCouponCount', error),
  )
  if (reply?.code === 0) takeCouponCount(reply.data?.couponCount)
}

/** Takes a coupon off the order. */
export const cancelCoupon = ({ realCouponCode }: Pick<CouponView, 'realCouponCode'>) =>
  cancelPromotion({
    couponCode: realCouponCode,
    dayPartIds: tableOrder()?.store?.dayParts ?? [],
    frontPage: couponPage(),
  })

export async function cancelPromotion(param: ParamsOf<'cancelPromotion'>, { quiet = false } = {}) {
  const reply = await changeOrder(Api.cancelPromotion, param, { quiet })
  if (isOnPage('settlement')) offerSlots.checkQueryAvailable?.()
  return reply
}

/** The promotion meals among a coupon's dishes, with all that belongs to them. */
export function fetchSuperPromotionMenus({ coupons: [coupon], promotions }: CouponDetailReply) {
  const linkIds = promotions
    .flatMap(({ promotionItems = [] }) => promotionItems)
    .flatMap(({ roundItems }) => roundItems)
    .filter(({ hasSuperPromotion }) => hasSuperPromotion)
    .map(({ linkId }) => linkId)
  if (linkIds.length === 0 || (coupon && isNormalRuleCoupon(coupon))) return null
  return getMenuByLinkId({ linkIds, includeSuperRelationMenu: true })
}

type DetailParams = Omit<ParamsOf<'queryCouponDetail'>, 'oldCouponList'>

/** A coupon with its dishes, which the menu need not list. Nothing when it did not come, and the diner knows why. */
export async function queryCouponDetail(param: DetailParams): Promise<CouponDetailReply | undefined> {
  const reply = await askForCouponDetail(param)
  if (reply && reply.code !== 0) tellRefusal(reply)
  return reply?.code === 0 ? reply.data : undefined
}

/** The same, as the service answers it; nothing without an answer. */
export async function askForCouponDetail(param: DetailParams, showLoading = true) {
  const order = tableOrder()
  const isForBill =
    paysFirst(order) && isOnPage('settlement') && param.promotionMarkers?.includes(PROMOTION_MARKER.PRODUCT)
  const reply = await tableRequest({
    url: Api.queryCouponDetail,
    param: {
      ...asked(),
      ...param,
      ...(isForBill && { promotionsCouponType: 0 }),
      dayParts: order?.store?.dayParts ?? [],
      frontPage: ordersState().isPreOrdering ? 0 : pageFlag(),
      oldCouponList: couponState().couponList.map((coupon) => ({
        activityCode: coupon.activityCode,
        realCouponCode: coupon.realCouponCode,
        promotion: {
          available: coupon.promotion?.available,
          discountType: getDiscountType(coupon),
          type: coupon.promotion?.type,
        },
      })),
    },
    showLoading,
  }).catch((error) => void console.warn('queryCouponDetail', error))
  if (reply?.code !== 0 || !reply.data) return reply ?? undefined
  const promotionMeals = await fetchSuperPromotionMenus(reply.data)
  const menus = { ...reply.data.menus, ...promotionMeals?.menus }
  const productGroup = { ...reply.data.productGroup, ...promotionMeals?.productGroup }
  // From now on they can be opened as any other dish.
  menuData.menus = { ...menus, ...menuData.menus }
  menuData.productGroup = { ...productGroup, ...menuData.productGroup }
  return reply
}

/** What can be read about the activity of a coupon; null without an answer. */
export async function getCouponRulePopContent<Coupon extends Pick<TableCoupon, 'activityId'>>(
  coupon: Coupon,
  query = queryCouponActivityRule,
) {
  if (!coupon.activityId) return null
  const reply = await query({ activityId: coupon.activityId }).catch(
    (error) => void console.warn('getCouponRulePopContent', error),
  )
  return reply?.code === 0 && reply.data ? { ...coupon, activityDesc: reply.data.activityDesc ?? '' } : null
}

/** It has a rule of use that is worth reading. */
export const isNormalRuleCoupon = ({ useRuleType }: Pick<TableCoupon, 'useRuleType'>) =>
  Number(useRuleType ?? 0) !== 0
