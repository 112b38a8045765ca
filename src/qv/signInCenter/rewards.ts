import type { DrawnPrize } from '@/common/marketing/lottery/wire'
import type { RewardRecord } from './wire'

/** One line of the list of prizes. */
export interface PrizeItem {
  name: string
  kind: string
  /** Of a coupon. */
  activityId?: string
  picture: string
  /** What it is worth, and what it asks for. */
  interestPointOne: string
  interestPointTwo: string
  /** Of a drawn prize: JSON text with the words and the link of its button. */
  prizeButtonJson?: string
}

export interface Reward {
  kind: string
  /** Of a coupon or a draw. */
  activityId: string
  /** Where the file lies that is shown between a draw and its prize. */
  jumpFile?: string
  /** What a coupon or V-gold shows of itself. */
  prize?: PrizeItem
}

/** Both ways of writing a reward become one here, so that no screen knows of them. */
export function toReward(record: RewardRecord): Reward {
  if ('Type' in record) {
    const { Type: kind, RewardCode, RewardJumpJsonFileLink, RewardName, RewardReceiveLink } = record
    const prize = RewardName && {
      name: RewardName,
      kind,
      activityId: RewardCode,
      picture: RewardReceiveLink ?? '',
      interestPointOne: record.InterestPointOne ?? '',
      interestPointTwo: record.InterestPointTwo ?? '',
    }
    return {
      kind,
      activityId: RewardCode ?? '',
      jumpFile: RewardJumpJsonFileLink,
      ...(prize && { prize }),
    }
  }
  const {
    rewardType: kind,
    rewardActivityId,
    rewardJumpJsonFileLink,
    couponPrizeObj,
    vGoldRewardObj,
  } = record
  const line = (name: string, picture: string, discountPrice = '', limitationDesc = ''): PrizeItem => ({
    name,
    kind,
    activityId: rewardActivityId,
    picture,
    interestPointOne: discountPrice,
    interestPointTwo: limitationDesc,
  })
  const reward: Reward = { kind, activityId: rewardActivityId ?? '', jumpFile: rewardJumpJsonFileLink }
  if (kind === 'Coupon' && couponPrizeObj) {
    const { couponName, pictureUrl, discountPrice, limitationDesc } = couponPrizeObj
    reward.prize = line(couponName, pictureUrl, discountPrice, limitationDesc)
  }
  if (kind === 'VGold' && vGoldRewardObj) {
    const { vGoldName, rewardImg, discountPrice, limitationDesc } = vGoldRewardObj
    reward.prize = line(vGoldName, rewardImg, discountPrice, limitationDesc)
  }
  return reward
}

/** The rewards of the first one's kind. */
export const prizesOf = ([first, ...others]: Reward[]): PrizeItem[] =>
  [first, ...others].flatMap((reward) => (reward?.kind === first?.kind && reward?.prize) || [])

export const toPrizeItem = (drawn: DrawnPrize): PrizeItem => ({
  name: drawn.name,
  kind: drawn.typeCode ?? '',
  activityId: drawn.activityId,
  picture: drawn.prizeSmallImage,
  interestPointOne: drawn.couponExtandInfo?.discountPrice ?? '',
  interestPointTwo: drawn.couponExtandInfo?.limitationDesc ?? '',
  prizeButtonJson: drawn.prizeButtonJson,
})

/** What a look at earlier draws is for. */
export interface HistoryContext {
  /** So many prizes are known already; only later ones count. */
  known?: number
}

/** The history has the newest prize first. */
export const mapDrawHistory = (dataList: DrawnPrize[], { known = 0 }: HistoryContext): PrizeItem[] =>
  dataList.slice(0, Math.max(0, dataList.length - known)).map(toPrizeItem)
