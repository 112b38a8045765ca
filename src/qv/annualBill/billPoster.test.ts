/*
 * Builds posters from one sample bill and compares their height and the pictures and texts in
 * them, in the order of the items.
 */
import { expect, test } from 'vitest'
import { billPosterOf } from './billPoster'
import type { BillData } from './wire'

const dishes = ['比萨', '意面', '可乐'].map((name, index) => ({
  name,
  image: `dish ${index}`,
  count: 9 - index,
}))
/**
 * Amounts are in hundredths of a yuan: 8,850 saved is 88.50, which the poster shows as ¥88.
 */
const bill: BillData = { visits: 12, weekdayVisits: 4, spending: 90_600, saved: 8_850, vGold: 906, dishes }

function contentOf(type: 0 | 5, data: Partial<BillData>) {
  // The nickname has 14 characters against a limit of 12, so eleven and the ellipsis remain.
  const { height, items = [] } = billPosterOf({
    title: { type, shortUrl: 'ground' },
    user: { nickName: '住在很远很远的地方的林晓晓晓' },
    bill: data,
  })
  // The thin rule has neither src nor text and drops out below.
  const seen = items.map((item) => (typeof item === 'function' ? undefined : item.src || item.text))
  return { height, seen: seen.filter(Boolean) }
}

test('the long poster shows three dishes, the short one the favourite', () => {
  const name = '住在很远很远的地方的林…'
  const figures = ['最爱 比萨', '12次', '光临', '9份', '这一口吃了', '¥88', '优惠省下']
  expect(contentOf(5, { ...bill, posterLength: 2 })).toEqual({
    height: 1069,
    seen: ['ground', name, 'dish 0', 'dish 1', 'dish 2', ...figures],
  })
  expect(contentOf(5, { ...bill, posterLength: 1 }).seen.slice(2, 4)).toEqual(['dish 0', '最爱 比萨'])
  // Who was not there that year has no figures.
  expect(contentOf(0, {})).toEqual({ height: 959, seen: ['ground', name, '新的一年，一起好好吃饭'] })
})
