import { couponState } from '@table/state/offers/couponSlice'
import { type CouponView, getCouponExtandObj } from '@table/state/offers/couponView'
import { tableOrder } from '@table/state/orders/slice'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'

/** Whether something on the order says which further offers it goes with: none, some, or any. */
const isClassed = ({ isExcluded }: Pick<TableOrderItem, 'isExcluded'>) =>
  [0, 1, 2, 3].includes(Number(isExcluded) % 10)

const isForMenuOnly = (coupon: CouponView) => Boolean(getCouponExtandObj(coupon).MenuTargetTA)
const codeOf = ({ realCouponCode, couponCode }: CouponView) => realCouponCode || couponCode

function count(
  coupons: CouponView[],
  { items = [], couponCode = '' }: Partial<Pick<TableOrder, 'items' | 'couponCode'>>,
) {
  const codes = couponCode.split(',').map((entry) => entry.split('_')[1])
  const usedCoupons = coupons.filter((coupon) => codes.includes(codeOf(coupon)))
  const hasClassed = items.some(isClassed) || usedCoupons.some(isClassed)
  const isUsable = (coupon: CouponView) =>
    coupon.promotion?.available || (hasClassed && (coupon.usedCount ?? 0) > 0)
  return {
    usedCoupons,
    availableCoupons: coupons.filter((coupon) => !coupon.used && !isForMenuOnly(coupon) && isUsable(coupon)),
    hasFoodCoupon: items.some(({ discountGuid }) => discountGuid),
    used: sumOf(coupons, ({ usedCount = 0 }) => usedCount),
    total: coupons.length,
  }
}

/** What the order's row of coupons says. */
export function getCouponInfo() {
  const { used, total, ...lists } = count(couponState().couponList, tableOrder() ?? {})
  return { ...lists, usedCouponNumber: used, isCouponNum: total }
}

/** The same for coupons of banks. */
export function getBankCouponInfo(
  source: { orders?: Partial<TableOrder>; bankCouponList?: CouponView[] } = {},
) {
  const { orders = tableOrder() ?? {}, bankCouponList = couponState().bankCouponList ?? [] } = source
  const { used, total, ...lists } = count(bankCouponList, orders)
  return { ...lists, usedBankCouponNumber: used, isBankCouponNum: total }
}
