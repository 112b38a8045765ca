/*
 * Checks the carry-out converter and the day helpers against a frozen clock, since nearly all
 * results depend on the current moment. `daytimes` fills in the required store fields, so that
 * each case names only the data it is about.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { correctClock } from '@/common/base-core/utilities/clock'
import { day } from '@/common/base-core/utilities/durations'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { bookingDaytimesConverter } from './bookingDaytimesConverter'
import { dayLabel, dayOfChoice, NOW, validateSelectValue } from './dayTime'

// Months count from 0, so this is 1 May 2024, 10:00 local time, a Wednesday.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 4, 1, 10) }))
afterEach(() => void vi.useRealTimers())

const daytimes = (store: Partial<StoreRecord>, isLater = false) =>
  bookingDaytimesConverter({ storecode: 'A', storename: '甲', ...store }, { isLater }).bookingDaytimes()

test('a store without booking data offers nothing', () => {
  expect(daytimes({})).toEqual({ combinedDatetimes: {} })
})

test('fixed times begin more than half an hour from now, sorted, and an empty day is left out', () => {
  // The unreadable `timeCur` makes the converter fall back to the clock, 10:00. The limit is then
  // 10:30, which is itself excluded, so 10:31 is the first time left. The third list belongs to 3
  // May, where the limit does not apply and 08:00 stays.
  const store = {
    listEstoreArr: [['12:00', '10:30', '10:31'], [], ['08:00']],
    bookingExt: { timeCur: 'broken' },
  }
  expect(daytimes(store, true)).toEqual({
    combinedDatetimes: { '2024-05-01': ['10:31', '12:00'], '2024-05-03': ['08:00'] },
    defaultValue: '2024-05-01 10:31',
    defaultDayTime: '2024-05-03',
  })
})

test('with one bookable day, "later" is that day', () => {
  // The list at index 1 is tomorrow's, and both ends of the period are offered.
  expect(daytimes({ bookingExt: { bookingArr: [[], ['11:00-11:30']] }, bookingInterval: 30 }, true)).toEqual({
    combinedDatetimes: { '2024-05-02': ['11:00', '11:30'] },
    defaultValue: '2024-05-02 11:00',
    defaultDayTime: '2024-05-02',
  })
})

test.each([
  ['now', 0],
  ['', undefined],
  [0, undefined],
  ['2024-05-01 12:30', new Date(2024, 4, 1, 12, 30).getTime()],
  ['12', Number.NaN],
])('the booking time of %j', (value, time) => {
  // `toBe` compares with `Object.is`, so the `NaN` case can match.
  expect(validateSelectValue(value)).toBe(time)
})

test('days are named as people do', () => {
  const days = ['2024-05-01', '2024-05-02', '2024-05-03']
  expect(days.map((day) => dayLabel(day))).toEqual(['今天(周三)', '明天(周四)', '5月3日(周五)'])
})

test('on a phone whose clock is a day ahead, today is the day of the server', () => {
  correctClock(Date.now() - day)
  // Takes the correction back, so that it does not reach other tests.
  onTestFinished(() => correctClock(Date.now()))
  expect(dayLabel('2024-04-30')).toBe('今天(周二)')
  expect(dayOfChoice(NOW)).toBe('2024-04-30')
  // 09:00 lies before the limit of 10:30 and drops out.
  const store = { listEstoreArr: [['09:00', '12:00']], bookingExt: { timeCur: '2024-04-30 10:00' } }
  expect(daytimes(store).combinedDatetimes).toEqual({ '2024-04-30': ['12:00'] })
})
