import type { RewardOffer, RewardRecord } from './wire'

/** Why nothing can be done with a card: the stamp on it, and what a press on it tells. */
export const STAMP = { GONE: 1, GONE_TODAY: 2, EXPIRED: 3, USED: 4, NOT_YET: 5 } as const

export type Stamp = (typeof STAMP)[keyof typeof STAMP]

export const stampToasts: Record<Stamp, string> = {
  1: '优惠券已抢完',
  2: '优惠券今日已抢完',
  3: '优惠券已过期',
  4: '优惠券已使用',
  5: '还没到领取时间',
}

export const CLAIMABLE = 1
export const RECEIVED = 2
// Of a single reward.
const EXPIRED = 4
const USED = 5
export const TOO_EARLY = 6
export const EXCHANGE = 'CLAIM_VIP_GOLD'

export interface RewardCard extends RewardRecord, Partial<RewardOffer> {
  rewardTitle: string
  rewardTag: string
  btnText?: string
  tipicon?: Stamp
  /** The card is dimmed. */
  isOpacity?: boolean
}

export const isBundle = ({ itemType }: RewardRecord) => itemType === 'BUNDLE'

/** A bundle as one card: with the name, the tag and the picture of the bundle, and the terms of its first reward. */
export function flattenBundleReward(bundle: RewardRecord = {}): RewardRecord & Partial<RewardOffer> {
  const { rewardCode, displayType, startTime, offerList } = bundle.rewards?.[0] ?? {}
  return {
    ...bundle,
    ...offerList?.[0],
    rewardCode,
    displayType,
    startTime,
    rewardTitle: bundle.bundleName,
    rewardTag: bundle.bundleTag,
    rewardIcon: bundle.bundleIcon,
  }
}

const bundleTexts: Record<number, string | undefined> = {
  1: '立即领取',
  2: '去查看',
  3: '已使用',
  4: '已过期',
  5: '去查看',
  6: '已抢完',
}

const bundleStamps: Record<number, Stamp | undefined> = { 3: STAMP.USED, 4: STAMP.EXPIRED, 6: STAMP.GONE }

/** The stamp on the card of a whole bundle, where one is drawn. */
export const bundleStamp = ({ status = CLAIMABLE }: RewardRecord) => bundleStamps[status]

type Look = Pick<RewardCard, 'btnText' | 'tipicon' | 'isOpacity'>

function goneStamp({ totalInventory = 0, dailyInventory }: RewardRecord): Stamp | undefined {
  if (!(totalInventory > 0)) return STAMP.GONE
  if (dailyInventory !== undefined && Number(dailyInventory) <= 0) return STAMP.GONE_TODAY
}

function lookOf(card: RewardRecord): Look {
  switch (card.status ?? CLAIMABLE) {
    case 1:
      return { btnText: card.displayType === EXCHANGE ? '立即兑换' : '立即领取' }
    case 2:
      return { btnText: '去查看' }
    case 3:
      return { btnText: '已抢完', tipicon: goneStamp(card) }
    case EXPIRED:
      return { btnText: '已过期', tipicon: STAMP.EXPIRED, isOpacity: true }
    case USED:
      return { btnText: '已使用', tipicon: STAMP.USED, isOpacity: true }
    case TOO_EARLY:
      return { btnText: `每日${card.startTime ?? ''}开抢`, tipicon: STAMP.NOT_YET }
  }
  return {}
}

const firstLetters = (text: string | undefined, count: number) => [...(text ?? '')].slice(0, count).join('')

/** What each reward looks like to this member; `received` holds the codes of what was claimed since the list came. */
export function toRewardCards(rewards: RewardRecord[] = [], received: string[] = []): RewardCard[] {
  return rewards.map((reward) => {
    const card: RewardCard = {
      ...reward,
      ...reward.offerList?.[0],
      rewardTitle: firstLetters(reward.rewardTitle, 7),
      rewardTag: firstLetters(reward.rewardTag, 5),
    }
    const codes = [card.offerCode, card.rewardCode, card.campaignRuleCode]
    // What was used since, or has run out, is no longer there to be looked at.
    const isPast = !isBundle(card) && [EXPIRED, USED].includes(card.status ?? CLAIMABLE)
    if (!isPast && codes.some((code) => code && received.includes(code))) card.status = RECEIVED
    if (isBundle(card)) return { ...card, btnText: bundleTexts[card.status ?? CLAIMABLE] }
    return { ...card, ...lookOf(card) }
  })
}
