/*
 * Checks when two rounds of a set meal are merged, and that every refused case hands back the very
 * array it was given.
 */
import { expect, test, vi } from 'vitest'
import { handleMergeRounds } from './mergeRounds'

/**
 * With no minimum given the round is optional, as merging demands.
 */
const round = (id: string, itemCount: number, mergerRoundId?: number, minItemCount = 0) => ({
  id,
  name: id,
  itemCount,
  minItemCount,
  mergerRoundId,
  itemList: [{ linkId: `${id}1`, nameCn: id }],
})

test('two optional rounds become one, in the place of the limited one', () => {
  // The wider round is sent first on purpose: the limits of 1 and 3 decide the roles, not the
  // order sent.
  const [first, merged, ...rest] = handleMergeRounds([
    round('free', 3, 7),
    round('other', 1),
    round('limited', 1, 7),
  ])
  expect([first.id, rest]).toEqual(['other', []])
  expect(merged).toMatchObject({
    name: '任选3项',
    itemCount: 3,
    mergeSourceRoundIds: ['limited', 'free'],
    itemList: [
      { mergeSource: { maxCount: 1, isFlexA: true } },
      { mergeSource: { maxCount: 3, isFlexA: false } },
    ],
  })
})

// Three rounds in a group make no pair, so they are passed over without a warning; the other cases
// warn once.
test.each([
  ['equal limits', [round('a', 2, 7), round('b', 2, 7)], 'X(2)未小于N(2)'],
  ['two pairs', [round('a', 1, 7), round('b', 2, 7), round('c', 1, 8), round('d', 2, 8)], '仅支持一个合并组'],
  ['a required round', [round('a', 1, 7, 1), round('b', 2, 7)], '灵活轮次'],
  ['three rounds', [round('a', 1, 7), round('b', 2, 7), round('c', 3, 7)], undefined],
])('%s stay apart', (_case, rounds, warning) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect(handleMergeRounds(rounds)).toBe(rounds)
  expect(warn.mock.calls).toEqual(warning ? [[expect.stringContaining(warning)]] : [])
  warn.mockRestore()
})
