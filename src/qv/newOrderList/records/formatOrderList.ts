import { trueTime } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import {
  APPENDED,
  activeStatu,
  appendStatu,
  bookingStatu,
  endStatu,
  PROMISE,
  TAB,
} from '@/qv/newOrderList/constants'
import { cutString } from '@/qv/newOrderList/texts'
import { toMilliseconds } from '@/qv/newOrderList/times'
import { orderListTraits } from '@/qv/newOrderList/traits'
import type { OrderEntry } from '@/qv/newOrderList/wire'
import { type OrderListItem, ordersIn } from './items'

export interface AppendRule {
  appendStoreCodes: string[]
  /** "0" every store, "1" those listed, anything else none. */
  appendStoreSwitch: string
  /** Minutes after ordering. */
  appendTimeLimit: number
}

export interface PageContext extends AppendRule {
  tabType: number
  startIndex: number
  /** The mark of each store type. */
  zapStypeConfig: Record<string, string> | undefined
  phone: string
  systemNumberStypes: string[]
}

const statusesWithNumber = [90, 91, 92, 102, 212, 214]

export const isAmong = (
  statuses: typeof appendStatu,
  { orderType = 0, status }: Partial<OrderEntry>,
): boolean => statuses[orderType]?.includes(Number(status)) ?? false

/** Until when more can be ordered with it; NaN when that cannot be told. */
export function appendDeadline({ bookingDate, promiseTime, orderDate }: OrderEntry, minutes: number): number {
  return bookingDate
    ? toMilliseconds(promiseTime) - 30 * minute
    : toMilliseconds(orderDate) + minutes * minute
}

function canAppend(entry: OrderEntry, { appendStoreCodes, appendStoreSwitch, appendTimeLimit }: AppendRule) {
  if (entry.relationType === APPENDED || entry.relationOrderId) return false
  if (Number(entry.promiseType) === PROMISE.REDELIVERY && !orderListTraits.appendsToRedelivery) return false
  const atThisStore =
    appendStoreSwitch === '0' ||
    (appendStoreSwitch === '1' && appendStoreCodes.includes(entry.storeCode ?? ''))
  return atThisStore && isAmong(appendStatu, entry) && trueTime() < appendDeadline(entry, appendTimeLimit)
}

function pickUpNumber(entry: OrderEntry, { phone, systemNumberStypes }: PageContext): string {
  const { orderType, status, stype, posOrderNumber = '', phoneEnd = phone.slice(-4) } = entry
  if (orderType !== TAB.TAKEOUT) return ''
  const byPhone = phoneEnd || posOrderNumber
  if (!orderListTraits.systemNumbers) return isAmong(activeStatu, entry) && posOrderNumber ? byPhone : ''
  if (!statusesWithNumber.includes(Number(status))) return ''
  return systemNumberStypes.includes(String(stype)) ? posOrderNumber : byPhone
}

function formatOrder(entry: OrderEntry, position: number, context: PageContext): OrderListItem {
  const { deliveryAddress, storeName, orderPromiseTime, estimatedPickupTime, ...kept } = entry
  const { tabType, startIndex, zapStypeConfig } = context
  const address = (entry.orderType === TAB.DELIVERY ? deliveryAddress : storeName) ?? ''
  const addressWidth = entry.relationType === APPENDED ? 14 : 18
  return {
    ...kept,
    ...(orderListTraits.estimatedTimes
      ? { promiseTime: orderPromiseTime || estimatedPickupTime || entry.promiseTime }
      : { promiseTimeFrom: undefined, promiseTimeTo: undefined }),
    renderType: tabType === TAB.OTHER ? 'newRetail' : 'order',
    renderItemIndex: startIndex + position,
    tabType,
    orderType: entry.orderType ?? 0,
    status: Number(entry.status),
    promiseType: Number(entry.promiseType) || undefined,
    items: Array.isArray(entry.items) ? entry.items.filter(Boolean) : [],
    orderAddress: orderListTraits.shortAddresses ? cutString(address, addressWidth) : address,
    stypeMap: zapStypeConfig?.[entry.stype ?? ''] ?? '',
    isBooking: isAmong(bookingStatu, entry),
    isActive: isAmong(activeStatu, entry),
    isEnd: isAmong(endStatu, entry),
    posNumber: pickUpNumber(entry, context),
    showAppend: canAppend(entry, context),
  }
}

export const formatOrderList = (orders: OrderEntry[] | undefined, context: PageContext): OrderListItem[] =>
  ordersIn(orders).map((entry, position) => formatOrder(entry, position, context))
