/*
 * Checks footerPrice for one copy without extras or labels, comparing the paid and struck amounts
 * of a plain dish, coupon sizes and a gift.
 */
import { expect, test } from 'vitest'
import { footerPrice } from './footerPrice'
import type { SpecFood } from './specFood'

const size = (price: number, more: Partial<SpecFood> = {}) => ({ price, ...more }) as SpecFood

test.each([
  ['a dish without an offer', {}, size(8400), 8400, undefined],
  ['the usual size of a coupon’s dish', { isCoupon: true }, size(7900, { realPrice: 4900 }), 4900, 7900],
  ['its larger size', { isCoupon: true }, size(11_400, { realPrice: 4900 }), 8400, 11_400],
  ['a free gift', { isBuyOneGiveOne: true }, size(2000, { realPrice: 0 }), 0, 2000],
])('the button says what is paid for %s', (_case, offer, food, paid, struck) => {
  // Smallest size costs 7900, so the larger coupon size pays 4900 + (11400 − 7900) = 8400.
  const group = { ...offer, keys: [size(7900), size(11_400)] }
  expect(footerPrice({ group, food, chosen: [], quantity: 1, labels: {} })).toEqual({ paid, struck })
})
