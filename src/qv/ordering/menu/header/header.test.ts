import { expect, test } from 'vitest'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { formatAddressInfo } from './headerTexts'
import { getCouponCanUseList } from './leaving'

const usual: Parameters<typeof formatAddressInfo>[0] = {
  state: 'NORMAL',
  isDelivery: true,
  currentStore: { storeType: '1' },
  hasTowTypeStore: false,
  storeShowInfos: { mainTitle: '福州路390号' },
  cmsData: {
    hideStoreLabelType: '40',
    storeTypeLabelConfig: [{ storeType: '28,39', isNewStore: true, storeLabel: '新店型' }],
  },
}

test.each([
  ['an ordinary store alone', '1', false, undefined],
  ['a new kind of store alone', '39', false, '新店型'],
  ['an ordinary store beside another kind', '1', true, 'Torvanel店'],
  ['a ZAP store beside another kind', '28', true, 'ZAP店'],
  ['a kind that is not to be named', '40', true, undefined],
  ['a code that is only part of a listed one', '2', false, undefined],
])('the label of %s', (_case, storeType, hasTowTypeStore, label) => {
  const texts = formatAddressInfo({ ...usual, currentStore: { storeType }, hasTowTypeStore })
  expect(texts.storeTypeLabel).toBe(label)
})

test('without a store, delivery keeps its address and carry-out asks for a store', () => {
  const lost = { ...usual, state: 'NO_STORE' } as const
  expect(formatAddressInfo(lost)).toMatchObject({ address: '福州路390号', subtitle: '外送' })
  expect(formatAddressInfo({ ...lost, isDelivery: false })).toMatchObject({
    address: '请选择餐厅',
    subtitle: '',
  })
})

const coupon = (couponCode: string, fields: Partial<CartCoupon> = {}) =>
  ({ couponCode, isAvailable: true, ...fields }) as CartCoupon
const unusable = (code: string, ...reasons: string[]) =>
  coupon(code, { isAvailable: false, unUseReasonMap: Object.fromEntries(reasons.map((each) => [each, ''])) })

test.each([
  [
    'a cart that is only too small',
    [unusable('a', '434'), unusable('b', '434', '12'), unusable('c')],
    ['a', 'z'],
  ],
  ['one that is in use already', [coupon('a', { preUse: true })], ['z']],
  ['more than three', ['a', 'b', 'c', 'd'].map((code) => coupon(code)), ['a', 'b', 'c', 'z']],
])(
  'who leaves is shown the red packets within reach, then the coupons: %s',
  (_case, redPacketCoupons, codes) => {
    const shown = getCouponCanUseList({ redPacketCoupons, coupons: [unusable('y', '434'), coupon('z')] })
    expect(shown.map(({ couponCode }) => couponCode)).toEqual(codes)
  },
)
