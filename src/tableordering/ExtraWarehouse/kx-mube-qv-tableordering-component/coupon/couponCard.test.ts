/*
 * Checks two pure functions with tables of cases: which badge a coupon gets from its tags, and
 * which tab the discount centre opens on.
 */
import { expect, test } from 'vitest'
import { resolveCouponStatusTagText } from './couponCard'
import { resolveDiscountCenterInitialTab } from './discountCenterIntent'

// In the first row '3' is dropped as a bare number and '限时' beats '新获得' although it comes later.
// The 'New,新' pair shows that the flag alone changes the result.
test.each([
  ['新获得,3,限时', false, '限时'],
  ['12,新获得', false, '新'],
  ['快过期', false, '快过期'],
  ['New,新', true, '新'],
  ['New,新', false, 'New'],
  ['', true, ''],
])('the badge of "%s" (new ones first: %s)', (text, prefersNew, badge) => {
  expect(resolveCouponStatusTagText(text, prefersNew)).toBe(badge)
})

// In the second row the opener asks for a tab but names no type, so the default to the card
// decides. In the third the type is ignored because the flag is off.
test.each([
  ['what its opener asks for', { openToReceiveCouponTab: true, couponType: 'prime' }, false, 'prime'],
  ['the card, when there are no coupons', { openToReceiveCouponTab: true, couponType: '' }, true, 'prime'],
  ['its own choice', { openToReceiveCouponTab: false, couponType: 'getCoupon' }, false, ''],
])('the discount centre opens on %s', (_case, intent, shouldDefaultToPrime, tabKey) => {
  expect(resolveDiscountCenterInitialTab({ intent, shouldDefaultToPrime }).tabKey).toBe(tabKey)
})
