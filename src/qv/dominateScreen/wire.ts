import type { ActivityInfo } from '@/common/marketing/activity'

export interface Blessing {
  id: string
  text: string
  picture?: string
}

export interface RecipientTitle {
  nickName: string
}

export interface DominateScreenActivity extends ActivityInfo {
  pageData?: ActivityInfo['pageData'] & {
    pageTitle?: string
    bgColor?: string
    bgImg?: string
    /** "1": the rules lie behind a link, "2": they are the text itself. */
    ruleType?: string
    ruleContent?: string
    /** What others can be called. */
    nickNameInfo?: RecipientTitle[]
    greetingGroup?: Blessing[]
    /** The poster's ground. */
    poster?: string
  }
}

export interface RemainingReply {
  body?: { remainCount?: number }
}

export interface Takeover {
  cid: string
  storeCode: string
  nickName: string
  blessId: string
  lat: number
  lng: number
  /** Of the greeting: it is shown once, however often it is sent. */
  requestId: string
}

export interface TakeoverReply {
  body?: { screenId?: string; remainCount?: number }
}
