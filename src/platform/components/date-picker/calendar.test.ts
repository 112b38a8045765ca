import { expect, test } from 'vitest'
import { choicesAt, nearestDay, type Parts } from './calendar'

const range = { min: '1999-11-20', max: '2024-02-10' }

test.each<[Parts, string]>([
  [[2001, 2, 31], '2001-02-28'],
  [[2000, 2, 30], '2000-02-29'],
  [[2010, 6, 7], '2010-06-07'],
  [[2024, 12, 31], '2024-02-10'],
  [[1999, 1, 1], '1999-11-20'],
])('the wheels at %j mean %s', (parts, day) => {
  expect(nearestDay(parts, range)).toBe(day)
})

test.each([
  ['1999-11-25', 11, 12, 20, 30],
  ['1999-12-25', 11, 12, 1, 31],
  ['2023-02-05', 1, 12, 1, 28],
  ['2024-02-05', 1, 2, 1, 10],
])('at %s only what lies in the range can be chosen', (day, firstMonth, lastMonth, first, last) => {
  const [years, months, days] = choicesAt(day, range)
  expect([years[0], years.at(-1)]).toEqual([1999, 2024])
  expect([months[0], months.at(-1), days[0], days.at(-1)]).toEqual([firstMonth, lastMonth, first, last])
})
