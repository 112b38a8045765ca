/*
 * Pins down the edge cases of the small store helpers: rounding of distances, cutting text around
 * a keyword, and the wording of a store's card.
 */
import { expect, test } from 'vitest'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { calcUtils } from './calcUtils'
import { splitByKeywords } from './splitByKeywords'
import { tagUtils } from './tagUtils'

// 999.6 rounds up to 1000, which is still shown in metres; kilometres begin above that.
test.each([
  [999.6, '1000m'],
  [1000.4, '1000m'],
  [1049, '1.0km'],
  [0.4, ''],
])('%d metres read "%s"', (metres, text) => {
  expect(calcUtils.distanceInHans(metres)).toBe(text)
})

test('there is no distance to a place without a latitude', () => {
  // A latitude of 0 counts as missing here.
  expect(calcUtils.distance(0, 121, 31, 121)).toBe(0)
  // One degree of latitude, with one point given as text.
  expect(calcUtils.distance(31, 121, '32', '121')).toBeCloseTo(111_319.49, 2)
})

// The dot is matched literally, and a keyword at the end leaves an empty last piece.
test.each([
  ['北京店', '店', ['北京', '店', '']],
  ['a.b(c', '.', ['a', '.', 'b(c']],
  ['北京店', '', ['北京店']],
  [undefined, '店', []],
])('%s is cut around "%s"', (text, keyword, pieces) => {
  expect(splitByKeywords(text, keyword)).toEqual(pieces)
})

// Each row gives the fields, the expected tag titles and the expected detail. Without any fields a
// store counts as closed and not bookable.
test.each<[string, Partial<StoreRecord>, string[], string]>([
  ['open and near', { status: 1, distance: 300 }, ['附近'], ''],
  [
    'closed but bookable',
    { status: 1, bookingExt: { bookingArr: [[], ['10:00-12:00']] } },
    ['未营业可预约'],
    '',
  ],
  ['all fields missing', {}, ['未营业'], ''],
  ['about to open', { reminders: { tipState: 1, tipDate: '7月1日' } }, ['即将开业'], '开业日期：7月1日'],
  [
    'about to close',
    { status: 1, endtime: '22:00', reminders: { nearEndRemind: true } },
    [],
    '22:00结束营业',
  ],
])('what the card of a store says: %s', (_case, fields, titles, detail) => {
  const store = { storecode: 'A', storename: 'A', ...fields }
  expect(tagUtils.tags(store).map(({ title }) => title)).toEqual(titles)
  expect(tagUtils.detail(store)).toBe(detail)
})
