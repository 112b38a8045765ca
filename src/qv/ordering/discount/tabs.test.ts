import { expect, test } from 'vitest'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { calculate_bubble, type TabKey } from './tabs'

const platinum = { vipLevel: '3', vipOfferLevels: ['3'] }
const [birthday, upgrade] = [{ vipOfferTypes: ['1'] }, { vipOfferTypes: ['2'] }]
const ofCard = { extendValue: { primeCouponTagName: '尊享卡专享' } }

test.each<[TabKey, Partial<CartCoupon>[], string]>([
  ['v_certificate', [{ vipLevel: '3', vipOfferLevels: ['4'] }], '好券'],
  ['v_certificate', [platinum], 'Torva白金'],
  ['v_certificate', [birthday, platinum], '生日礼'],
  ['v_certificate', [birthday, upgrade, ofCard], '升级礼'],
  ['receive_certificate', [upgrade, ofCard], '尊享卡专享'],
])('the bubble of %s names the most special of %j', (tab, list, bubble) => {
  expect(calculate_bubble(tab, list, '好券')).toBe(bubble)
})
