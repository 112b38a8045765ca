/*
 * Checks the store rules, the breakfast windows and the reuse of search answers against a clock
 * set by hand. Most cases take their record from `storeAt`, which sets the time first and then
 * maps the record, because the mapping works out the windows from the current time.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { oru } from '@/common/base-core/oru'
import { savePreloadNearStoreListData } from '@/common/base-core/shell/preload'
import { store } from '@/common/base-core/store'
import { timeOf } from '@/common/base-core/utilities/clock'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { _mappingStore } from './mapping'
import { StoreRequestService } from './StoreRequestService'
import { storesHelper } from './storesHelper'

// Gives back the real clock and the spied methods, which sit on shared objects. What
// `storesHelper` and the store have kept is not reset.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * The two breakfast parts span 06:00 to 10:30, and the booking hours narrow that to 07:00 to
 * 10:00. With 15 minutes of preparation and a last step of 5, the full window is 07:15 to 09:55.
 */
const storeAt = (now: string, more?: Partial<StoreRecord>) => {
  vi.setSystemTime(timeOf(`2024-06-03 ${now}`))
  return _mappingStore<StoreRecord>({
    storecode: 'A',
    storename: '甲',
    status: 1,
    bookingStarttime: '07:00',
    bookingEndtime: '10:00',
    dayParts: [
      { dayPartCode: '1', daypart_from: '06:00', daypart_to: '08:00' },
      { dayPartCode: 8, daypart_from: '07:30', daypart_to: '10:30' },
    ],
    ...more,
  })
}

// At 08:02 the time goes up to 08:05, plus 15 gives 08:20; at 08:05 it already moves on to 08:10.
// At 09:40 the first slot would be 10:00, past the last, so both ends are empty. At 09:41
// preparation alone passes 09:55, and only the end remains. Without breakfast parts, the given
// times for tomorrow stay as they were.
test.each([
  ['05:00', {}, '07:15-09:55 07:15-09:55'],
  ['08:02', {}, '08:20-09:55 07:15-09:55'],
  ['08:05', {}, '08:25-09:55 07:15-09:55'],
  ['09:40', {}, '- 07:15-09:55'],
  ['09:41', { avaibileBookingDays: '0' }, '-09:55 -'],
  ['08:00', { dayParts: [], bookingNextStarttime: '11:00', bookingNextEndtime: '12:00' }, '- 11:00-12:00'],
])('breakfast can be booked at %s for %j: %s', (now, more, windows) => {
  const {
    bookingStarttime,
    bookingEndtime,
    bookingNextStarttime = '',
    bookingNextEndtime = '',
  } = storeAt(now, more)
  expect(`${bookingStarttime}-${bookingEndtime} ${bookingNextStarttime}-${bookingNextEndtime}`).toBe(windows)
})

// The booking at 09:55 also shows that the end of the window belongs to it. In the last case
// `boolTomorrow` is missing, which counts as no.
test.each([
  ['open', {}, '', false],
  ['out of business', { status: 2 }, '', true],
  ['blocked for now', { _reminder: { type: 1 } }, '', true],
  ['blocked for now, but booked', { _reminder: { type: 1 } }, '2024-06-04 09:55', false],
  ['no bookings tomorrow', { bookingExt: { boolToday: true } }, '2024-06-04 08:00', true],
])('a store is closed or not: %s', (_case, more, time, closed) => {
  const wish = time ? { stType: 1 as const, st: timeOf(time) } : { stType: 0 as const }
  expect(storesHelper.isClosed(storeAt('08:00', more), wish)).toBe(closed)
})

// Two calls but one expected toast: the first, without options, has to stay silent.
test('a time outside the window is refused with the window, when asked to', () => {
  const toast = vi.spyOn(oru, 'showToast').mockReturnValue(undefined as never)
  const late = timeOf('2024-06-04 10:00')
  expect(storesHelper.isInValidBookingTime(storeAt('08:00'), late)).toBe(true)
  storesHelper.isInValidBookingTime(storeAt('08:00'), late, { mute: false })
  expect(toast.mock.calls).toEqual([['该取餐口明天预约时间为 07:15~09:55']])
})

// `dense` needs an open store and is left out; the closing hint does not, and follows the reason.
test('a store that is not open tells why, and nothing of its neighbours', () => {
  const reminders = { storeStatus: '装修中', dense: true, nearEndRemind: true }
  const tags = storesHelper.getRemindersTag(storeAt('08:00', { status: 2, endtime: '22:00', reminders }))
  expect(tags.map(({ desc }) => desc)).toEqual(['装修中', '22:00结束营业'])
})

// The steps build on each other, so their order matters. The first request is set to fail and
// later ones to succeed.
test('answers are reused within 100 metres, the preloaded one once, and a failure never', async () => {
  const [preloaded, answered] = [{ stores: [] }, { stores: [storeAt('08:00')] }]
  const ask = vi
    .spyOn(StoreRequestService, 'searchAllByCityCode')
    .mockRejectedValueOnce(new Error('no network'))
    .mockResolvedValue({ code: 0, data: answered })
  // A degree of latitude is about 111,320 metres, so the shift north is close to the metres given.
  const searchAt = (metres: number) => {
    storesHelper.setData({ location: { latitude: 31 + metres / 111_320, longitude: 121 } })
    return storesHelper.searchNearyStores({ cityCode: '00010' })
  }
  // No location has been set yet, so there is nothing to search around.
  expect(await storesHelper.searchNearyStores()).toBeNull()
  store.dispatch(savePreloadNearStoreListData(preloaded))
  expect([await searchAt(0), await searchAt(80)]).toEqual([preloaded, preloaded])
  expect(ask).not.toHaveBeenCalled()
  // 120 metres is only 40 from the last search but too far from the spot of the kept answer, so a
  // request goes out and fails with {}. The same spot then asks again, which shows that the
  // failure was not kept.
  expect([await searchAt(120), await searchAt(120)]).toEqual([{}, answered])
})
