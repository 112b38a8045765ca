import { isOnPage } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { diner } from '@table/state/global/slice'
import { applyGodCoupon } from '@table/state/offers/couponEngine'
import { type CouponView, getCouponExtandObj } from '@table/state/offers/couponView'
import { getAiPromotions } from '@table/state/offers/promotions'
import { getShoppingCart } from '@table/state/orders/cart'
import { paysFirst } from '@table/state/orders/paysFirst'
import { orderActions, tableOrder } from '@table/state/orders/slice'
import { getGodCouponAndMakeUpOrderTips } from '@table/state/orders/tips'
import { agrees, showToast } from '@table/utils/dialogs'
import { PROMOTION_MARKER } from '@table/wire/codes'
import { store } from '@/common/base-core/store/store'

/** What follows the panel of suggestions. */

const DISCOUNT = 1

/** What a god coupon takes off: "8.5折" or "¥12.5". */
export function godCouponAmount(coupon: Pick<CouponView, 'extandValue' | 'promotion'>): string {
  const value = String(getCouponExtandObj(coupon).DiscountPrice ?? '').slice(0, 6)
  if (!value) return ''
  const isShare = Number(coupon.promotion?.type) === DISCOUNT
  return isShare ? `${Number((10 * (1 - Number(value))).toFixed(2))}折` : `¥${value}`
}

const usesGodCoupon = () =>
  (tableOrder()?.usedPromotions ?? []).some(({ promotionMarkers = [] }) =>
    promotionMarkers.includes(PROMOTION_MARKER.GREAT_COUPON),
  )

/** The order has grown: the first god coupon that it can have now is used for the diner. */
export async function onConfirmCollectOrder() {
  const isReplaced = usesGodCoupon()
  const coupon = await applyGodCoupon()
  if (coupon) showToast(`已为您自动${isReplaced ? '替换' : ''}使用${godCouponAmount(coupon)}神券`, 3000)
  // Also after a refusal: the order may be another one by now.
  await afterCloseGetShopping(true)
}

/** The cart, or else only the tips, as they are now. */
export async function afterCloseGetShopping(force: boolean, hasLevelTab = false) {
  if (force) {
    GlobalData.needFetchTips = true
    await getShoppingCart()
  } else {
    const module = isOnPage('settlement') ? 0 : 2
    if (module === 2 && !diner().token) store.dispatch(orderActions.updateMenuCartLevelTip({}))
    else if (module === 0 || hasLevelTab) void getGodCouponAndMakeUpOrderTips(module)
  }
  if (paysFirst(tableOrder())) void getAiPromotions()
}

/** Table-mates are still choosing. "break": the diner looks at the cart again before placing the order. */
export async function showMultiPersonTips(): Promise<'break' | 'continue'> {
  const question = { title: '同桌小伙伴正在选购餐品是否确认下单' }
  if (await agrees(question, { text: '返回刷新 ', color: true }, { text: '确认下单 ' })) return 'continue'
  void getShoppingCart()
  return 'break'
}
