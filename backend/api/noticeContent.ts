import type { GroupRule, PositionRule, SiteRecord } from '@/qv/Interconnection/wire'
import type { Chain } from '../model/chain'
import type { Member } from '../model/members'

interface Site extends SiteRecord {
  /** For whom it is; everybody, unless it says so. */
  fits?(chain: Chain, member: Member): boolean
}

/** What the marketing side has put into one part of the app. */
export interface NoticeContent {
  /** Pictures with a link, by the place's code. */
  sites?: Site[]
  /** Reminders to switch the notifications on, by the position's key. */
  reminders?: Record<string, PositionRule>
  /** Allowances that positions share. */
  groups?: Record<string, GroupRule>
}
