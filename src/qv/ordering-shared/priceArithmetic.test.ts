/*
 * Checks the yuan arithmetic with tables of cases: single operations cut toward zero, the uncut
 * helpers, and the price of one product under each kind of promotion.
 */
import { expect, test } from 'vitest'
import {
  hackAdd,
  hackMulti,
  hackSub,
  type Operator,
  operationNumber,
  preferentialCalculate,
} from './priceArithmetic'

// Cutting shows where rounding would differ: 1999.5 / 100 becomes 19995 / 10000 scaled by digits,
// which is 0.19995 times the same unit, and ends as 19.99 instead of 20. An empty divisor counts
// as 0 and gives positive infinity even for -5.
test.each<[number | string | undefined, Operator, number | string, number, number?]>([
  [0.1, '+', 0.2, 0.3],
  [0.1, '-', 0.3, -0.2],
  ['2.50', '-', 2.5, 0],
  [19.99, '*', 3, 59.97],
  [0.07, '*', 100, 7],
  [2, '/', 3, 0.66],
  [-2, '/', 3, -0.66],
  [1, '/', 3, 0.3333, 4],
  [1, '/', 3, 0, 0],
  [2.675, '+', 0, 2.67],
  [1999.5, '/', 100, 19.99],
  [0.0001, '*', 0.0015, 0],
  [-5, '/', '', Number.POSITIVE_INFINITY],
  [undefined, '*', 3, 0],
  [1, '%' as Operator, 2, Number.NaN],
])('%s %s %s is cut to %s', (a, operator, b, result, digits = 2) => {
  expect(operationNumber(a, b, operator, digits)).toBe(result)
})

test('sums, differences and products that are not cut', () => {
  expect([hackAdd(0.1, 0.2), hackAdd('1', '2'), hackMulti(0.1, 0.2)]).toEqual([0.3, 3, 0.02])
  // `hackSub` returns text, unlike its siblings, so these are strings.
  expect([hackSub(0.3, 0.1), hackSub(5, 3), hackSub(1.25, 0.5)]).toEqual(['0.2', '2', '0.75'])
})

// The share is worked in thousandths: 0.85 gives 850, times 39.9 is 33915, back to 33.915, cut to
// 33.91, plus 3 is 36.91. A numeric class 2 matches no case, as the switch compares strictly with
// strings, so the full 42.9 stays.
test.each([
  ['a fixed price', { promotionClass: '1', promotionValue: 1990 }, 19.9],
  ['a fixed price without extras', { promotionClass: '6', promotionValue: 1990, isCondimentEnjoy: 0 }, 22.9],
  ['a price with everything', { promotionClass: '44', promotionValue: 1500, isCondimentEnjoy: 0 }, 15],
  ['an amount off', { promotionClass: '2', promotionValue: 1000 }, 32.9],
  ['more off than it costs', { promotionClass: '2', promotionValue: 9990 }, 0],
  ['a share', { promotionClass: '3', promotionPercent: 0.85 }, 36.91],
  ['a class that is a number', { promotionClass: 2, promotionValue: 1000 }, 42.9],
  ['one that is off', { promotionClass: '2', promotionValue: 1000, disablePromotion: true }, 42.9],
])('39.9 with extras for 3 under %s', (_case, preferential, price) => {
  expect(preferentialCalculate({ preferential, singlePrice: 39.9, condimentPrice: 3 })).toBe(price)
})
