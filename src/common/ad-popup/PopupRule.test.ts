import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { day, hour } from '@/common/base-core/utilities/durations'
import type { AdRecord } from './ad'
import { type AdMemory, PopupRule } from './PopupRule'

/** A Monday. */
const noon = new Date(2026, 5, 8, 12).getTime()
const midnight = new Date(2026, 5, 8).getTime()

beforeEach(() => {
  vi.useFakeTimers({ now: noon })
})
afterEach(() => {
  vi.useRealTimers()
})

function judge(ad: AdRecord, stored?: AdMemory, hasCustomer?: boolean) {
  const rule = new PopupRule(ad, stored, hasCustomer)
  return { shows: rule.getCanShow(), expiration: rule.expiration, ndaysPeriod: rule.ndaysPeriod }
}

test.each<[string, AdRecord, AdMemory | undefined, boolean, number?]>([
  ['once for good', {}, undefined, true, 32_534_006_400_000],
  ['not while it counts as shown', {}, { expiration: noon + 1 }, false],
  ['again when that is over', { rate: 'EachDay' }, { expiration: noon - 1 }, true, midnight + day],
  [
    'on its day of the week',
    { rate: 'EachWeek', rateTime: { weekDay: 0 } },
    undefined,
    true,
    midnight + 7 * day,
  ],
  ['as usual without times of its own', { rate: 'EachDay', rateTime: null }, undefined, true, midnight + day],
  ['not on another day', { rate: 'EachWeek', rateTime: { weekDay: 1 } }, undefined, false],
  ['weekly without a day', { rate: 'EachWeek' }, undefined, false],
  [
    'within its hours',
    { rate: 'EachDay', rateTime: { startTime: hour, endTime: 5 * hour } },
    undefined,
    true,
  ],
  [
    'outside its hours',
    { rate: 'EachDay', rateTime: { startTime: 5 * hour, endTime: 6 * hour } },
    undefined,
    false,
  ],
  ['not before it begins', { startTime: noon + 1, endTime: noon + 2 }, undefined, false],
  [
    'always, even when it is over',
    { allTimesPop: true, startTime: 1, endTime: 2 },
    { expiration: noon + 1 },
    true,
    0,
  ],
  ['not to a guest, when it is for members', { needLogin: true }, undefined, false],
])('an ad shows %s', (_case, ad, stored, shows, expiration) => {
  const verdict = judge(ad, stored)
  expect(verdict.shows).toBe(shows)
  if (expiration !== undefined) expect(verdict.expiration).toBe(expiration)
})

test('an ad shows twice within three days, and again when they are over', () => {
  const ad = { periodPop: 'TRUE', period: '3', popTimes: 2 }
  const first = judge(ad)
  expect(first).toMatchObject({ shows: true, ndaysPeriod: { num: 1, expiration: midnight + 3 * day } })
  const second = judge(ad, first)
  expect(second).toMatchObject({ shows: true, ndaysPeriod: { num: 2 } })
  vi.setSystemTime(midnight + 3 * day - 1)
  expect(judge(ad, second).shows).toBe(false)
  vi.setSystemTime(midnight + 3 * day + 1)
  expect(judge(ad, second)).toMatchObject({ shows: true, ndaysPeriod: { num: 1 } })
  expect(judge({ ...ad, popTimes: undefined }).shows).toBe(false)
})
