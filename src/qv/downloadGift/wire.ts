import type { ActivityInfo } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'

export interface DownloadGiftActivity extends ActivityInfo {
  pageData?: ActivityInfo['pageData'] & {
    title?: string
    picture?: string
    /** Paragraphs. */
    ruleContent?: string[]
    sendButtonImg?: string
    useLink?: JumpLink
  }
}

/** The reply about a gift: what of it the member has. */
export interface GiftState {
  error?: string | number
  body?: { names?: string[] }
}
