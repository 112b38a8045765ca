import type { RewardRecord } from '@/qv/member-rewards/wire'

/** What the member service answers. The backend's routes are typed by the same records. */

/** One of the four levels and what it takes to reach it. */
export interface LevelStep {
  /** From 1 to 4. */
  level: number
  name: string
  /** The score from which a member has it. */
  score: number
}

/** Where a member stands. Times are milliseconds; a score is one point for each yuan spent on food. */
export interface LevelRecord {
  userLevel: number
  /** The level before the last change; the same when there was none. */
  lastLevel: number
  levelEffectTime: number
  levelExpireTime: number
  levelList: LevelStep[]
  /** The period in which the score is gathered. */
  score: { startTime: number; endTime: number }
  holdScore: number
  /** What it takes to keep the level beyond its time. */
  retentionScore: number
}

/** One entry of what the member has gathered; all of them add up to `holdScore`. */
export interface AccumulationRecord {
  id: string
  name: string
  /** As "2024-03-05 10:00:00". */
  time?: string
  score: number
}

export interface AccumulationPage {
  list?: AccumulationRecord[]
  total: number
}

export interface MemberProfile {
  nickName: string
  /** An address on the resource host or of a picture that the member chose. */
  headImg: string
  /** 0 not told, 1 male, 2 female. */
  gender: 0 | 1 | 2
  /** As "2001-02-28"; empty when not told. It cannot be changed once it is told. */
  birthday: string
}

/** Something that a level brings beside coupons. */
export interface Benefit {
  /** Missing for a group of benefits. */
  benefitCode?: string
  benefitGroupCode?: string
  name: string
  /** The same in a few words, under the name. */
  hint: string
  icon: string
  /** The terms, one a line. */
  rules?: string
  /** The lowest level that has it. */
  fromLevel: number
  /** What the level that is looked at has to claim for it. */
  rewards?: RewardRecord[]
}

/** What one level has, as its page lists it. */
export interface LevelBenefits {
  level: number
  benefits: Benefit[]
  /** Bundles of coupons. */
  exposedBenefits: RewardRecord[]
  /** Coupons to claim. */
  benefitList: RewardRecord[]
  /** Coupons to exchange V-gold for. */
  otherBenefitList: RewardRecord[]
  /** For holders of the paid membership card. */
  primeBenefitList: RewardRecord[]
}

/** The member's own level in short, for the member home. */
export type HomeBenefits = Pick<LevelBenefits, 'level' | 'benefits' | 'exposedBenefits'>

/** The paid membership card. */
export interface PrimeInfo {
  isPrime?: boolean
  /** When the card runs out, in milliseconds. */
  endTime?: number
}

export interface Link {
  url: string
  body?: Record<string, unknown>
}

/** What the popup of a changed level says. */
interface LevelChangeContent {
  title?: string
  text?: string
  btnText?: string
}

/** The looks and words of one level. */
export interface LevelContent {
  /** The level's name as a picture. */
  labelPic?: string
  headerPic?: string
  mineHeaderPic?: string
  customerService?: { icon?: string; appLink?: Link; wxLink?: Link; zfbLink?: Link }
  description?: string
  upgrade?: LevelChangeContent
  demoteContent?: LevelChangeContent
}

/** One function of the member home. */
export interface GridItem {
  title: string
  pic: string
  link?: Link
  /** JSON text; the `type` "coupon" or "prime" marks the entry of the wallet or of the membership card. */
  extraValue?: string
}

/** A picture of a feed's block, with where it leads. */
export interface FeedEntry {
  title?: string
  pic: string
  /** A vector animation that plays in the picture's place. */
  mediaPath?: string
  link?: Link
  /** Lies over the picture's corner. */
  tag?: string
  /** Fen. */
  price?: number
}

/** One block of content on the member pages. */
export interface FeedItem {
  id: string
  componentType: string
  title?: string
  subtitle?: string
  /** The end of a sale. */
  endTimeToMarket?: number
  list?: FeedEntry[]
}

/** The member pages' content for a city: an entry for each level by its number, and what all levels share. */
export interface VipConfig {
  [level: number]: LevelContent | undefined
  /** What the levels take, for guests. */
  levelList?: LevelStep[]
  gridVip?: GridItem[] | null
  feeds?: FeedItem[]
  levelFeeds?: FeedItem[]
  /** The row of banners that closes the level page. */
  levelBanners?: FeedEntry[]
  /** How levels work, one rule a line. */
  levelRules?: string
  vCostOfferPop?: VCostOfferPop
}

/** What the popup of an exchange for V-gold shows. */
interface VCostOfferPop {
  popPic?: string
  vCost?: number
  id?: string
}

/** "vipConfig.json": the customer service for each level. */
export type ServiceConfig = Record<string, { action?: Link | string } | undefined>

/** "cmsSetting_VipGoldConfig.json": how the accumulation is explained. */
export interface VgoldConfig {
  title?: string
  content?: string
}
