import { expect, test } from 'vitest'
import type { RewardRecord } from '@/qv/member-rewards/wire'
import memberLevels from '../../features/levels'
import { Chain } from '../../model/chain'
import { walletOf } from '../../model/offers/coupons'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { claimRewards, levelBenefits } from './rewards'

const noon = new Date('2026-06-10T12:00:00').getTime()

function arrive(phone = '13800000001') {
  const chain = new Chain(() => noon)
  memberLevels.seed?.(chain)
  const member = chain.members.find(phone)!
  const take = (...codes: string[]) =>
    claimRewards(
      chain,
      member,
      codes.map((rewardCode) => ({ rewardCode })),
    ).status
  return { chain, member, take }
}

const statuses = (rewards: RewardRecord[]) => [...new Set(rewards.map(({ status }) => status))].toSorted()

test('the seeded members have rewards in every state', () => {
  const { chain, member, take } = arrive()
  for (const ofGonePackage of ['L2004', 'L2005']) chain.couponsGone.add(ofGonePackage)
  take('WINGS-F1004', 'BLACK-F1006', 'BLACK-F1007')
  const levels = [1, 2, 3, 4].map((level) => levelBenefits(chain, member, level))
  const newcomer = chain.members.find('13800000005')!
  const bundles = [...levels, levelBenefits(chain, newcomer, 2)].flatMap((level) => level.exposedBenefits)
  const singles = [
    ...levels.flatMap(({ benefitList, otherBenefitList }) => [...benefitList, ...otherBenefitList]),
    ...bundles.flatMap(({ rewards = [] }) => rewards),
  ]
  expect(statuses(singles)).toEqual([1, 2, 3, 4, 5, 6])
  expect(statuses(bundles)).toEqual([1, 2, 3, 4, 5, 6])
})

test('a claimed reward is in the wallet, and an exchange costs its V-gold once', () => {
  const { chain, member, take } = arrive()
  const before = vGoldBalance(chain, member)
  expect([take('GOLD2-V1002'), take('GOLD2-V1002')]).toEqual([1, 1])
  expect(vGoldBalance(chain, member)).toBe(before - 600)
  expect(walletOf(chain, member).filter(({ activityId }) => activityId === 'V1002')).toHaveLength(1)
})

test.each([
  ['of another level', 'PLATINUM-F1005'],
  ['that has not begun', 'BLACKNIGHT-L4005'],
  ['that is gone', 'BLACKCOFFEE-L4004'],
  ['that nobody knows', 'WINGS-C1004'],
  ['that costs more than was shown', 'GOLD2-V1002', 500],
])('a reward %s is refused, and takes nothing', (_case, rewardCode, gold?: number) => {
  const { chain, member } = arrive()
  const before = [member.coupons.length, vGoldBalance(chain, member)]
  expect(claimRewards(chain, member, [{ rewardCode, gold }]).status).toBe(3)
  expect([member.coupons.length, vGoldBalance(chain, member)]).toEqual(before)
})

test.each([
  ['the month', '2001-06-28', 1],
  ['another month', '2001-07-01', 3],
  ['no month that is known', undefined, 3],
])('the gift for a birthday is there in its month: %s', (_case, birthday, status) => {
  const { chain, member, take } = arrive()
  member.birthday = birthday
  const { benefitList } = levelBenefits(chain, member, member.level)
  expect(benefitList.some(({ benefitCode }) => benefitCode === 'BIRTHDAY')).toBe(status === 1)
  expect(take('BIRTHDAY-C1004')).toBe(status)
})

test('of a bundle, what is there is given', () => {
  const { chain, take } = arrive()
  chain.couponsGone.add('F1002')
  expect(take('WEEKLY-F1001', 'WEEKLY-F1002')).toBe(2)
})
