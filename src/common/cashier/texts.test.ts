import { expect, test } from 'vitest'
import { minutesAndSeconds, readDeadline } from './deadline'
import { formatPrice } from './formatPrice'
import { giveUpOptions } from './parts/giveUpOptions'

test.each([
  [1230, '¥12.3'],
  ['250', '¥2.5'],
  [0, '¥0'],
  [1234.567, '¥12.3457'],
  [null, ''],
])('%s fen read %s', (fen, text) => {
  expect(formatPrice(fen, '¥')).toBe(text)
})

test.each([
  ['20260610130500', '65:00'],
  [String(new Date(2026, 5, 10, 12, 0, 9).getTime()), '00:09'],
  [new Date(2026, 5, 10, 11).getTime(), '00:00'],
])('at noon the deadline %s is %s away', (given, text) => {
  expect(minutesAndSeconds(readDeadline(given)! - new Date(2026, 5, 10, 12).getTime())).toBe(text)
})

test.each([
  [{ abVersion: '1', preVGold: 12.6 }, '累计13V金', false],
  [{ abVersion: '2', discountAmount: 8.5 }, '优惠8.5元', false],
  [{ abVersion: '1', preVGold: '', discountAmount: 8.5 }, '确认放弃支付吗？', true],
])('the give-up dialog for %j says %s', (reasons, words, emphasisGivesUp) => {
  const { title, buttons } = giveUpOptions(reasons)
  expect(title).toContain(words)
  expect(buttons[1].givesUp).toBe(emphasisGivesUp)
})
