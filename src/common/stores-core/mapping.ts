import { asClock } from '@/common/base-core/number'
import { midnightOf, minutesOf, trueTime } from '@/common/base-core/utilities/clock'
import { calcUtils } from '@/common/storesModules/utils/calcUtils'
import type { StoreRecord, StoreSearch } from '@/qv/stores/core/wire'
import { hasNoFixedTimeLeft } from './modeE'

/** The member bundle books breakfast only, so it makes its own booking windows. All in minutes. */
const step = 5
const preparation = 15

const breakfastCodes = [1, 8]

const minutesToday = (time: number) => (time - midnightOf(trueTime())) / 60_000

/** From the start of the first breakfast to the end of the last. */
function breakfastSpan({ dayParts }: StoreRecord) {
  const spans = (dayParts ?? []).flatMap(({ dayPartCode, daypart_from: from, daypart_to: to }) =>
    breakfastCodes.includes(Number(dayPartCode)) && from && to ? [[minutesOf(from), minutesOf(to)]] : [],
  )
  if (spans.length === 0) return undefined
  return { from: Math.min(...spans.map(([from]) => from)), to: Math.max(...spans.map(([, to]) => to)) }
}

/** The bookable part of what is left of today's breakfast. */
function todaysWindow(start: number, last: number): [start: string, end: string] {
  const now = minutesToday(trueTime())
  if (now + preparation > last) return ['', asClock(last)]
  const first = (now >= start ? minutesToday(calcUtils.fixTime(step).getTime()) : start) + preparation
  return first > last ? ['', ''] : [asClock(first), asClock(last)]
}

/** Changes the record itself. */
export function _mappingStore<Given extends StoreRecord | undefined>(store: Given): Given {
  if (!store) return store
  const breakfast = breakfastSpan(store)
  const start = Math.max(breakfast?.from ?? 0, minutesOf(store.bookingStarttime || '00:00'))
  const end = Math.min(breakfast?.to ?? 0, minutesOf(store.bookingEndtime || '24:00'))
  const ifServed = (minutes: number) => (start < end ? asClock(minutes) : '')

  store.bookingInterval = step
  store.bookingFlag = '1'
  store.breakfastStart = ifServed(start)
  store.breakfastEnd = ifServed(end)
  const [first, last] = start < end ? todaysWindow(start, end - step) : ['', '']
  store.bookingStarttime = first
  store.bookingEndtime = last
  if (breakfast && Number(store.avaibileBookingDays ?? 1) !== 0) {
    store.bookingNextStarttime = ifServed(start + preparation)
    store.bookingNextEndtime = ifServed(end - step)
  }
  return store
}

/** Gives each store of the reply, and its counters, the store's notice. */
export function _combindReminders(reply: StoreSearch | undefined) {
  const notices = reply?.storeReminders ?? {}
  if (Object.keys(notices).length === 0) return
  for (const store of [...(reply?.stores ?? []), ...(reply?.dessertStores ?? [])]) {
    const notice = notices[store.storecode]
    store._reminder = hasNoFixedTimeLeft(store) ? undefined : notice
    for (const counter of store.subStores ?? []) counter._reminder = notice
  }
}
