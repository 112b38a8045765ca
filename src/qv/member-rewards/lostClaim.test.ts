import { expect, test } from 'vitest'
import { claimedMeanwhile, findAgain } from './lostClaim'
import type { RewardRecord } from './wire'

const reward = (rewardCode: string, status: number): RewardRecord => ({
  rewardCode,
  status,
  offerList: [{ offerCode: `O${rewardCode}`, activityId: 'A' }],
})
const bundle = (...statuses: number[]): RewardRecord => ({
  itemType: 'BUNDLE',
  campaignRuleCode: 'C',
  rewards: statuses.map((status, index) => reward(String(index), status)),
})
const brought = (before: RewardRecord, now: RewardRecord) => {
  const [result] = claimedMeanwhile(before, now)?.data?.claimResult ?? []
  return result && [result.status, result.awardList?.[0].offerList?.map(({ offerCode }) => offerCode)]
}

test.each<[string, RewardRecord, RewardRecord, unknown]>([
  ['a coupon', reward('1', 1), reward('1', 2), [1, ['O1']]],
  ['nothing', reward('1', 1), reward('1', 1), undefined],
  ['a coupon that others were quicker to take', reward('1', 1), reward('1', 3), undefined],
  ['a whole bundle', bundle(1, 2), bundle(2, 2), [1, ['O0', 'O1']]],
  ['a part of one', bundle(1, 1), bundle(2, 3), [2, ['O0']]],
  ['nothing more of one', bundle(1, 2), bundle(1, 2), undefined],
])('a claim without an answer has brought %s', (_case, before, now, expected) => {
  expect(brought(before, now)).toEqual(expected)
})

test('a reward is found again, alone or in its bundle', () => {
  const rewards = [bundle(1, 2), reward('9', 1)]
  expect(findAgain(reward('1', 1), rewards)?.status).toBe(2)
  expect(findAgain(bundle(), rewards)).toBe(rewards[0])
  expect(findAgain(reward('7', 1), rewards)).toBeUndefined()
})
