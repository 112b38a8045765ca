import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Counter, compareTime, ruleOf, showingsLeft, withOneMore } from './frequency'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['a day', 0, '2026-06-10T23:59', '2026-06-11T00:00', true],
  ['a day, by its other code', 3, '2026-06-10T00:00', '2026-06-10T23:59', false],
  ['a week, which begins on Monday', 1, '2026-06-14T12:00', '2026-06-15T00:00', true],
  ['a week, which ends on Sunday', 1, '2026-06-15T12:00', '2026-06-21T23:00', false],
  ['a month', 2, '2026-01-31T12:00', '2026-02-01T12:00', true],
  ['a month of another year', 2, '2025-01-31T12:00', '2026-01-31T12:00', true],
])('%s is told from the next', (_case, period, time, now, isOther) => {
  expect(compareTime(new Date(time).getTime(), period, new Date(now).getTime())).toBe(isOther)
})

test('reminders are counted up to the allowance, and anew in the next period', () => {
  vi.setSystemTime(new Date('2026-06-10T12:00'))
  const rule = { cacheKey: '', frequency: 2, frequencyType: 0 }
  let counter: Counter = {}
  const left = [0, 1, 2, 3].map(() => {
    const now = showingsLeft(rule, counter)
    counter = withOneMore(rule, counter)
    return now
  })
  expect(left).toEqual([2, 1, 0, 0])
  vi.setSystemTime(new Date('2026-06-11T00:00'))
  expect(showingsLeft(rule, counter)).toBe(2)
  expect(withOneMore(rule, counter)[0]?.count).toBe(1)
  expect(showingsLeft({ ...rule, frequencyType: undefined }, counter)).toBe(0)
})

test('a position takes the allowance of its group while that is live', () => {
  const own = { frequency: 9, frequencyType: 2 }
  const positions = {
    grouped: { status: 2, groupKey: 'g', ...own },
    orphan: { status: 2, groupKey: 'old', ...own },
    unlimited: { status: 2, groupKey: 'empty', ...own },
    off: { status: 1, ...own },
  }
  const groups = {
    g: { status: 1, groupKey: 'g', frequency: 1, frequencyType: 0 },
    old: { status: 0, groupKey: 'old', frequency: 1, frequencyType: 0 },
    empty: { status: 1, groupKey: 'empty', frequency: 5, frequencyType: null },
  }
  const rule = (key: string) => ruleOf(key, positions, groups)
  expect(rule('grouped')).toMatchObject({ frequency: 1, frequencyType: 0, cacheKey: '_Interconnection_bg' })
  expect(rule('orphan')).toMatchObject({ ...own, cacheKey: '_Interconnection_borphan' })
  // Without a period nothing can be counted, and nothing is shown.
  expect(showingsLeft(rule('unlimited')!, {})).toBe(0)
  expect([rule('off'), rule('unknown'), rule('constructor')]).toEqual([undefined, undefined, undefined])
})
