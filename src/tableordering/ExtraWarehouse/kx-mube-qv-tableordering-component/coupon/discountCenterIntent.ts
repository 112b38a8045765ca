/*
 * Holds the wish of whoever opens the discount centre and works out the first tab from it. Openers
 * write into one shared object, which is also registered, so it has to be changed in place and not
 * replaced.
 */
import { register } from '@/common/base-core/moduleRegistry'

/** Which tab the discount centre of the table opens on. */

export const DISCOUNT_CENTER_TAB_KEY = {
  coupon: 'coupon',
  prime: 'prime',
  vGold: 'vGold',
  receive: 'receive',
} as const
export type DiscountTab = (typeof DISCOUNT_CENTER_TAB_KEY)[keyof typeof DISCOUNT_CENTER_TAB_KEY]

/**
 * The panel draws its tabs in the order of these keys.
 */
export const discountTabs: Record<DiscountTab, { tabName: string; currState: number }> = {
  coupon: { tabName: '我的优惠券', currState: 0 },
  prime: { tabName: '付费会员', currState: 1 },
  vGold: { tabName: 'V金券', currState: 2 },
  receive: { tabName: '领券', currState: 3 },
}

const tabOfCouponType: Record<string, DiscountTab | undefined> = {
  coupon: 'coupon',
  getCoupon: 'receive',
  vjinCoupon: 'vGold',
  prime: 'prime',
}

/** Written by whoever opens the centre, and read once when it opens. */
export const discountCenterIntent = { openToReceiveCouponTab: false, couponType: '' }

/**
 * The opener's wish comes first, then the membership default, and otherwise '' leaves the choice
 * to the caller. An unknown `couponType` counts as no wish, and `fromExternal` is true just when
 * the wish was followed.
 */
export function resolveDiscountCenterInitialTab({
  intent = discountCenterIntent,
  shouldDefaultToPrime = false,
} = {}) {
  const wanted = intent.openToReceiveCouponTab ? tabOfCouponType[intent.couponType] : undefined
  const tabKey = wanted ?? (shouldDefaultToPrime ? 'prime' : undefined)
  if (!tabKey) return { tabKey: '', tabName: '', currState: null, fromExternal: false } as const
  return { tabKey, ...discountTabs[tabKey], fromExternal: Boolean(wanted) }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCouponDiscountCenterIntent', {
  default: discountCenterIntent,
  DISCOUNT_CENTER_TAB_KEY,
  resolveDiscountCenterInitialTab,
})
