import { tdTracker } from '@/common/tracking/tdTracker'
import { tracker } from '@/common/tracking/tracker'
import type { GiftKind } from './giftKinds'

export interface GiftVisitor {
  /** Where the host page has shown the gift. */
  occasion?: string
  userCode?: string
  media?: string
}

/** The steps of the popup, and whether the analytics service wants to know the occasion and the member. */
const steps = {
  newcouple_page_load: ['occasion'],
  newcouple_welfare_click: ['occasion', 'userCode'],
  newcouple_getcoupons_click: ['occasion', 'userCode'],
  newcouple_close_click: ['occasion'],
  retentionpopup_page_load: ['userCode'],
  retentionpopup_confirmabandonment_click: ['userCode'],
  retentionpopup_reselect_click: ['userCode'],
} as const satisfies Record<string, (keyof GiftVisitor)[]>

export function trackStep({ tracksSteps }: GiftKind, name: keyof typeof steps, visitor: GiftVisitor) {
  if (!tracksSteps) return
  const known = steps[name].filter((field) => visitor[field])
  tdTracker.onEvent(name, name, Object.fromEntries(known.map((field) => [field, visitor[field]])))
}

/** An element of the popup as the logger knows it. */
export const giftElement = ({ trackingId: id }: GiftKind, element: string, ext: Record<string, unknown>) => ({
  id,
  positionId: `${id}_new_${element}`,
  ext: Object.fromEntries(Object.entries(ext).filter(([, value]) => value !== undefined)),
})

export function trackClick(
  kind: GiftKind,
  element: 'coupon' | 'get' | 'close',
  ext: Record<string, unknown>,
) {
  if (kind.tracksSteps || element === 'get') tracker.adClickedWithObject(giftElement(kind, element, ext))
}
