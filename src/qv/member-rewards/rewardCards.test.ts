import { expect, test } from 'vitest'
import { flattenBundleReward, STAMP, toRewardCards } from './rewardCards'
import type { RewardRecord } from './wire'

const lookOf = (reward: RewardRecord, received?: string[]) => {
  const [{ btnText, tipicon, isOpacity = false }] = toRewardCards([reward], received)
  return [btnText, tipicon, isOpacity]
}
const some = { totalInventory: 5, dailyInventory: 5 }

test.each<[string, RewardRecord, string | undefined, number | undefined, boolean]>([
  ['free', {}, '立即领取', undefined, false],
  ['for V-gold', { status: 1, displayType: 'CLAIM_VIP_GOLD' }, '立即兑换', undefined, false],
  ['claimed', { status: 2 }, '去查看', undefined, false],
  ['gone for good', { status: 3 }, '已抢完', STAMP.GONE, false],
  [
    'gone for today',
    { status: 3, totalInventory: 5, dailyInventory: '0' },
    '已抢完',
    STAMP.GONE_TODAY,
    false,
  ],
  ['held back', { status: 3, ...some }, '已抢完', undefined, false],
  ['expired', { status: 4 }, '已过期', STAMP.EXPIRED, true],
  ['used', { status: 5 }, '已使用', STAMP.USED, true],
  ['too early', { status: 6, startTime: '20:00' }, '每日20:00开抢', STAMP.NOT_YET, false],
  ['too early for who knows how long', { status: 6 }, '每日开抢', STAMP.NOT_YET, false],
  ['unknown', { status: 9 }, undefined, undefined, false],
  ['a used bundle', { itemType: 'BUNDLE', status: 3 }, '已使用', undefined, false],
  ['a bundle that is gone', { itemType: 'BUNDLE', status: 6 }, '已抢完', undefined, false],
])('a reward that is %s says so', (_case, reward, ...look) => {
  expect(lookOf(reward)).toEqual(look)
})

test('what was claimed since the list came is there to be looked at, by any of its codes', () => {
  const offerList = [{ offerCode: 'O1', activityId: 'A1' }]
  expect(lookOf({ status: 3, offerList }, ['O1'])).toEqual(['去查看', undefined, false])
  expect(lookOf({ itemType: 'BUNDLE', campaignRuleCode: 'C1' }, ['C1'])[0]).toBe('去查看')
  expect(lookOf({ offerList }, ['O2'])[0]).toBe('立即领取')
  expect(lookOf({ status: 5, offerList }, ['O1'])[0]).toBe('已使用')
})

test('a card takes the terms of its first coupon and has room for few letters', () => {
  const [card] = toRewardCards([
    { rewardTitle: '一二三四五六七八', rewardTag: '一二三四五六', offerList: [{ activityId: 'A1' }] },
  ])
  expect(card).toMatchObject({ rewardTitle: '一二三四五六七', rewardTag: '一二三四五', activityId: 'A1' })
})

test('a bundle without rewards is a card all the same', () => {
  expect(flattenBundleReward({ bundleName: '礼包', rewardCode: 'old' })).toMatchObject({
    rewardTitle: '礼包',
    rewardCode: undefined,
  })
})
