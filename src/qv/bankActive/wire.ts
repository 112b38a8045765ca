import type { Link } from '@/platform/host/contract'

/** A promotion that the brand runs with a bank. */
export interface BankActivity {
  activityId: string
  bankName: string
  bankLogo?: string
  title: string
  /** Such as "满100减20". */
  offer?: string
  /** Milliseconds; without one there is no bound on its side. */
  startTime?: number
  endTime?: number
  channel?: string
  payment?: string
  content?: string
  activityPic?: string
  cityName?: string
  activityTime?: string
  activityDetail?: string
  activityDetailPic?: string
}

export interface BankAd {
  adPic?: string
  /** "bank" opens a bank's activity. */
  adType?: string
  activityId?: string
  /** Where it leads in the app, and in the mini-programs of the chat app and of the payment app. */
  appLink?: Link
  wxLink?: Link
  zfbLink?: Link
}

export interface CityBanks {
  bankList?: BankActivity[]
}

/** What the pages show for a city. */
export interface BankContent {
  bankAd: BankAd[]
  bankRec: BankActivity[]
  activityPic: string[]
  activityTitle: string
  cityData: CityBanks
}
