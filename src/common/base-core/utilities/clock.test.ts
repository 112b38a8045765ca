import { afterEach, expect, test } from 'vitest'
import { addMonths, clockOf, dayOf, daysBetween, midnightOf, timeOf, weekdayOf } from './clock'
import { formatTime } from './formatTime'

const home = process.env.TZ
afterEach(() => {
  process.env.TZ = home
})

test.each(['Asia/Shanghai', 'America/New_York', 'Pacific/Auckland'])(
  'a phone in %s shows and books the restaurants’ hour',
  (zone) => {
    process.env.TZ = zone
    // Half past midnight in the restaurants on a Sunday, and the night in which New York's clocks go forward.
    const time = Date.UTC(2026, 2, 7, 16, 30)
    expect([dayOf(time), clockOf(time), weekdayOf(time)]).toEqual(['2026-03-08', '00:30', 0])
    expect(formatTime(time, 'yyyy年MM月dd日 hh:mm', false)).toBe('2026年3月8日 0:30')
    expect(timeOf(`${dayOf(time)} ${clockOf(time)}`)).toBe(time)
    expect(dayOf(midnightOf(time) - 1)).toBe('2026-03-07')
    expect(daysBetween(time - 3_600_000, time)).toBe(1)
    expect(dayOf(addMonths(timeOf('2026-05-31'), -3))).toBe('2026-02-28')
  },
)

test.each([
  ['2026-06-10 18:05', '18:05:00'],
  ['2026/6/10 18:05:09', '18:05:09'],
  ['2026-06-10', '00:00:00'],
  ['20260610180509', '18:05:09'],
  ['2026-06-10T10:05:00.000Z', '18:05:00'],
  ['2026-06-10T12:05:00+0200', '18:05:00'],
  [String(Date.UTC(2026, 5, 10, 10)), '18:00:00'],
])('%s is read as a time of the restaurants', (text, clock) =>
  expect(formatTime(timeOf(text))).toBe(`2026-06-10 ${clock}`),
)

test('what is no date is not a number', () => expect(timeOf('soon')).toBeNaN())
