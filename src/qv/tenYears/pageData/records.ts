/*
 * Describes the finished records that the page processors return and the page components read. A
 * record already holds its texts and picture addresses, so a component needs no raw figures.
 */
import type { AchievementContent } from './achievementContent'
import type { AchievementType } from './achievementType'
import type { HighlightLine, StoryLine } from './highlight'

interface FourLines {
  line1: StoryLine
  line2: StoryLine
  line3: StoryLine
  line4: StoryLine
}

/**
 * The page is visible for whoever has a record, hence the literal true. A member without orders
 * has null in rightBottom and false in showOrderStats; the two go together.
 */
export interface SecondPage {
  ui: { visible: true; backgroundImage: string; upArrowIcon: string; showOrderStats: boolean }
  companionDays: number
  registrationDate: string
  levelName: string
  content: { leftTop: FourLines; rightBottom: FourLines | null }
  member: { isNormalMember: boolean; level: number; levelName: string; orderCount: number }
}

/** The store, the preferences and the paid card: each tells what is known of it, line by line. */
export interface StoryPage {
  ui: { visible: boolean; backgroundImage: string; upArrowIcon: string }
  lines: StoryLine[]
}

/**
 * Without a claimed coupon, coupon and content are null and the picture texts are empty, while the
 * record itself still exists.
 */
export interface SixthPage {
  ui: { visible: boolean; backgroundImage: string; buttonImage: string }
  coupon: { claimed: true } | null
  content: { couponTitle: HighlightLine; couponDesc: string } | null
  status: { claimed: boolean; shouldShow: boolean }
  raw: { claimed: boolean }
}

export interface SeventhPage {
  type: AchievementType
  ui: { visible: boolean; backgroundImage: string; buttonImage: string; pointIcon: string }
  content: AchievementContent
  /** The member's own dish, for the poster. */
  dishImage?: string
}

/**
 * A null record means that there is nothing to draw, so a component must check for it before it
 * reads ui or content.
 */
export interface PageRecords {
  page2: SecondPage | null
  page3: StoryPage | null
  page4: StoryPage | null
  page5: StoryPage | null
  page6: SixthPage | null
  page7: SeventhPage | null
}

/**
 * Derived from the records, so a page added above becomes a valid key by itself.
 */
export type PageKey = keyof PageRecords
