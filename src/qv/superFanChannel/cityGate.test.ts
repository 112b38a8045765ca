/*
 * Checks which cities an activity reaches and whether a block is shown in a given one.
 */
import { expect, test } from 'vitest'
import { filterCitys, isForCity } from './cityGate'
import type { ChannelActivity } from './wire'

/**
 * Makes one block per code list after the first argument, numbered by its position.
 */
const activity = (putCityCodes: string | undefined, ...blocks: (string | undefined)[]): ChannelActivity => ({
  baseData: { putCityCodes },
  components: blocks.map((codes, sortNo) => ({
    componentId: String(sortNo),
    componentType: 'NormalCoupon',
    sortNo,
    putCityCodes: codes,
    configObj: {},
  })),
})

// "0" means all cities, while an empty text means none. When both sides name cities, the
// activity's order is kept; when only blocks do, theirs is, without repeats.
test.each<[string, ChannelActivity, string]>([
  ['one block is for all', activity('310100,110100', '110100', '0'), '310100,110100'],
  ['the only block is for one of them', activity('310100,110100', '110100'), '110100'],
  ['only the blocks name cities', activity('0', '110100', '310100,110100'), '110100,310100'],
  ['they have none in common', activity('310100', '110100'), ''],
  ['there are no blocks', activity('0'), '0'],
  ['nobody names a city', activity(undefined, undefined), '0'],
  ['the file has nothing', {}, '0'],
  ['the file has nonsense', { components: [null, { putCityCodes: 110100 }] } as never, '0'],
])('the cities of an activity when %s', (_case, file, cities) => expect(filterCitys(file)).toBe(cities))

// Codes are compared whole, so 3101001 does not match 310100. An unknown city sees only what is
// for all.
test.each<[string | undefined, string, boolean]>([
  ['0', '', true],
  [undefined, '', true],
  ['310100,330100', '330100', true],
  ['310100', '', false],
  ['3101001', '310100', false],
])('a block for %s is shown in "%s": %s', (list, city, isShown) =>
  expect(isForCity(list, city)).toBe(isShown),
)
