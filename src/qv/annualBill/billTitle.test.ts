/*
 * Checks which title wins when a bill meets several conditions, how its ratio is written, and
 * which pictures go with it.
 */
import { expect, test } from 'vitest'
import { chooseBillTitle } from './billTitle'
import type { BillConfig, BillData } from './wire'

/**
 * Earns type 8 at an ordinary level, so each row below changes only what its case is about.
 */
const none: BillData = { posterLength: 2, visits: 0, weekdayVisits: 0, spending: 0, saved: 0, vGold: 0 }
const pictures: BillConfig = { bg: 'plain', bg4: 'ground 4', bgLong_4: 'long 4', bgShort_4: 'short 4' }

// A row holds the name, the changed fields, the level code, the expected type and perhaps text3.
// 0.99999 becomes 9,999.9 hundredths of a percent and is cut to 99.99%, not raised to 100%.
test.each<[string, Partial<BillData>, string, number, string?]>([
  ['a plain mark', { plainMark: 1, visits: 9 }, 'lv4', 0],
  ['no poster', { posterLength: 0, visits: 9 }, 'lv4', 0],
  ['platinum before the figures', { beatRatio: 0.95 }, 'lv3', 1, '白金会员'],
  ['black gold', { beatRatio: 0.95 }, 'lv4', 2, '黑金会员'],
  ['nine tenths', { beatRatio: 0.9 }, 'lv2', 4, '90%'],
  ['eight tenths as a text', { beatRatio: '0.8', beatPrefix: '全国' }, 'lv2', 3, '全国80%'],
  ['a ratio that binary numbers miss', { beatRatio: 0.829 }, 'lv2', 3, '82.9%'],
  ['a ratio with many decimals', { beatRatio: 0.99999 }, 'lv2', 4, '99.99%'],
  ['a ratio below', { beatRatio: 0.79, visits: 3 }, 'lv2', 5, '3次'],
  ['a ratio that is none', { beatRatio: 'many', weekdayVisits: 2 }, 'lv1', 6, '2次'],
  ['spending', { spending: 10_001 }, 'lv1', 7, '已达100元'],
  ['no more than 100 yuan', { spending: 10_000 }, 'lv1', 8],
])('the title for %s', (_case, bill, level, type, text3) => {
  // Rows without a text3 leave it unchecked.
  expect(chooseBillTitle({ ...none, ...bill }, level, pictures)).toMatchObject({
    type,
    ...(text3 && { text3 }),
  })
})

test('the poster is as long as the bill says, and who has no bill gets the plain one', () => {
  // A ratio of 1 gives type 4, hence the pictures whose names end in 4.
  const shortUrl = (posterLength: number) =>
    chooseBillTitle({ ...none, beatRatio: 1, posterLength }, '', pictures).shortUrl
  expect([shortUrl(1), shortUrl(2)]).toEqual(['short 4', 'long 4'])
  // Without a bill even lv4 changes nothing.
  expect(chooseBillTitle(null, 'lv4', pictures)).toEqual({ type: 0, bg: 'plain', shortUrl: 'plain' })
})
