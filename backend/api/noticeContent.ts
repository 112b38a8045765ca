import type { GroupRule, PositionRule, SiteRecord } from '@/qv/Interconnection/wire'

/** What the marketing side has put into one part of the app. */
export interface NoticeContent {
  /** Pictures with a link, by the place's code. */
  sites?: SiteRecord[]
  /** Reminders to switch the notifications on, by the position's key. */
  reminders?: Record<string, PositionRule>
  /** Allowances that positions share. */
  groups?: Record<string, GroupRule>
}
