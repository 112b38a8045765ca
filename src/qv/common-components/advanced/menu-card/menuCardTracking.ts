import { env } from '@/common/base-core/env'
import type { ExViewProps } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import type { Card } from './menuCardProps'
import { getArrivalReminderEntryState, isInSearch } from './menuCardState'
import type { MenuProduct } from './menuProduct'

type Tracked = Pick<
  Card,
  | 'item'
  | 'source_page'
  | 'findIndex'
  | 'storeCode'
  | 'currentStore'
  | 'orderId'
  | 'gFilterName'
  | 'trackingBl'
>

export interface TrackingRecord {
  eventId: string
  params: Record<string, unknown>
  options: { id: string; bl?: string }
}

/** Names and ids as the analysts read them. */
export const trackedPath = (...parts: (string | number | undefined)[]) =>
  parts.map((part) => part || 'NULL').join('_')

/** A record as an exposure view takes it. */
export const exposureOf = (record: object) =>
  calculate_base_params({ scene: 'view', original_params: record }) as ExViewProps['expInfo']

/** The product in the events of its picture, its plus and its minus. */
export const cardTrackingParams = (item: MenuProduct) => ({
  product: [item.nameCn, item.linkId].join('_'),
  position: trackedPath(item.className, item.secondClassName, item.classId, item.secondClassId),
  uniqueid: item.uniqueId ?? '',
})

/** The product in the events of a sold-out card. */
const buildMenuTrackingParams = (item: MenuProduct) => ({
  product: [item.nameCn, item.linkId].join('_'),
  position: [item.className, item.secondClassName || 'NULL', item.classId, item.secondClassId || 'NULL'].join(
    '_',
  ),
})

/** Search results send none of these. */
function buildMenuTrackingInfo(eventId: string, card: Tracked): TrackingRecord | undefined {
  if (isInSearch(card)) return undefined
  const options = { bl: env.configs.bl, id: String(card.item.linkId) }
  return { eventId, params: buildMenuTrackingParams(card.item), options }
}

export const getInStockStoreTracking = (card: Tracked) => buildMenuTrackingInfo('menu_instockstore', card)

export function getArrivalReminderExposureTracking(card: Tracked) {
  const entry = getArrivalReminderEntryState(card.item.arrivalReminder)
  if (!entry || (entry.disabled && !entry.pending)) return undefined
  return buildMenuTrackingInfo(entry.subscribed ? 'menu_setupreminders' : 'menu_arrivalnotice', card)
}

export function getArrivalReminderClickTracking(card: Tracked) {
  const entry = getArrivalReminderEntryState(card.item.arrivalReminder)
  if (!entry || entry.disabled || entry.subscribed) return undefined
  return buildMenuTrackingInfo('menu_arrivalnotice', card)
}

const seen = new Set<string>()

export const recordMenuExposure = (identity: string) => void (identity && seen.add(identity))
export const hasMenuExposure = (identity: string) => seen.has(identity)

/** For a part of the card that is seen anew in another store, order or state. */
export function getMenuExposureProps(card: Tracked, record?: TrackingRecord): ExViewProps {
  if (!record) return {}
  const storeCode = card.storeCode ?? card.currentStore?.storeCode
  return {
    expInfo: exposureOf(record),
    repeatableWithInfoChanged: true,
    uniqueId: ['qv-menu-card', storeCode, card.orderId, card.item.linkId, record.eventId].join('|'),
  }
}

/** For the whole card. */
export function getCardExposureProps(card: Tracked): ExViewProps {
  const { item, storeCode, orderId } = card
  if (isInSearch(card)) {
    const positionId = `ordering_find_item_${card.findIndex}`
    return {
      expInfo: exposureOf({ id: item.linkId, positionId, ext: { storeCode, orderId } }),
      threshold: 0.5,
    }
  }
  return {
    expInfo: exposureOf({
      eventId: 'menu_foodpicture',
      params: { ...cardTrackingParams(item), tag: card.gFilterName, storecode: storeCode, orderid: orderId },
      options: { id: item.linkId, bl: card.trackingBl ?? env.configs.bl },
    }),
  }
}
