/*
 * Pins down the booking time rules: building slots, offering "now", moving a chosen time to a
 * slot, checking ranges, and wording labels and closures. The clock is fixed at one Monday morning
 * for each test, because several of these functions read the current time when none is passed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { timeOf } from '@/common/base-core/utilities/clock'
import {
  applyTimeSwitch,
  bookingDayTimes,
  checkIsAvailableInBookingArr,
  getBookingTimeRangeLabel,
} from './bookingTimes'
import { daypartMarqueeText } from './daypartMarqueeText'
import { validateBookingTime } from './validateBookingTime'

const timeCur = '2024-06-03 09:00:00'

beforeEach(() => void vi.setSystemTime(timeOf(timeCur)))
afterEach(() => void vi.useRealTimers())

// Day 1 yields 00:00 to 00:30 and 23:00 to 23:45 in steps of 15. With 30 minutes to each side,
// 00:00 and 00:15 reach back into the day before, and 23:30 and 23:45 reach the next, so three
// slots stay. Day 2 has only 23:45 and drops out whole.
test('days without slots, and slots whose range crosses midnight, are left out', () => {
  const bookingArr = [[], ['23:00-24:00', '00:00-00:30'], ['23:45-23:45'], ['nonsense']]
  expect(bookingDayTimes({ bookingArr, timeCur, bookingInterval: 15, range: 30 })).toEqual({
    combinedDatetimes: { '2024-06-04': ['00:30', '23:00', '23:15'] },
    defaultValue: '2024-06-04 00:30',
  })
})

// Switching booking off empties the table, and "now" then adds today with an empty list. The order
// of the keys matters, as the first day leads.
test.each([
  [{ showBookingNow: true }, ['2024-06-03', '2024-06-04']],
  [{ showBookingNow: true, disableBooking: true }, ['2024-06-03']],
  [{ disableBooking: true }, []],
  [{}, ['2024-06-04']],
])('today leads the days while "now" is offered: %o', (switches, days) => {
  const { combinedDatetimes } = applyTimeSwitch({ combinedDatetimes: { '2024-06-04': ['12:00'] } }, switches)
  expect(Object.keys(combinedDatetimes)).toEqual(days)
})

// A time inside the slots moves to one without a word. Outside them the first slot is taken and
// the customer is told once. A day without slots falls back to "now".
test.each([
  ['a slot', '2024-06-03 12:30', '2024-06-03 12:30', 0],
  ['between two', '2024-06-03 12:05', '2024-06-03 12:30', 0],
  ['midway', '2024-06-03 12:15', '2024-06-03 12:00', 0],
  ['after the last', '2024-06-03 13:10', '2024-06-03 12:00', 1],
  ['before the first', '2024-06-03 11:50', '2024-06-03 12:00', 1],
  ['on another day', '2024-06-09 12:00', 'now', 0],
])('the time in force becomes a slot: %s', (_case, time, selected, toasts) => {
  // The reset drops the calls counted in earlier rows.
  const toast = vi.spyOn(layoutService, 'toast').mockReset().mockReturnValue(undefined)
  const table = { '2024-06-03': ['12:00', '12:30', '13:00'] }
  expect(validateBookingTime(timeOf(time), true, table).selectedDayTime).toBe(selected)
  expect(toast).toHaveBeenCalledTimes(toasts)
})

// Both ends of a range count: 14:00 is in, 14:01 is out. The day picks the entry, so 5 June (index
// 2) and 2 June (index -1) find no ranges.
test.each([
  ['2024-06-03 14:00', true],
  ['2024-06-03 14:01', false],
  ['2024-06-04 07:00', true],
  ['2024-06-05 07:00', false],
  ['2024-06-02 12:00', false],
])('%s lies in the ranges: %s', (time, available) => {
  const bookingArr = [['11:00-14:00'], ['07:00-09:00']]
  expect(checkIsAvailableInBookingArr({ bookingArr, timeCur }, timeOf(time))).toBe(available)
})

// A negative range, or a word that is no time, leaves the text as it is.
test.each([
  ['12:00', 15, '11:45~12:15'],
  ['12:00', -5, '12:00'],
  ['now', 15, 'now'],
])('%s with a range of %i reads %s', (time, range, label) => {
  expect(getBookingTimeRangeLabel('2024-06-03', time, range)).toBe(label)
})

// The rows cover nothing closed, all closed, one day, the same period on each day, and a mixture
// in which the open day is passed over.
test.each([
  [[{}, {}], ''],
  [[{ offDay: true }], '暂时关闭预约功能，敬请谅解！您也可以换家餐厅试试吧~'],
  [[{ off: ['午餐', '晚餐'] }], '暂时关闭今日（周一）午餐、晚餐时段预约功能，敬请谅解'],
  [[{ off: ['早餐'] }, { off: ['早餐'] }], '暂时关闭早餐时段预约功能，敬请谅解'],
  [
    [{ off: ['午餐'] }, {}, { offDay: true }],
    '暂时关闭今日（周一）午餐时段、6月5日（周三）预约功能，敬请谅解',
  ],
])('what is closed for booking is announced: %j', (bookingOffList, text) => {
  expect(daypartMarqueeText({ bookingOffList, timeCur }).marqueeText).toBe(text)
})
