import { getLinkTitle } from '@/common/base-core/deepLink'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { urlHelper } from '@/common/base-core/utilities/urlHelper'
import type { Link } from '@/platform/host/contract'

/** The target that a campaign's file names. The app follows `appJumpPath`; the others are for other platforms. */
export interface JumpLink {
  /** A link of the app, or a web address. */
  appJumpPath?: string
  wxPath?: string
  wxAppId?: string
  zfbPath?: string
  zfbAppId?: string
  h5JumpPath?: string
  extLinkObj?: unknown
}

type Values = Record<string, string | number | null | undefined>

const hasValue = (value: unknown) => value !== undefined && value !== null && value !== ''

/** Puts values into a link's query, in place of those that have the same names there. They arrive as they are given. */
export function withQuery(link: string, values: Values): string {
  const [, address, queryText = '', anchor] = /^([^?#]*)(?:\?([^#]*))?(.*)$/s.exec(link)!
  const kept = queryText.split('&').filter((pair) => pair && !Object.hasOwn(values, pair.split('=')[0]))
  const added = Object.entries(values)
    .filter(([, value]) => hasValue(value))
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  const query = [...kept, ...added].join('&')
  return `${address}${query && `?${query}`}${anchor}`
}

/** Fills each "{name}" that the record has; a value of none leaves nothing in its place. */
export const replaceParams = (path: string, values: Values) =>
  Object.entries(values).reduce(
    (text, [key, value]) => text.replaceAll(`{${key}}`, () => encodeURIComponent(String(value || ''))),
    path,
  )

/** Where the link leads in the app; the empty text when it leads nowhere. */
export const getPlatformUrl = (link?: JumpLink | null): string => link?.appJumpPath || ''

/** Those of the keys that have a value in the link's query. */
export function getMatchedParams(link: JumpLink | null | undefined, keys: string[]): Record<string, string> {
  const { params } = urlHelper.parse(getPlatformUrl(link))
  return Object.fromEntries(keys.filter((key) => params[key]).map((key) => [key, params[key]]))
}

/** Follows a link of the app, and tells the customer when it leads nowhere. */
export async function openAction(action: Link): Promise<void> {
  try {
    await nav.navigateWithAction(action)
  } catch (error) {
    console.warn('This link could not be followed.', action, error)
    oru.showToast('页面暂时打不开，请稍后再试')
  }
}

/** Follows a web address or a link of the app; an empty path leads nowhere. */
export async function openPath(path: string): Promise<void> {
  if (!path) return
  const isWeb = path.startsWith('http')
  await openAction(isWeb ? { url: `${getLinkTitle()}://t2/`, body: { h5: path } } : { url: path })
}

/**
 * Follows the link of a campaign's file and answers with the path that it led to. `query` is added to the path,
 * and `placeholders` fill what stands in braces there. Both take plain values, which may come from a scanned code.
 */
export async function openJumpLink(
  link?: JumpLink | null,
  query?: Values,
  placeholders?: Values,
): Promise<string> {
  const target = replaceParams(getPlatformUrl(link), placeholders ?? {})
  const path = target && query ? withQuery(target, query) : target
  await openPath(path)
  return path
}

interface HeldCoupon {
  couponCode: string
  activityId: string
}

/**
 * What tells the page at a link's end which coupon to use: every menu puts it on the order, and the wallet asks how to
 * order.
 */
export const couponQuery = ({ couponCode, activityId }: HeldCoupon) => ({
  couponcode: couponCode,
  couponCode,
  ActivityID: activityId,
})

const wallet: JumpLink = { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home' }

/** "去使用": follows the campaign's link to where its coupons are used, or else that to the wallet, with this one. */
export const openToUse = (
  link?: JumpLink | null,
  { couponCode = '', activityId }: Partial<HeldCoupon> = {},
  query?: Values,
  placeholders?: Values,
) =>
  openJumpLink(
    link ?? wallet,
    { ...query, ...(activityId && couponQuery({ couponCode, activityId })) },
    placeholders,
  )
