import { expect, test } from 'vitest'
import type { EnterpriseCoupon, ShowTemplate } from '@/qv/enterpriseCardBag/wire'
import { getConfig } from './getConfig'

type Row = [
  name: string,
  template: ShowTemplate | undefined,
  coupon: Partial<EnterpriseCoupon>,
  shown: string,
]

test.each<Row>([
  ['without codes', 0, {}, 'amount'],
  ['with bars', 1, {}, 'amount bars'],
  ['with a code alone', 3, { extandValue: { ThirdPartyShowCode: 'no' } }, 'code'],
  ['that a partner reads', 3, { extandValue: { ThirdPartyShowCode: 'YES' } }, 'bars'],
  ['whose code nobody shows', 1, { couponType: '12' }, 'amount'],
  ['of no kind', undefined, {}, ''],
  ['of an unknown kind', 4 as ShowTemplate, {}, ''],
])('a coupon %s', (_name, template, coupon, shown) => {
  const config = getConfig(coupon as EnterpriseCoupon, template)
  const parts = { amount: config.amountShow, bars: config.barCodeShow, code: config.couponShow }
  const seen = Object.entries(parts).filter(([, isShown]) => isShown)
  expect(seen.map(([part]) => part).join(' ')).toBe(shown)
})
