import { showArrival } from '@/qv/cardBag/walletService'
import { claimReward } from '@/qv/member-rewards/claimReward'
import type { ClaimOutcome } from '@/qv/member-rewards/readClaimResult'
import { isBundle } from '@/qv/member-rewards/rewardCards'
import type { RewardRecord } from '@/qv/member-rewards/wire'

/** Claims a benefit, or exchanges it for V-gold; the new coupon then slides in above the others of its brand. */
export async function claimMemberBenefit(
  benefit: RewardRecord,
  kind: 'vgold' | 'claim',
  readAnew: () => Promise<RewardRecord[] | undefined>,
): Promise<ClaimOutcome | false | undefined> {
  const claimed = isBundle(benefit) ? '全部领取成功' : '领取成功'
  const successText = kind === 'vgold' ? '恭喜您兑换成功！' : claimed
  const outcome = await claimReward(benefit, { sceneKey: 'bigCard', successText, readAnew })
  if (outcome && !isBundle(benefit)) {
    const [{ activityId = '', couponCode = '' } = {}] = outcome.offers
    void showArrival({ activityId, couponCode })
  }
  return outcome
}
