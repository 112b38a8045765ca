/*
 * Turns a store, an address and a booking time into the header and settlement texts, once for
 * delivery and once for pick-up. Both are given the current time as an argument. Parts that are
 * missing become empty strings and are filtered out before joining, so no stray separator is left.
 */
import { distanceText } from '@/platform/geo'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { addressLines } from '@/qv/address/services/addressUtils'
import { bookedTimeText } from '@/qv/ordering/core/bookedTimeText'
import { formatBookingDeliveryRange } from '@/qv/ordering/core/deliveryRange'
import type { BookingRanges, StoreRecord } from '@/qv/stores/core/wire'
import type { StoreShowInfos } from './slice'

/**
 * `[[], []]` has days but no times and gives false, as does a missing list.
 */
export const hasBookableTime = (ranges: BookingRanges = []) => ranges.some((ofDay) => ofDay.length > 0)

export function deliveryShowInfos(
  address: Partial<DeliveryAddress>,
  { store, deliveryTime, bookingExt, bookingMerge = store?.bookingMerge }: NearestStore,
  bookingTime: number,
  now: number,
): StoreShowInfos {
  // Stays empty unless the store delivers at once and the minutes are known and not 0.
  const soon = deliveryTime && bookingExt?.boolImmediate ? `约${deliveryTime}分钟送达` : ''
  const booked =
    formatBookingDeliveryRange(bookingTime, bookingMerge?.range, 'MENU') || bookedTimeText(bookingTime, now)
  // A booking time of 0 means as soon as possible, so `booked` is then ignored.
  const arrival = bookingTime > 0 ? `${booked}送达` : soon
  const [place, receiver] = addressLines(address)
  return {
    mainTitle: place || '当前位置',
    headerSubTip: store ? [store.storename, arrival].filter(Boolean).join(' · ') : '',
    distance: store?.distance ? distanceText(store.distance) : '',
    headerSubTipSettlement: receiver,
  }
}

export function takeoutShowInfos(
  store: Partial<StoreRecord>,
  bookingTime: number,
  now: number,
): StoreShowInfos {
  const distance = store.distance ? distanceText(store.distance) : ''
  const pickUp = bookingTime > 0 ? `${bookedTimeText(bookingTime, now)} 取餐` : '到店自取'
  return {
    mainTitle: store.storename ?? '',
    headerSubTip: [distance && `距您${distance}`, pickUp].filter(Boolean).join(' · '),
    distance,
    headerSubTipSettlement: store.address ?? '',
  }
}
