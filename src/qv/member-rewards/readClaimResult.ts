import { oru } from '@/common/base-core/oru'
import type { ClaimReply, RewardOffer } from './wire'

export interface ClaimOutcome {
  status: 1 | 2
  /** Of all coupons that the member has now. */
  offerCodes: string[]
  /** The same with their activities and numbers. */
  offers: RewardOffer[]
}

const CLAIMED = 1
const PARTLY = 2

/**
 * Tells the customer what a claim has brought. False when it has brought nothing; a request that failed has
 * been told already.
 */
export function readClaimResult(
  reply: ClaimReply | null | undefined,
  successText = '领取成功',
): ClaimOutcome | false {
  const result = reply?.data?.claimResult?.[0]
  if (!result || reply?.code) return false
  const { status, statusDesc, awardList = [] } = result
  if (status !== CLAIMED && status !== PARTLY) {
    oru.showToast(statusDesc || '没有领取成功，请稍后再试')
    return false
  }
  oru.showToast(status === CLAIMED ? successText : '部分券领取失败，可点击单张补领')
  const offers = awardList.flatMap(({ offerList = [] }) => offerList)
  return { status, offerCodes: offers.map(({ offerCode }) => offerCode), offers }
}
