import { expect, test } from 'vitest'
import { type ClaimCoupon, normalizeClaimActivityGroup, type RawClaimSubItem } from './claimActivities'
import { buildSpecifiedClaimRequest, parseClaimExchangeResult } from './claimRequest'

const pending = (displayCode?: string) => ({
  displayCode,
  display: { displayType: 'T', displayContent: { gold: 1 } },
})
const groupOf = (subItems: RawClaimSubItem<ClaimCoupon>[], displayGroupCode = 'G') =>
  normalizeClaimActivityGroup({ displayGroupCode, displays: [{ bundle: { bundleCode: 'B', subItems } }] })

test('activities stand by their numbers, those without one last', () => {
  const { activities } = normalizeClaimActivityGroup({
    displays: [{ displayNumber: '2' }, {}, { displayNumber: 1 }],
  })
  expect(activities.map(({ displayNumber }) => displayNumber)).toEqual([1, '2', undefined])
})

test('items are pending, claimed or skipped', () => {
  const [activity] = groupOf([
    { displayCode: 'both', display: { displayContent: { gold: 1 }, award: { couponCode: 'c' } } },
    { displayCode: 'spent', display: { award: { couponInfo: { disable: true } } } },
    { displayCode: 'held', display: { award: { couponCode: 'c' } } },
    { displayCode: 'empty', display: { displayContent: {}, award: {} } },
  ]).activities
  expect(activity).toMatchObject({
    activityKey: 'G:both:B:0:both',
    pendingCardKind: 'single',
    pendingItems: [{ displayCode: 'both' }],
    claimedItems: [{ displayCode: 'held' }, { displayCode: 'spent' }],
  })
})

test('a request names every pending item, or is not made', () => {
  expect(buildSpecifiedClaimRequest(groupOf([pending('a'), pending('b')]))?.claimItems).toEqual([
    { bundleCode: 'B', displayType: 'T', subDisplayCodes: ['a', 'b'] },
  ])
  expect(buildSpecifiedClaimRequest(groupOf([], ''))).toBeNull()
  expect(() => buildSpecifiedClaimRequest(groupOf([pending('a')], ''))).toThrow(
    'displayGroupCode is required',
  )
  expect(() => buildSpecifiedClaimRequest(groupOf([pending('a'), pending()]))).toThrow(
    'displayCode is required for G:',
  )
})

const results = [{ subResults: [{ result: '1' }, { result: 0 }] }]
test.each([
  [results, 1],
  [{ data: results }, 1],
  [{ data: { claimResults: results } }, 1],
  [{}, 0],
])('the results are found wherever the reply has them: %#', (reply, count) => {
  expect(parseClaimExchangeResult(reply)).toMatchObject({
    successCount: count,
    failedCount: count,
    allFailed: !count,
  })
})
