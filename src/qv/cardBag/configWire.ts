/** The wallet's content files. */

/** A way to use coupons. */
interface UseEntry {
  /** A link, to which the coupon's parameters are added. */
  action: string
  icon?: string
  title?: string
}

export type UseWay = 'delivery' | 'carryout' | 'scanCode'

/** Where coupons of a brand are used. */
export type UseConfig = Partial<Record<UseWay | 'preOrder', UseEntry>>
/** By the kind of use, see `kindOfUse`. */
export type UseConfigs = Record<string, UseConfig | undefined>

export interface BannerConfig {
  img?: string
  banner?: string
  link?: { url: string; body?: Record<string, unknown> }
}

export interface BannerFile {
  couponBanner?: BannerConfig
  primeDayVip?: Record<string, unknown>
}

/** By the tag that coupons name: which mini-program of a brand. */
export type NavJson = Record<string, string | undefined>

export interface SwitchRecord {
  key: string
  value: unknown
}

/** As editors write it: lists whose first entry counts. */
export interface JumpFile {
  data?: Partial<Record<UseWay | `${UseWay}New`, UseEntry[]>>
}
