import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { BookingRanges, StoreRecord } from '@/qv/stores/core/wire'
import type { StoreShowInfos } from './slice'

const day = 86_400_000
const midnightOf = (time: number) => new Date(time).setHours(0, 0, 0, 0)
const twoDigits = (number: number) => String(number).padStart(2, '0')

/** "今天 18:30", "明天 12:00", "6月3日 12:00". */
function bookedTimeText(time: number, now: number): string {
  const date = new Date(time)
  const daysAhead = Math.round((midnightOf(time) - midnightOf(now)) / day)
  const dayText = ['今天', '明天'][daysAhead] ?? `${date.getMonth() + 1}月${date.getDate()}日`
  return `${dayText} ${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
}

function distanceText(metres?: number): string {
  if (!metres) return ''
  return metres < 1000 ? `${Math.round(metres)}m` : `${(metres / 1000).toFixed(1)}km`
}

export const hasBookableTime = (ranges: BookingRanges = []) => ranges.some((ofDay) => ofDay.length > 0)

export function deliveryShowInfos(
  address: Partial<DeliveryAddress>,
  { store, deliveryTime, bookingExt }: NearestStore,
  bookingTime: number,
  now: number,
): StoreShowInfos {
  const soon = deliveryTime && bookingExt?.boolImmediate ? `约${deliveryTime}分钟送达` : ''
  const arrival = bookingTime > 0 ? `${bookedTimeText(bookingTime, now)} 送达` : soon
  return {
    mainTitle: `${address.mainAddress ?? ''}${address.supplementalAddress ?? ''}` || '当前位置',
    headerSubTip: store ? [store.storename, arrival].filter(Boolean).join(' · ') : '',
    distance: distanceText(store?.distance),
    headerSubTipSettlement: [address.name, address.phone?.replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2')]
      .filter(Boolean)
      .join(' '),
  }
}

export function takeoutShowInfos(
  store: Partial<StoreRecord>,
  bookingTime: number,
  now: number,
): StoreShowInfos {
  const distance = distanceText(store.distance)
  const pickUp = bookingTime > 0 ? `${bookedTimeText(bookingTime, now)} 取餐` : '到店自取'
  return {
    mainTitle: store.storename ?? '',
    headerSubTip: [distance && `距您${distance}`, pickUp].filter(Boolean).join(' · '),
    distance,
    headerSubTipSettlement: store.address ?? '',
  }
}
