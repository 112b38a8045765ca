/** The sign-in centre's records, as its service sends them. */

interface OlderReward {
  /** "Coupon", "VGold" or "Draw". */
  Type: string
  /** Of a coupon or a draw. */
  RewardCode?: string
  RewardJumpJsonFileLink?: string
  RewardName?: string
  RewardReceiveLink?: string
  InterestPointOne?: string
  InterestPointTwo?: string
}

interface PrizeRecord {
  discountPrice?: string
  limitationDesc?: string
}

interface NewerReward {
  rewardType: string
  rewardActivityId?: string
  rewardJumpJsonFileLink?: string
  couponPrizeObj?: PrizeRecord & { couponName: string; pictureUrl: string }
  vGoldRewardObj?: PrizeRecord & { vGoldName: string; rewardImg: string }
}

/** The campaigns of the days write rewards in the newer way, those of the stores in the older one. */
export type RewardRecord = OlderReward | NewerReward

export interface SignDay {
  /** From 1 to 7. */
  number: number
  isSigned: boolean
  isToday: boolean
  rewards: RewardRecord[]
}

export interface SignCentre {
  /** The seven days that today belongs to. */
  days: SignDay[]
  isSignedToday: boolean
  /** Draws that the member has left, and what they are for. */
  drawsLeft: number
  drawReward: RewardRecord
  /** How many prizes were drawn so far. */
  drawn: number
  isReminded: boolean
}

export interface Signed {
  centre: SignCentre
  /** What this day has brought; nothing when it was signed before. */
  rewards: RewardRecord[]
}

export interface NearStore {
  code: string
  /** As it stands between the brand and "店". */
  name: string
  /** Whole metres. */
  distance: number
  isInRange: boolean
  /** "HH:mm", while it is closed. */
  opensAt?: string
}

export interface StoreSignIn {
  store?: NearStore
  isSignedToday: boolean
  /** What a sign-in at a store brings. */
  rewards: RewardRecord[]
}

export interface SignedAtStore extends StoreSignIn {
  /** What this one has brought; nothing when the member had signed in before. */
  brought: RewardRecord[]
}
