import { expect, test } from 'vitest'
import type { Promotion } from '@/qv/product-detail/wire'
import { type DisplayMode, displayModeOf, type HeadInfo } from './displayMode'

const special = { priceMethod: '00001', activityType: '8' }
const held = { priceTotal: 100 }

test.each<[string, DisplayMode, HeadInfo, Promotion?, string?]>([
  ['a head that says nothing', 'CORE_FIXED', {}],
  ['a gift of a coupon meal', 'GIFT', { isCoupon: true, priceDifferenceFlag: 'Y' }, undefined, '57'],
  ['a coupon meal priced by difference', 'CORE_FIXED', { isCoupon: true, priceDifferenceFlag: 'Y' }, held],
  ['a promotion that is held', 'CORE_DISCOUNT', {}, held],
  [
    'one that keeps a fixed price',
    'CORE_FIXED',
    {},
    { ...held, hitSuperCombo: { pDiscountType: 'corePromo_fixed' } },
  ],
  ['a special price for the whole', 'CORE_FIXED', { ...special, specialType: 1 }],
  ['a special price for each dish', 'CORE_DISCOUNT', { ...special, specialResInfo: { specialType: '2' } }],
  ['a discount by count', 'CORE_DISCOUNT', { priceMethod: '00004' }],
])('%s shows its dishes as %s', (...[_case, mode, head, promotion, roundType]) => {
  expect(displayModeOf(head, promotion, roundType)).toBe(mode)
})
