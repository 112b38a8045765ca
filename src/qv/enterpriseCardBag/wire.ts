/** What the company's coupon wallet reads. The backend's routes are typed by the same records. */

/** Which of a coupon's codes are shown: none, its bars beside the amount (1, 2), or a code alone (3). */
export type ShowTemplate = 0 | 1 | 2 | 3

export interface TabItem {
  tabName: string
  /** Names the tab's coupons in the service. */
  tabApiId: number
  /** Where its coupons are used: 1 deliveries, 2 carry-out, 0 elsewhere. */
  useDefault: number
  showTemplate: ShowTemplate
  /** The tab's name in reports. */
  tabTdKey: string
  channelId: string
}

/** The editors' settings, by key. */
export type CmsSetting = Record<string, { tabItem?: TabItem[] } | undefined>

/** The type of a coupon whose code is of no use to anybody. */
export const CODELESS = '12'

export interface EnterpriseCoupon {
  activityId: string
  /** Its name. */
  activity: string
  /** The rules, with line breaks between them. */
  activityDesc?: string
  pictureUrlStr?: string
  /** What it brings. */
  amountText: string
  LimitationDesc: string
  validStartTime: number
  validEndTime: number
  couponCode: string
  extandValue?: { ThirdPartyShowCode?: string }
  couponTags?: string[]
  reuseableCount?: number
  leftCnt?: number
  couponType?: string
  /** In the restaurant it is for orders at a table, and no till takes it. */
  scansTable?: boolean
  /** Had within the last days. */
  isNew?: boolean
  /** Today is one of the days on which it can be used, and now one of the times. */
  inDateRange: boolean
  inTimeRange: boolean
}

export interface CouponsQuery {
  token: string
  tabApiId: number
  channelId: string
}

export interface BannerContent {
  /** One line of text. */
  text: string
  link?: string
}

/** By the platform. */
export interface BannerSetting {
  wx?: BannerContent
  app?: BannerContent
}
