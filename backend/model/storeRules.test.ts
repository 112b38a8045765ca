/*
 * Checks opening hours, booking slots and payment deadlines against one store open 10:00 to 02:00,
 * with the clock passed in so that results stay fixed.
 */
import { expect, test } from 'vitest'
import { timeOf } from '@/common/base-core/utilities/clock'
import { bookingFault, bookingRanges, findStore, isOpenAt, payableUntil } from './storeRules'
import { createStores } from './stores'

const chain = { stores: createStores() }
const nightStore = findStore(chain, 'SHA009')!
const now = timeOf('2026-06-10 23:20')

test('hours across midnight hold on both of its sides', () => {
  const open = ['01:59', '02:00', '09:59', '23:59'].map((time) =>
    isOpenAt(nightStore, timeOf(`2026-06-10 ${time}`)),
  )
  expect(open).toEqual([true, false, false, true])
  // At 23:20 plus 45 minutes the next quarter hour is 00:15, past today's last slot at 23:45, so
  // today is empty.
  expect(bookingRanges(nightStore, 1, now).slice(0, 2)).toEqual([[], ['00:15-01:45', '10:45-23:45']])
})

// The 13th is day 3, and only days 0 to 2 can be booked.
test.each([
  ['2026-06-10 23:45', undefined],
  ['2026-06-10 23:15', 'outOfHours'],
  ['2026-06-11 05:00', 'outOfHours'],
  ['2026-06-11 12:00', 'full'],
  ['2026-06-13 13:00', 'outOfHours'],
])('a booking for %s meets with: %s', (time, fault) => {
  expect(bookingFault(nightStore, timeOf(time), 2, now)).toBe(fault)
})

test('food that is fetched at once can be paid for and is ready before the store closes; a rider may come later', () => {
  // Pickup needs more than 20 minutes before closing: 01:39 leaves 21, 01:40 exactly 20.
  const [last, tooLate] = ['01:39', '01:40'].map((time) => timeOf(`2026-06-10 ${time}`))
  const faults = [last, tooLate].flatMap((time) => [
    bookingFault(nightStore, 0, 2, time),
    bookingFault(nightStore, 0, 1, time),
  ])
  expect(faults).toEqual([undefined, undefined, 'outOfHours', undefined])
  // The extra 30 seconds are cut off: 01:39 plus 21 - 15 minutes.
  expect(payableUntil(nightStore, 0, 2, last + 30_000)).toBe(timeOf('2026-06-10 01:45'))
})
