/*
 * Checks how fen become yuan text, how division avoids binary noise and how a discount rate is
 * told.
 */
import { expect, test } from 'vitest'
import { convertDiscount, hackDivision, separateLightPrice, separatePrice } from './priceCalculation'

// 1200 becomes "12.00" and loses one zero, so `priceRight` is "0" while `price` drops the decimals
// altogether; 0 takes a branch of its own without `priceRight`.
test.each([
  [1234, '12.34', '12', '34'],
  ['1234', '12.34', '12', '34'],
  [1230, '12.3', '12', '3'],
  [1200, '12', '12', '0'],
  [1000, '10', '10', '0'],
  [5, '0.05', '0', '05'],
  [-150, '-1.5', '-1', '5'],
  [0, '0', '0', undefined],
])('%j fen are %s yuan', (fen, price, priceLeft, priceRight) => {
  expect(separatePrice(fen)).toEqual({ originPrice: Number(fen), price, priceLeft, priceRight })
  expect(separateLightPrice(fen)).toBe(price)
})

test('dividing is free of binary noise, and survives nothing to divide by', () => {
  expect([hackDivision(0.3, 0.1), hackDivision(0.7, 0.1), hackDivision(5, 0)]).toEqual([3, 7, 5])
})

test('a discount is told in tenths', () => {
  expect([0.15, 0.3, undefined].map(convertDiscount)).toEqual(['8.5', '7', '10'])
})
