import { clockOf, type Time, timeOf } from '@/common/base-core/utilities/clock'
import { day, minute } from '@/common/base-core/utilities/durations'
import { formatDate, isSameDay, isTodayTime } from '@/qv/ordering-shared/dates'

/** The window around an expected delivery time, and its words. */

/** The minutes that a window reaches to either side; 0 for no window. */
export function normalizeDeliveryRange(range: unknown): number {
  const minutes = Number(range)
  return Number.isFinite(minutes) && minutes > 0 ? minutes : 0
}

export function buildDeliveryTimeRange(time: Time | null | undefined, range: unknown) {
  const reach = normalizeDeliveryRange(range) * minute
  const middle = timeOf(time ?? Number.NaN)
  if (!reach || Number.isNaN(middle)) return undefined
  return { start: new Date(middle - reach), end: new Date(middle + reach) }
}

export function formatImmediateDeliveryRange(time: Time | null | undefined, range: unknown): string {
  const span = buildDeliveryTimeRange(time, range)
  if (!span) return ''
  const { start, end } = span
  if (isSameDay(start, end)) return `${clockOf(start)}~${clockOf(end)}`
  const endsSoon = +end - +start < 2 * day
  return `${clockOf(start)}~${endsSoon ? `明天${clockOf(end)}` : formatDate(end, 'MM月DD日 HH:mm')}`
}

/** Empty for a window that runs past midnight. The menu's header has room for a short date only. */
export function formatBookingDeliveryRange(
  time: Time | null | undefined,
  range: unknown,
  scene?: string,
): string {
  const span = buildDeliveryTimeRange(time, range)
  if (!span || !isSameDay(span.start, span.end)) return ''
  const hours = `${clockOf(span.start)}~${clockOf(span.end)}`
  const onMenu = scene === 'MENU'
  if (isTodayTime(span.start)) return onMenu ? `约${hours}` : hours
  return `${formatDate(span.start, onMenu ? 'MM.DD' : 'MM月DD日')} ${hours}`
}
