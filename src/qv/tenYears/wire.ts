import type { HostUser } from '@/platform/host/contract'

/** What the report reads of the signed-in user. */
export type ReportUser = HostUser & { nickname?: string; photo?: string }

export interface NameAndImg {
  nickName?: string
  headImg?: string
}

/** A member's ten years, as the service tells them. The backend's routes are typed by the same records. */
export interface MpsData {
  /** Orders in all; without any there is nothing to tell but the greeting. */
  totalTc?: number
  totalSales?: number
  topCity?: string
  /** Ranks are shares of members that this one surpasses, from 0 to 1. */
  topCityRank?: number
  topStoreName?: string
  topStoreTc?: number
  topStoreRank?: number
  topStoreType?: string
  cityCount?: number
  /** As "上海-12". */
  top3CityVisitStore?: string[]
  topYear?: number
  topYearTc?: number
  topYearRank?: number
  /** As "中秋节-2-2023". */
  festivalTc?: string[]
  festivalTotalTc?: number
  weekdayTc?: number
  /** Purchases of co-branded products. */
  ipActivityCount?: number
  couponUsedTc?: number
  couponUsedCity?: string
  couponUsedCityRank?: number
  r12mTopCategory?: string
  /** Percent. */
  r12mTopCategoryTcRate?: number
  topSku?: string
  topSkuTc?: number
  /** Pictures of the products ordered most, from the first. */
  topSkuImages?: string[]
  /** As "Lunch". */
  topDaypart?: string
  /** As "QVDI". */
  topChannel?: string
  firstOrderStoreName?: string
  firstOrderStoreType?: string
  /** YYYY-MM-DD: the first order with the paid card. */
  primeFirstOrderTime?: string
  /** Yuan. */
  primeTotalDiscountAmount?: number
}

type Artwork = Partial<Record<string, string>>

/** The pictures of the report, as addresses. */
export interface TenYearsConfig {
  /** The coupon that the report hands out. */
  activityId?: string
  /** Frames around the member's picture, by level. */
  avatar?: Artwork
  pic1?: { bg?: string; btn?: string }
  pic2?: { normalBg?: string; otherBg?: string; btn?: string }
  pic3?: { bg?: string; btn?: string }
  pic4?: { bg?: string; btn?: string }
  pic5?: { bg?: string; btn?: string }
  pic6?: { bg?: string; btn?: string }
  /** By achievement: "bg2" and "btn2", or "bg3_1" and "bg3_2" for a high and a low rank. */
  pic7?: Artwork
  pic8?: Artwork
}

export interface CouponCheck {
  body?: { received?: boolean }
}

export interface CouponSending {
  errorCode?: string | number
  body?: unknown
}
