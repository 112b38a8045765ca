import type { ActivityInfo } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'

interface QuizAnswer {
  id: string
  name: string
  image: string
}

/** The file of a quiz. Without `communityGuideObj` it is for everybody, with it for the brand's chat group. */
export interface QuizActivity extends ActivityInfo {
  activityDescText?: string
  /** Heads the rules. */
  rulesImage?: string
  unstartImage?: string
  endImage?: string
  ground?: string
  /** The ground's own colour at its lower edge. */
  groundColour?: string
  question?: { name: string; image: string }
  answers?: QuizAnswer[]
  successPopConfig?: {
    successOfferLink?: JumpLink
    successOfferBtn?: string
    successOfferRewardLink?: JumpLink
    /** The popup's ground. */
    successImage?: string
  }
  communityGuideObj?: { backgroundImage?: string; btnImage?: string; jumpLink?: JumpLink }
  inputGround?: string
  inputBgImage?: string
  /** The popup's picture for who has found the lucky number. */
  luckyImage?: string
  shareTitle?: string
  shareDesc?: string
  shareImg?: string
}

/** The second half of the quiz, for who has answered right. */
export interface LuckyNumber {
  /** The number has been published. */
  isOpen: boolean
  /** Milliseconds until it is; the phone's clock may be wrong. */
  opensIn: number
  triesLeft: number
  /** What the number has won, and the activity of that coupon. */
  prize?: string
  prizeActivityId?: string
}

/** Where a customer stands; a guest is at the beginning. */
export interface QuizState {
  isInCommunity?: boolean
  /** The member's one answer. */
  answerId?: string
  rightAnswerId?: string
  /** What the right answer has brought; none when all coupons were gone. */
  coupon?: string
  luckyNumber?: LuckyNumber
}
