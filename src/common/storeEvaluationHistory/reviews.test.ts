/*
 * Pins down the pure rules behind the review page: how days, names, dishes and ratings are made
 * fit to show, which status ends the list, and which look a brand gets. Nothing is rendered or
 * fetched.
 */
import { expect, test } from 'vitest'
import { formatReviewDate, getListStatus, mapReviewItem } from './reviews'
import { resolveTheme } from './theme'

/**
 * Months count from 0, so this is 5 March. Noon local time stays well away from the change of day.
 */
const noon = new Date(2024, 2, 5, 12).getTime()

test.each([
  ['seconds', noon / 1000, '2024-03-05', '2024年03月05日消费'],
  ['milliseconds as text', String(noon), '2024-03-05', '2024年03月05日消费'],
  ['a date with a time', '2024-03-05 18:20:00', '2024-03-05', '2024年03月05日消费'],
  ['another way to write a date', '2024/03/05', '2024/03/05', '2024/03/05'],
  ['nothing', undefined, '', ''],
])('the day of a meal from %s', (_case, value, zdk, qv) => {
  expect([formatReviewDate(value), formatReviewDate(value, 'QV')]).toEqual([zdk, qv])
})

test.each([
  ['  ', '匿名用户'],
  [null, '匿名用户'],
  ['陈', '陈'],
  ['🍕小王', '🍕**'],
])('the name %j is shown as %s', (nickName, userName) => {
  expect(mapReviewItem({ nickName }).userName).toBe(userName)
})

test('a review tells each dish once, and nothing of ratings that were not given', () => {
  // The entry without a name is dropped and the repeated dish is kept once. The top-level
  // productName counts only where the pictures name no dish.
  const productImgs = [{ productName: '比萨' }, {}, { productName: '比萨' }, { productName: '薯条' }]
  expect(mapReviewItem({ productImgs, productName: '套餐', score: 'x' })).toMatchObject({
    dishInfo: '比萨，薯条',
    dishTags: ['比萨', '薯条'],
    score: 0,
    productScore: null,
  })
  expect(mapReviewItem({ productName: '套餐' }).dishInfo).toBe('套餐')
})

// The numbers follow the order of the parameters: in the third case the usual reviews are at page
// 1 of 1 and the folded ones at page 1 of 2.
test.each<[string, Parameters<typeof getListStatus>, string]>([
  ['pages are left', [[1], 1, 2], 'hasMore'],
  ['all there is, is kept apart', [[], 1, 1, true], 'folded'],
  ['more is kept apart than shown', [[1], 1, 1, true, true, [2], 1, 2], 'hasMore'],
  ['everything is shown', [[], 1, 1, true, true, [2], 2, 2], 'hidden'],
  ['nobody has said anything', [[], 1, 0], 'empty'],
])('the end of the list when %s', (_case, loaded, status) => {
  expect(getListStatus(...loaded)).toBe(status)
})

test.each([
  [' qv_app', 'QV'],
  [undefined, 'ZDK'],
])('the brand %j looks like %s', (brand, theme) => {
  expect(resolveTheme(brand)).toBe(theme)
})
