import { asClock } from '@/common/base-core/number'
import { clockOf, daysBetween, minutesOf } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { type LatLng, metresBetween } from '@/platform/geo'
import { SALE_MODE, type SaleMode } from '@/qv/ordering/wire/codes'
import { cityAt } from './cities'
import { openSpans, type Store } from './stores'

interface HasStores {
  stores: Store[]
}

export const slotMinutes = 15
export const bookableDays = 3
/** Minutes from opening, or from now, to the first slot. */
const leadMinutes = { [SALE_MODE.DELIVERY]: 45, [SALE_MODE.TAKEOUT]: 15 }
/** A slot that was the first when it was chosen can still be ordered for, until it is this near. */
const shortestNotice = 5 * minute

const minuteOfDay = (time: number) => minutesOf(clockOf(time))

/** A store or a dessert counter, by its own code. */
export const findStore = ({ stores }: HasStores, code: unknown): Store | undefined =>
  stores.find((store) => store.code === code) ??
  stores.find(({ dessertCounter }) => dessertCounter?.code === code)?.dessertCounter

export const isAllDay = ({ opens, closes }: Store) => opens === '00:00' && closes === '24:00'

export function isWithinHours(store: Store, time: number): boolean {
  const clock = asClock(minuteOfDay(time))
  return openSpans(store).some(([from, to]) => from <= clock && clock < to)
}

/** Whether the store takes an order for that very moment. */
export const isOpenAt = (store: Store, time: number): boolean =>
  store.state === 'open' && isWithinHours(store, time)

export function minutesUntilClosing(store: Store, time: number): number {
  if (isAllDay(store)) return Number.POSITIVE_INFINITY
  return (minutesOf(store.closes) - minuteOfDay(time) + 1440) % 1440
}

/** So many minutes before it closes a store takes its last order for food that is fetched at once: it is to be paid, too. */
const lastPickupMinutes = leadMinutes[SALE_MODE.TAKEOUT] + shortestNotice / minute

/** The time of day from which a store takes no such order any more. */
export const pickupsEnd = (store: Store): string | undefined =>
  isAllDay(store) ? undefined : asClock((minutesOf(store.closes) - lastPickupMinutes + 1440) % 1440)

/** Until when an order is paid whose food can be had as promised. */
export function payableUntil(store: Store, bookingTime: number, saleMode: SaleMode, now: number): number {
  if (bookingTime || saleMode === SALE_MODE.DELIVERY) return bookingTime || Number.POSITIVE_INFINITY
  return now - (now % minute) + (minutesUntilClosing(store, now) - leadMinutes[SALE_MODE.TAKEOUT]) * minute
}

const byDistanceFrom = (position: LatLng) => (one: Store, other: Store) =>
  metresBetween(one, position) - metresBetween(other, position)

/** The stores of the position's city, nearest first. */
export function nearestStores({ stores }: HasStores, position: LatLng): Store[] {
  const city = cityAt(position)
  return stores.filter(({ gbCityCode }) => gbCityCode === city?.gbCode).sort(byDistanceFrom(position))
}

/** The stores so close that customers may take one for the other. */
export const neighboursOf = ({ stores }: HasStores, store: Store): Store[] =>
  stores.filter((other) => other !== (store.counterOf ?? store) && metresBetween(other, store) < 800)

/** The stores whose riders go there, open or not: ordinary ones before the other formats, nearest first. */
export function storesServing(chain: HasStores, position: LatLng): Store[] {
  const rank = ({ format }: Store) => ['ordinary', 'burger', 'skewer', 'zap'].indexOf(format)
  return nearestStores(chain, position)
    .filter((store) => metresBetween(store, position) <= store.deliveryRange)
    .sort((one, other) => rank(one) - rank(other))
}

/** The first and last slot, in minutes, of each stretch of a day that lies so many days ahead. */
function slotSpans(store: Store, day: number, saleMode: SaleMode): [first: number, last: number][] {
  if (store.state === 'closed' || store.daysOff.includes(day) || day < 0 || day >= bookableDays) return []
  return openSpans(store).map(([from, to]) => [
    // What is open at midnight has been so before.
    from === '00:00' ? 0 : minutesOf(from) + leadMinutes[saleMode],
    minutesOf(to) - slotMinutes,
  ])
}

/** For each day from today, the ranges that can be booked, as "11:00-21:45". */
export function bookingRanges(store: Store, saleMode: SaleMode, now: number): string[][] {
  const soonest = Math.ceil((minuteOfDay(now) + leadMinutes[saleMode]) / slotMinutes) * slotMinutes
  return Array.from({ length: bookableDays }, (_, day) =>
    slotSpans(store, day, saleMode)
      .map(([first, last]) => [Math.max(first, soonest - day * 1440), last])
      .filter(([first, last]) => first <= last)
      .map((range) => range.map(asClock).join('-')),
  )
}

/** Why the store cannot be booked for a time; nothing when it can. The time 0 stands for now. */
export function bookingFault(
  store: Store,
  time: number,
  saleMode: SaleMode,
  now: number,
): undefined | 'outOfHours' | 'full' {
  if (!time) {
    const isInTime = saleMode === SALE_MODE.DELIVERY || minutesUntilClosing(store, now) > lastPickupMinutes
    return isOpenAt(store, now) && isInTime ? undefined : 'outOfHours'
  }
  const [day, slot] = [daysBetween(now, time), minuteOfDay(time)]
  const offered = slotSpans(store, day, saleMode).some(([first, last]) => first <= slot && slot <= last)
  if (!offered || time < now + shortestNotice) return 'outOfHours'
  return store.fullTimes[day]?.includes(asClock(slot)) ? 'full' : undefined
}

/** Minutes from the order to the door. */
export function deliveryMinutes(store: Store, to?: LatLng): number {
  const ride = to ? Math.min(metresBetween(store, to), store.deliveryRange) / 250 : 5
  return Math.round(25 + ride) + (store.news === 'busy' ? 15 : 0)
}
