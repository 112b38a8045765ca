import { formatDate, isSameDay, isTodayTime, type Time } from '@/qv/ordering-shared/dates'

/** The window around an expected delivery time, and its words. */

const minute = 60_000
const day = 24 * 60 * minute

const clock = (time: Time) => formatDate(time, 'HH:mm')

/** The minutes that a window reaches to either side; 0 for no window. */
export function normalizeDeliveryRange(range: unknown): number {
  const minutes = Number(range)
  return Number.isFinite(minutes) && minutes > 0 ? minutes : 0
}

export function buildDeliveryTimeRange(time: Time | null | undefined, range: unknown) {
  const reach = normalizeDeliveryRange(range) * minute
  const middle = +new Date(time ?? Number.NaN)
  if (!reach || Number.isNaN(middle)) return undefined
  return { start: new Date(middle - reach), end: new Date(middle + reach) }
}

export function formatImmediateDeliveryRange(time: Time | null | undefined, range: unknown): string {
  const span = buildDeliveryTimeRange(time, range)
  if (!span) return ''
  const { start, end } = span
  if (isSameDay(start, end)) return `${clock(start)}~${clock(end)}`
  const endsSoon = +end - +start < 2 * day
  return `${clock(start)}~${endsSoon ? `明天${clock(end)}` : formatDate(end, 'MM月DD日 HH:mm')}`
}

/** Empty for a window that runs past midnight. The menu's header has room for a short date only. */
export function formatBookingDeliveryRange(
  time: Time | null | undefined,
  range: unknown,
  scene?: string,
): string {
  const span = buildDeliveryTimeRange(time, range)
  if (!span || !isSameDay(span.start, span.end)) return ''
  const hours = `${clock(span.start)}~${clock(span.end)}`
  const onMenu = scene === 'MENU'
  if (isTodayTime(span.start)) return onMenu ? `约${hours}` : hours
  return `${formatDate(span.start, onMenu ? 'MM.DD' : 'MM月DD日')} ${hours}`
}
