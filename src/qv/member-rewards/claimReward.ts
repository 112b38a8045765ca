import { asMember } from '@/common/auth/asMember'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { isLost, sureOf } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'
import { claimedMeanwhile, findAgain } from './lostClaim'
import { type ClaimOutcome, readClaimResult } from './readClaimResult'
import { isBundle } from './rewardCards'
import { VipBenefitApi } from './VipBenefitApi'
import type { ClaimRequest, RewardRecord } from './wire'

interface ClaimOptions {
  /** Which page asks, as "levelPage" or "bigCard". */
  sceneKey: string
  successText?: string
  /** The page's rewards as they are now; nothing when they could not be read. */
  readAnew: () => Promise<RewardRecord[] | undefined>
}

/**
 * Claims a reward, exchanges one for V-gold, or claims all of a bundle, and tells the customer what came of
 * it. False when nothing was given. Without an answer the rewards are read anew; nothing when they do not tell of it
 * either, so that they are read once more before another claim.
 */
export async function claimReward(
  reward: RewardRecord,
  { sceneKey, successText, readAnew }: ClaimOptions,
): Promise<ClaimOutcome | false | undefined> {
  const { campaignRuleCode, displayType, benefitCode, rewardSystem, rewards } = reward
  const claimed = isBundle(reward) && rewards?.length ? rewards : [reward]
  const terms: Omit<ClaimRequest, 'token'> = {
    campaignRuleCode,
    claimMode: 'SPECIFIED',
    displayType,
    benefitCode,
    rewardSystem,
    claimItems: claimed.map((each) => ({ rewardCode: each.rewardCode, gold: each.gold })),
    extParam: { sceneKey },
  }
  async function look() {
    const now = findAgain(reward, (await readAnew()) ?? [])
    return now && claimedMeanwhile(reward, now)
  }
  try {
    const reply = await sureOf(
      () => asMember((token) => VipBenefitApi.getInstance().getReceiveReward({ token, ...terms })),
      look,
    )
    return readClaimResult(reply, successText)
  } catch (error) {
    console.warn('claimReward', error)
    if (error instanceof StoppedByRisk) return false
    const wasLost = isLost(error)
    showErrorMsg(wasLost ? (error as ApiError) : { desc: (error as ApiError).desc })
    return wasLost ? undefined : false
  }
}
