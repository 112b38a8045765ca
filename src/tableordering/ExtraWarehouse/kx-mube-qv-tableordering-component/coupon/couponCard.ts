/*
 * Translates a coupon from the store into the props of its card: texts, counts, badge, and whether
 * and why its button is disabled. `couponCard` gathers these, with the badge and the amount worked
 * out by helpers. A coupon still to be claimed, one for the order and one that leads to a menu
 * class each get their own button state.
 */
import type { ClaimCouponView } from '@table/state/offers/claimView'
import { type CouponView, couponPicture, getCouponExtandObj } from '@table/state/offers/couponView'
import type { CouponItemProps } from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { COUNTER_BOX } from '@/qv/common-components/advanced/coupon-item/couponItemProps'

/** What a coupon of the table says on its card. */

export type ShownCoupon = CouponView & Partial<Pick<ClaimCouponView, 'claimMeta' | 'displayCode'>>

const GAINED = '新获得'
const ENDING = '快过期'

export function resolveCouponStatusTagText(text = '', preferNew = false): string {
  const parts = text.split(',')
  // This must come before the general search, which would take 'New' as the first special word.
  if (preferNew && parts[0] === 'New' && parts[1] === '新') return '新'
  const words = parts.filter((part) => part && !/^\d+$/.test(part))
  // Any other word wins over the two known ones, wherever it stands. Without one, gained beats
  // ending: '快过期,新获得' gives '新'.
  const special = words.find((word) => word !== GAINED && word !== ENDING)
  return special ?? (words.includes(GAINED) ? '新' : words.includes(ENDING) ? ENDING : '')
}

/** A bare amount is in yuan; other values say themselves what they are. */
const valueText = (value: string | number = '') =>
  value !== '' && Number.isFinite(Number(value)) ? `¥${value}` : String(value)

/** It leads to a class of the menu, and there is nothing to use or to take off. */
export const isDrainage = (coupon: ShownCoupon) =>
  Boolean(getCouponExtandObj(coupon).MenuTargetTA) && !coupon.used && !coupon.promotion?.available

export function couponCard(coupon: ShownCoupon): CouponItemProps {
  const { claimMeta, used, msg, hasMutex, max, count } = coupon
  const { DiscountPrice, LimitationDesc, primeCouponTagName } = getCouponExtandObj(coupon)
  const isPending = Boolean(claimMeta?.isPending)
  const reason = msg || (hasMutex ? '不可与已使用的优惠券同享' : '')
  // A coupon on the order is not idle, whatever else holds, so it can still be taken off. One that
  // clashes with a used coupon is idle even if its promotion is available.
  const isIdle = !used && (!coupon.promotion?.available || hasMutex)
  // The spreads at the end go by order: the last one overrides `disable` and the reasons, so a
  // coupon that leads to the menu stays tappable although it counts as idle. A `max` of -1 passes
  // through as -1; otherwise the remainder stops at zero, so 3 with 1 used leaves 2, and 1 with 2
  // used leaves 0.
  return {
    type: 2,
    icon: couponPicture(coupon) || coupon.icon,
    activityName: coupon.useProductName || coupon.activityName,
    benefitPointA: valueText(DiscountPrice),
    benefitPointB: LimitationDesc,
    timePeriod: coupon.timePeriod,
    validStartTime: coupon.validStartTime,
    validEndTime: coupon.validEndTime,
    useLimitDesc: coupon.useLimitDesc,
    statusTagText: resolveCouponStatusTagText(coupon.statusTags, true),
    salesChannelName: primeCouponTagName,
    usedCount: count,
    availableCount: max === -1 ? -1 : max,
    RemainderOfTodayNumber: max === -1 ? -1 : Math.max(0, max - count),
    buttonType: coupon.type === 2 && !isPending ? COUNTER_BOX : undefined,
    ...(isPending
      ? { disable: !claimMeta?.canClaim, unUseReason: claimMeta?.canClaim ? [] : ['V金不足'] }
      : { disable: isIdle, unUseReason: isIdle && reason ? [reason] : [] }),
    ...(isDrainage(coupon) &&
      !isPending && { exchange_statu_name: '去看看', disable: false, unUseReason: [] }),
  }
}
