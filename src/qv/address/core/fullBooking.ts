import { DataControl } from '@/qv/ordering/core/DataControl'
import { isListed } from '@/qv/stores/core/checkIsFullBooking'
import type { TimesByDay } from '@/qv/stores/core/wire'
import { addressApi } from './addressApi'
import type { FullBookingQuery } from './wire'

type DeliveryType = number | string | undefined

/** A company's order from its own store takes no slot from other customers. */
const needsNoSlot = (deliveryType: DeliveryType) =>
  DataControl.getChannelInfo().businessLine === 'enterprise' && Number(deliveryType) === 1

/** Null when the slots do not matter, and for a failure, which the request layer shows. */
export async function getAddressFullBookingTime(
  query: FullBookingQuery,
  deliveryType?: DeliveryType,
): Promise<TimesByDay | null> {
  if (needsNoSlot(deliveryType)) return null
  const reply = await addressApi.getFullBookingTimes(query).catch(() => null)
  return reply?.data ? (reply.data.fullBookingTime ?? {}) : null
}

/** "Now" is never full. A lookup that fails is shown as the failure it is, and fails the check. */
export async function checkAddressIsFullBooking(
  query: FullBookingQuery,
  time: number | undefined,
  deliveryType?: DeliveryType,
): Promise<boolean> {
  if (!time || needsNoSlot(deliveryType)) return false
  return isListed((await addressApi.getFullBookingTimes(query)).data?.fullBookingTime, time)
}
