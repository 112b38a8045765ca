import { decoded } from '@/common/base-core/utilities/decoded'
import { couponQuery } from '@/common/marketing/jumpLinks'
import type { PageParams } from '@/qv/cardBag/state'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'

/** The values that a link carries, as they are read at its end. */
export type Query = Record<string, string>

/** The ways to order by their numbers in links. */
export const CHANNEL_INDEX = { PreOrder: 0, Delivery: 1, CarryOut: 2 } as const
export type ChannelIndex = (typeof CHANNEL_INDEX)[keyof typeof CHANNEL_INDEX]

const menuTargets = ['MenuTargetTA', 'MenuTargetDE', 'MenuTargetCA'] as const

/** The value is all that stands behind the first "=". */
function pairsOf(text: string): [key: string, value: string][] {
  return text
    .split('&')
    .filter(Boolean)
    .map((pair) => {
      const end = pair.indexOf('=')
      return end < 0 ? [pair, ''] : [pair.slice(0, end), pair.slice(end + 1)]
    })
}

/** What tells the page at the end of a link which coupon to use. */
export function buildUseQuery(
  { couponCode, activityId, extandValue }: Pick<WalletCoupon, 'couponCode' | 'activityId' | 'extandValue'>,
  channel: ChannelIndex | undefined,
  { c }: PageParams,
): Query {
  const target = channel === undefined ? undefined : extandValue[menuTargets[channel]]
  const added = pairsOf(target ?? '').flatMap(([key, value]) => (key ? [[decoded(key), decoded(value)]] : []))
  return {
    ...couponQuery({ couponCode, activityId }),
    ...(c && String(c) !== '0' && { c: String(c) }),
    ...Object.fromEntries(added),
  }
}

/** The address with these values in its query. What else it has there stays as it is written. */
export function mergeUrlQuery(address: string, values: Query): string {
  const start = address.indexOf('?')
  const base = start < 0 ? address : address.slice(0, start)
  const old = (start < 0 ? '' : address.slice(start + 1)).split('&').filter(Boolean)
  const kept = old.filter((pair) => !Object.hasOwn(values, decoded(pair.split('=')[0])))
  const added = Object.entries(values).map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`,
  )
  const query = [...kept, ...added].join('&')
  return query ? `${base}?${query}` : base
}
