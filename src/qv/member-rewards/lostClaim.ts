import { isBundle, RECEIVED } from './rewardCards'
import type { ClaimReply, RewardOffer, RewardRecord } from './wire'

/** The same reward in a list that was read later; a bundle's rewards are listed with it. */
export function findAgain(reward: RewardRecord, rewards: RewardRecord[]): RewardRecord | undefined {
  if (isBundle(reward))
    return rewards.find((each) => isBundle(each) && each.campaignRuleCode === reward.campaignRuleCode)
  return rewards
    .flatMap((each) => (isBundle(each) ? (each.rewards ?? []) : [each]))
    .find((each) => each.rewardCode === reward.rewardCode)
}

const partsOf = (reward: RewardRecord) => (isBundle(reward) ? (reward.rewards ?? []) : [reward])
const heldOf = (reward: RewardRecord) => partsOf(reward).filter(({ status }) => status === RECEIVED)
const isWhole = (offer: Partial<RewardOffer>): offer is RewardOffer => Boolean(offer.offerCode)

/** What a claim without an answer has brought, as its reply would have told; nothing when it has brought nothing. */
export function claimedMeanwhile(before: RewardRecord, now: RewardRecord): ClaimReply | undefined {
  const held = heldOf(now)
  if (held.length <= heldOf(before).length) return
  const offerList = held.flatMap((each) => each.offerList ?? []).filter(isWhole)
  return {
    data: {
      claimResult: [{ status: held.length === partsOf(now).length ? 1 : 2, awardList: [{ offerList }] }],
    },
  }
}
