import { clockOf, dayOf } from '@/common/base-core/utilities/clock'
import { storesApi } from './storesApi'
import type { TimesByDay } from './wire'

export const isListed = (table: TimesByDay | undefined, time: number) =>
  Boolean(table?.[dayOf(time)]?.includes(clockOf(time)))

/** "Now" is never full. A lookup that fails is shown as the failure it is, and fails the check. */
export async function checkIsFullBooking(storeCode: string, time: number | undefined): Promise<boolean> {
  if (!time) return false
  return isListed((await storesApi.getFullBookingTimes(storeCode)).data?.fullBookingTime, time)
}
