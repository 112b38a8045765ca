import type { RewardRecord } from '@/qv/member-rewards/wire'

/** What the services say of claiming, exchanging and growing. The backend's routes are typed by the same records. */

export interface WalletBenefits {
  exposedBenefits?: RewardRecord[]
}

/** The refusal of a code that the member has had its coupon for; the coupon comes along. */
export const alreadyOwn = '640002'

/** What a code has brought. */
export interface ExchangedCoupon {
  couponCode: string
  activityId: string
  activity: string
}

/** What a red packet can become; amounts are fen. */
export interface ExpandStep {
  /** From how much food on it holds. */
  thresholdAmount: number
  deductionAmount?: number
}

export interface ExpandSteps {
  expandConfig?: ExpandStep[]
}

/** What it has become. */
export interface ExpandedCoupon extends Required<ExpandStep> {
  couponCode: string
  activityId: string
  activity: string
  LimitationDesc: string
}
