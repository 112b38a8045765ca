import { expect, test } from 'vitest'
import { filledTo } from './Round'

const levelList = [0, 160, 300, 500].map((score, index) => ({ level: index + 1, name: '', score }))

test.each([
  ['a guest', 0, 0, 14],
  ['a newcomer', 1, 0, 25],
  ['half way to the second level', 1, 80, 57.5],
  ['with less than the level took', 2, 0, 90],
  ['half way to the highest', 3, 400, 122.5],
  ['at the highest', 4, 900, 166],
])('the arc of a member %s', (_case, level, holdScore, turn) => {
  expect(filledTo({ level, holdScore, levelList, score: {} })).toBe(turn)
})
