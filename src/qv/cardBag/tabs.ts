import { colors } from '@/common/base-core/theme'
import { BRAND_ID } from './constants'
import type { TabRecord } from './state'
import type { BrandPair, CouponCount, TabConfigEntry } from './wire'

/** The wallet's tabs as records: which there are, how wide each is and which are in sight. */

const HEADER_WIDTH = 365
/** For what stands at the header's right end. */
const RESERVED = 40
const MOST_SHOWN = 99

const isOwn = ({ brandId }: BrandPair) => brandId === BRAND_ID.QVHS

function widthOf(place: number, title: string, popTag = '', hasBadge = true): number {
  const badge = hasBadge && popTag ? Math.max(22, 6 + 9 * popTag.length) : 22
  return (place === 0 ? 10 : 4) + 15 * title.length + badge
}

const hasCount = ({ edge }: Pick<TabRecord, 'edge'>) => edge === `${MOST_SHOWN}+` || Number(edge) > 0

/** For their places among the tabs. */
const measured = (tabs: TabRecord[]) =>
  tabs.map((tab, place) => ({ ...tab, width: widthOf(place, tab.label, tab.popTag, hasCount(tab)) }))

/** Of the brands that the member can be signed in at, those that are near or asked for. */
export function toTabs(entries: TabConfigEntry[], withOtherBrands: boolean): TabRecord[] {
  const kept = entries.filter(({ brand, couponBrand, couponSubBrand, alwaysShow, hasNearestStore }) => {
    const own = couponBrand === BRAND_ID.QVHS
    const isComplete = brand && couponBrand && couponSubBrand
    return isComplete && (own || (withOtherBrands && (alwaysShow || hasNearestStore)))
  })
  return measured(
    kept.map((entry, place) => ({
      ...entry,
      adId: entry.id,
      label: entry.title,
      backgroundColor: entry.brandColor || colors.kitRed,
      id: place + 1,
      edge: 0,
      width: 0,
      brandId: entry.couponBrand,
      subBrandId: entry.couponSubBrand,
    })),
  )
}

/**
 * Puts the counts onto the tabs. A line of the own brand without coupons has no tab, but for the first, where
 * a guest signs in, and the selected one. As long as the counts are not known, all stay; when they are whole, a line
 * of the own brand that they do not name has none.
 */
export function applyTabCounts(
  tabs: TabRecord[],
  counts: CouponCount[],
  selected?: string,
  isWhole = false,
): TabRecord[] {
  const withCounts = tabs.flatMap((tab, place) => {
    const named = counts.find(({ subBrandId }) => subBrandId === tab.subBrandId)?.couponCount
    const count = named ?? (isWhole && isOwn(tab) ? 0 : undefined)
    if (count === undefined) return tab
    const mayGo = isOwn(tab) && !tab.alwaysShow && !tab.hasNearestStore
    if (mayGo && count === 0 && place > 0 && tab.subBrandId !== selected) return []
    return { ...tab, edge: count > MOST_SHOWN ? `${MOST_SHOWN}+` : count }
  })
  return measured(withCounts)
}

export function uniqueBrands<Pair extends BrandPair>(pairs: Pair[]): Pair[] {
  const known = new Set<string>()
  return pairs.filter(({ brandId, subBrandId }) => {
    const key = `${brandId}-${subBrandId}`
    return !known.has(key) && known.add(key)
  })
}

interface VisibleTabs<Tab> {
  visibleTab: Tab[]
  index: number
  subBrandId: string
}

/** Which tabs can be seen when the header has scrolled to the selected one. The first always stays in sight. */
export function calculateVisibleTabs<Tab extends Pick<TabRecord, 'width' | 'subBrandId'>>(
  tabs: Tab[],
  subBrandId?: string,
): VisibleTabs<Tab> {
  if (tabs.length === 0) return { visibleTab: [], index: 0, subBrandId: '' }
  const index = Math.max(
    0,
    tabs.findIndex((tab) => tab.subBrandId === subBrandId),
  )
  const answer = (visibleTab: Tab[]) => ({ visibleTab, index, subBrandId: tabs[index].subBrandId })

  let end = 0
  const edges = tabs.map(({ width }) => (end += width))
  const overflow = end + RESERVED - HEADER_WIDTH
  if (overflow <= 0) return answer(tabs)

  const half = HEADER_WIDTH / 2
  const offset = edges[index] - tabs[index].width / 2 < half ? 0 : edges[index] - half
  const window = HEADER_WIDTH - RESERVED
  const first = tabs[0].width
  if (offset === 0) return answer(tabs.filter((_, place) => place === 0 || edges[place - 1] < window))
  if (offset < overflow) {
    const [from, to] = [offset + first, offset + window]
    return answer(
      tabs.filter((_, place) => {
        const [left, right] = [edges[place - 1] ?? 0, edges[place]]
        if (place === 0) return true
        const holdsStart = left <= from && right >= from
        return place < tabs.length - 1 && (holdsStart || (left > from && right < to))
      }),
    )
  }
  const count = edges.filter((edge) => edge > overflow + first).length
  return answer([tabs[0], ...tabs.slice(1).slice(-count)])
}
