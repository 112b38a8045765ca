/** An ad as the content service gives it. */
export interface AdRecord {
  id?: string
  positionId?: string
  /** The group in which the phone remembers it, unless `storageKey` names another. */
  positionType?: string
  storageKey?: string
  abVersion?: string
  /** Which box draws it. */
  componentType?: string
  /** The address of its picture. */
  path?: string
  /** A link of the app, a web address in `h5`, or one of the page's functions by its name. */
  action?: { url?: string; body?: { h5?: string; function?: string; params?: unknown } }
  /** For the reports: by which experiment it was chosen. */
  expInfo?: Record<string, unknown>
  bucket_id?: string
  unique_id?: string
  status?: string | number

  /** In milliseconds; they count only together. */
  startTime?: number | string
  endTime?: number | string
  needLogin?: boolean
  /** No other rule counts. */
  allTimesPop?: boolean
  /** "true" for at most `popTimes` showings within `period` days. */
  periodPop?: boolean | string
  period?: number | string
  popTimes?: number | string
  /** "EachWeek", "EachDay", or once for good. */
  rate?: string
  /** The day of the weekly rate, from 0 for Monday, and the hours of a day, in milliseconds from 08:00. */
  rateTime?: { weekDay?: number | null; startTime?: number; endTime?: number } | null

  /** The coupon activity that it belongs to. */
  couponNo?: string
  campaignCode?: string

  /** Coupons that a tap gives to members of the sibling brand. */
  activityIds?: unknown
  businessLine?: string
}

/** What the page on which an ad shows offers it, by name. */
export type AdFunctions = Record<string, ((params: unknown) => unknown) | undefined>

/** Whoever the ads of one place in the app are for, and where. */
export interface AdPlace {
  /** The place's name: it has files and a memory of its own. */
  channel: string
  /** A national city code when `isNewCity`, else an id of the old kind. */
  cityId?: string | number | null
  isNewCity?: boolean
  storeCode?: string
}
