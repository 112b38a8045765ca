/*
 * Pins down how a coupon's values become a query and how a query is merged into an address, with
 * the awkward characters that real links carry.
 */
import { expect, test } from 'vitest'
import { buildUseQuery, CHANNEL_INDEX, mergeUrlQuery } from './useLink'

/**
 * Cut at its first "=", the pair a=x%3D1=2 gives x%3D1=2, which decodes to x=1=2. The last pair,
 * =4, has no key and is dropped.
 */
const coupon = { couponCode: 'QV 1&2', activityId: 'A1', extandValue: { MenuTargetDE: 'a=x%3D1=2&b=3&=4' } }
const keys = { couponcode: 'QV 1&2', couponCode: 'QV 1&2', ActivityID: 'A1' }

test.each([
  [
    'with what the editors add for its way to order',
    CHANNEL_INDEX.Delivery,
    '7',
    { c: '7', a: 'x=1=2', b: '3' },
  ],
  ['and nothing of another way', CHANNEL_INDEX.CarryOut, '0', {}],
  ['nor for a link of its own', undefined, undefined, {}],
])('a link says which coupon it is for, %s', (_case, channel, c, more) => {
  expect(buildUseQuery(coupon, channel, { c })).toEqual({ ...keys, ...more })
})

// A replaced value moves behind those that are kept, so the order in the expected addresses
// matters.
test.each([
  ['replaces what is there', 'page?a=1&b=2', { b: '3', c: '4' }, 'page?a=1&b=3&c=4'],
  [
    'encodes what it adds once, and leaves the rest',
    'p?u=a%20b=c',
    { n: 'x&y=%' },
    'p?u=a%20b=c&n=x%26y%3D%25',
  ],
  ['needs no query to begin with', 'page', { a: '1' }, 'page?a=1'],
  ['keeps an address without values', 'page?x', {}, 'page?x'],
])('an address with values: it %s', (_case, address, values, expected) => {
  expect(mergeUrlQuery(address, values)).toBe(expected)
})
