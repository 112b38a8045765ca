import { sumOf } from '@/common/base-core/number'
import { couponState } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponSlice'
import {
  type CouponView,
  getCouponExtandObj,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/couponView'
import { tableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import type {
  TableOrder,
  TableOrderItem,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'

/** Whether what is on the order goes with further offers: with none, with some, or with any. */
function exclusionClass(isExcluded: number | undefined): 1 | 2 | 3 | undefined {
  if (isExcluded === undefined) return
  const digit = isExcluded % 10
  if (digit === 1) return 1
  if (digit === 0 || digit === 2) return 2
  return digit === 3 ? 3 : undefined
}

const isForMenuOnly = (coupon: CouponView) => Boolean(getCouponExtandObj(coupon).MenuTargetTA)
const codeOf = ({ realCouponCode, couponCode }: CouponView) => realCouponCode || couponCode

function count(
  coupons: CouponView[],
  { items = [], couponCode = '' }: Partial<Pick<TableOrder, 'items' | 'couponCode'>>,
) {
  const codes = couponCode.split(',').map((entry) => entry.split('_')[1])
  const usedCoupons = coupons.filter((coupon) => codes.includes(codeOf(coupon)))
  const isClassed = [...items, ...usedCoupons].some(
    ({ isExcluded }: Pick<TableOrderItem, 'isExcluded'>) => exclusionClass(isExcluded) !== undefined,
  )
  const isUsable = (coupon: CouponView) =>
    coupon.promotion?.available || (isClassed && (coupon.usedCount ?? 0) > 0)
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
