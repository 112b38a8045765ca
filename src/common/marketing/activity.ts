import { trueTime } from '@/common/base-core/utilities/clock'
import type { JumpLink } from './jumpLinks'

/** One of a campaign's ways to word what is shared. */
interface ShareWords {
  shareTitle?: string
  shareDescription?: string
  shareImage?: string
  shareImageIcon?: string
}

/** A campaign's own share configuration, as its page and its header read it. */
export interface NewShareObj {
  shareEnable?: boolean
  appShareEnable?: boolean
  /** "0" shares a mini-program's card. */
  shareType?: string | number
  miniParamConfig?: ShareWords
  appShareConfig?: ShareWords
}

/** What every campaign's file has; each campaign's own type adds to it. */
export interface ActivityInfo {
  baseData?: {
    /** Milliseconds; without one there is no bound on its side. */
    startTime?: number
    endTime?: number
  }
  pageData?: {
    shareObj?: { shareTitle?: string; shareDesc?: string; shareImg?: string }
    newShareObj?: NewShareObj
  }
}

/** What stands in the place of a campaign that has not begun, or is over. */
export interface BeginEndConfig {
  notStartBg?: string
  endBg?: string
  endJumpConfig?: { linkConfig?: JumpLink; btnText?: string }
}

export type ActivityStatus = 'notBegin' | 'activity' | 'end'

/** Both bounds belong to the campaign. */
export function checkCampaignTime({ baseData = {} }: ActivityInfo, now = trueTime()): ActivityStatus {
  const { startTime, endTime } = baseData ?? {}
  if (startTime && now < startTime) return 'notBegin'
  return endTime && now > endTime ? 'end' : 'activity'
}
