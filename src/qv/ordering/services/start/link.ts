import { env } from '@/common/base-core/env'
import { trueTime } from '@/common/base-core/utilities/clock'
import { PORTAL_TYPE, PORTAL_TYPE_MAP } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { EntryParams } from '@/qv/ordering/core/flowValues'
import { SALE_MODE, type SaleMode } from '@/qv/ordering/wire/codes'

/** The parameters that a link into the flow may have. */
const names = [
  'label',
  'portalType',
  'portalSource',
  'channelId',
  'sceneType',
  'bucketId',
  'redirectBackUrl',
  'entrance',
  'orderId',
  'addressId',
  'retentionAddressId',
  'addressStoreType',
  'storeCode',
  'includeStypes',
  'lat',
  'lon',
  'time',
  'booking',
  'saleTableId',
  'saleTerminalId',
  'locationId',
  'st',
  'activityId',
  'couponCode',
  'thirdOrderId',
  'linkId',
  'animation_play_state',
  'primeSource',
  'primeStoreCode',
  'sourcetype',
  'naviSource',
  'switchNonMember',
] as const

export type Link = Partial<Record<(typeof names)[number], string>>

declare module '@/qv/ordering/core/flowValues' {
  interface FlowValues {
    /** What the menu was opened with. */
    link: Link
  }
}

/** Careless senders write these for a value that they do not have. */
const blanks = ['', 'undefined', 'null']

const isDegrees = (text: string | undefined, most: number) => Math.abs(Number(text)) <= most

/** Links come from outside: names count in any letter case, and what is no usable text is left out. */
export function readLink(params: EntryParams = {}): Link {
  const link: Link = {}
  const picked = DataControl.getParamsFromInitProps(names, params)
  for (const name of names) {
    const value = picked[name]?.value
    const text = ['string', 'number', 'boolean'].includes(typeof value) ? String(value).trim() : ''
    if (!blanks.includes(text)) link[name] = text
  }
  const { lat, lon, ...rest } = link
  if (rest.portalType && !Object.hasOwn(PORTAL_TYPE_MAP, rest.portalType)) delete rest.portalType
  return isDegrees(lat, 90) && isDegrees(lon, 180) ? { ...rest, lat, lon } : rest
}

/** A time in milliseconds; 0, which is "now", for what is none or has passed. */
export function bookingTimeOf(text?: string): number {
  const time = Math.trunc(Number(text))
  return Number.isSafeInteger(time) && time > trueTime() ? time : 0
}

const placeNames = [
  'storeCode',
  'addressId',
  'retentionAddressId',
  'lat',
  'primeStoreCode',
  'includeStypes',
] as const

/** Nobody has to be told of a place that they have asked for. */
export function namesPlace({ entrance, orderId, ...link }: Link): boolean {
  return placeNames.some((name) => link[name]) || Boolean(orderId && entrance === 'buyAgain')
}

export function saleModeOf(link: Link): SaleMode {
  const { portalType, label, storeCode, addressId, retentionAddressId, entrance, sceneType } = link
  const modeOf = (delivers: boolean) => (delivers ? SALE_MODE.DELIVERY : SALE_MODE.TAKEOUT)
  if (portalType) return modeOf(portalType.startsWith(PORTAL_TYPE.DELIVERY))
  if (label === 'delivery' || label === 'takeout') return modeOf(label === 'delivery')
  // Only to a delivery can more be added.
  if (addressId || retentionAddressId || entrance === 'append') return SALE_MODE.DELIVERY
  return modeOf(!storeCode && sceneType !== 'socalGroup' && env.configs.labelName !== 'takeout')
}
