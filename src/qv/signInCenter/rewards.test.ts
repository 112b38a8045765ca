/*
 * Checks the pure steps between a server answer and the words on screen: `toReward` and `prizesOf`
 * turn records into prizes, and `storeCardState` turns a place and an answer into the card's text.
 * Nothing is mocked, since these functions take all they need as arguments.
 */
import { expect, test } from 'vitest'
import { prizesOf, toReward } from './rewards'
import { storeCardState } from './storeTips'
import type { StoreSignIn } from './wire'

test('both ways of writing a reward become the same one', () => {
  const older = toReward({
    Type: 'Coupon',
    RewardName: '满49减6元券',
    RewardReceiveLink: '/a.svg',
    InterestPointOne: '¥6',
    InterestPointTwo: '满49元可用',
  })
  const couponPrizeObj = {
    couponName: '满49减6元券',
    pictureUrl: '/a.svg',
    discountPrice: '¥6',
    limitationDesc: '满49元可用',
  }
  expect(toReward({ rewardType: 'Coupon', couponPrizeObj }).prize).toEqual(older.prize)
  const draws = [
    toReward({ Type: 'Draw', RewardCode: 'D1', RewardJumpJsonFileLink: 'a.json' }),
    toReward({ rewardType: 'Draw', rewardActivityId: 'D1', rewardJumpJsonFileLink: 'a.json' }),
  ]
  // Neither record names a prize, so both rewards must carry just the kind, the activity and the
  // jump file.
  expect(draws[0]).toEqual(draws[1])
})

test("the prizes are those of the first reward's kind; one without its prize is left out", () => {
  const coupon = (couponName: string) => ({ couponName, pictureUrl: '' })
  // The first reward has no prize yet still fixes the kind to Coupon, which is why the gold is
  // dropped although it has one.
  const rewards = [
    { rewardType: 'Coupon' },
    { rewardType: 'Coupon', couponPrizeObj: coupon('one') },
    { rewardType: 'VGold', vGoldRewardObj: { vGoldName: 'gold', rewardImg: '' } },
    { rewardType: 'Coupon', couponPrizeObj: coupon('two') },
  ]
  expect(prizesOf(rewards.map(toReward)).map(({ name }) => name)).toEqual(['one', 'two'])
  expect(prizesOf([])).toEqual([])
})

/**
 * Range is given apart from distance because the card goes by `isInRange` and does not compare
 * metres itself.
 */
const at = (distance: number, isInRange: boolean): StoreSignIn => ({
  store: { code: 'S', name: '人民广场', distance, isInRange },
  isSignedToday: false,
  rewards: [],
})

const nothingNear: StoreSignIn = { isSignedToday: false, rewards: [] }
const here = { latitude: 31.2, longitude: 121.4 }

test.each([
  ['location off', 'off', nothingNear, '刷新位置|您未开启位置定位服务||【点击开启位置服务】'],
  ['not found yet', 'late', nothingNear, '刷新位置|到店签到即可领取奖励|暂时没有定位到你|【点击重试】'],
  ['no store', here, nothingNear, '刷新位置|到店签到即可领取奖励|距离门店太远|【点击查看地图】'],
  ['a store too far', here, at(860, false), '刷新位置|到店签到即可领取奖励|Torvanel人民广场店|距您860m'],
  ['at the store', here, at(20, true), '到店有礼|您已在Torvanel人民广场店|立即签到|领取奖励'],
] as const)('the store card says what to do: %s', (_case, position, answer, words) => {
  const { btnText, tip1, tip2, tip3 } = storeCardState(position, answer).tips
  // A missing `tip2` joins as an empty string, hence the double bar in the first case.
  expect([btnText, tip1, tip2, tip3].join('|')).toBe(words)
})
