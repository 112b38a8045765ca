import { retainPoint } from '@/common/base-core/number'
import { setWallet, wallet } from '@/qv/cardBag/state'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'

/** What is left of a card with several coupons, of which the first has grown: it goes back to the old terms. */
function remainderOf(coupon: WalletCoupon): WalletCoupon {
  const { oldActivityId, oldActivity, oldLimitationDesc, LimitationDesc, sameCoupon = [] } = coupon
  const [next, ...others] = sameCoupon.slice(1)
  return {
    ...coupon,
    amount: coupon.amount - 1,
    animate: true,
    activityId: oldActivityId ?? coupon.activityId,
    activity: oldActivity ?? coupon.activity,
    LimitationDesc: oldLimitationDesc || LimitationDesc,
    sameCoupon: next ? [next, ...others] : [],
    couponCode: next?.couponCode ?? '',
    realCouponCode: next?.realCouponCode ?? '',
    validStartTime: next?.validStartTime ?? 0,
    validEndTime: next?.validEndTime ?? 0,
  }
}

/** The list with what the coupon at `index` has become, followed by what is left of its card. */
export function applyExpandedCoupon(
  list: WalletCoupon[],
  coupon: WalletCoupon,
  index: number,
): WalletCoupon[] {
  if (!Array.isArray(list)) return []
  const { sameCoupon, maxExpandAmount, animate, ...rest } = coupon
  const expanded: WalletCoupon = {
    ...rest,
    amount: 1,
    exType: 1,
    canExpand: false,
    isExpanded: true,
    DiscountPrice: retainPoint((coupon.expandedSaleAmount ?? 0) / 100, 2),
    priceRule: coupon.expandedThreshold ?? coupon.priceRule,
  }
  const remainder = coupon.amount > 1 ? [remainderOf(coupon)] : []
  return list.map(({ animate: _, ...each }): WalletCoupon => each).toSpliced(index, 1, expanded, ...remainder)
}

/** Shows what a coupon has become wherever the wallet lists it: alone, in its slot or behind it. */
export function showExpanded(coupon: WalletCoupon): void {
  // What was left of an earlier card has slid in already.
  const settled = ({ animate: _, ...each }: WalletCoupon): WalletCoupon => each
  const replace = (list: WalletCoupon[]) => {
    const index = list.findIndex(({ couponCode }) => couponCode === coupon.couponCode)
    return index < 0 ? list.map(settled) : applyExpandedCoupon(list, coupon, index)
  }
  const { couponList, topCouponInfo, overflowData } = wallet()
  const single = couponList.findIndex(
    (entry) => !Array.isArray(entry) && entry.couponCode === coupon.couponCode,
  )
  setWallet({
    couponList:
      single < 0
        ? couponList.map((entry) => (Array.isArray(entry) ? replace(entry) : settled(entry)))
        : couponList
            .map((entry) => (Array.isArray(entry) ? entry.map(settled) : settled(entry)))
            .toSpliced(single, 1, ...replace([couponList[single] as WalletCoupon])),
    topCouponInfo: replace(topCouponInfo),
    overflowData: Object.fromEntries(
      Object.entries(overflowData).map(([slotId, coupons]) => [slotId, replace(coupons)]),
    ),
  })
}
