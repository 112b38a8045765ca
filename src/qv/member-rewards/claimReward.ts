import { asMember } from '@/common/auth/asMember'
import { type ClaimOutcome, readClaimResult } from './readClaimResult'
import { isBundle } from './rewardCards'
import { VipBenefitApi } from './VipBenefitApi'
import type { ClaimRequest, RewardRecord } from './wire'

interface ClaimOptions {
  /** Which page asks, as "levelPage" or "bigCard". */
  sceneKey: string
  successText?: string
}

/**
 * Claims a reward, exchanges one for V-gold, or claims all of a bundle, and tells the customer what came of
 * it. False when nothing is known to have been given: what the member has is then read anew before another
 * claim is offered, because the answer may only have been lost.
 */
export async function claimReward(
  reward: RewardRecord,
  { sceneKey, successText }: ClaimOptions,
): Promise<ClaimOutcome | false> {
  const { campaignRuleCode, displayType, benefitCode, rewardSystem, rewardCode, rewards } = reward
  const claimed = isBundle(reward) && rewards?.length ? rewards : [{ rewardCode }]
  const terms: Omit<ClaimRequest, 'token'> = {
    campaignRuleCode,
    claimMode: 'SPECIFIED',
    displayType,
    benefitCode,
    rewardSystem,
    claimItems: claimed.map((each) => ({ rewardCode: each.rewardCode })),
    extParam: { sceneKey },
  }
  try {
    const reply = await asMember((token) => VipBenefitApi.getInstance().getReceiveReward({ token, ...terms }))
    return readClaimResult(reply, successText)
  } catch (error) {
    console.warn('claimReward', error)
    return false
  }
}
