import { clockOf, minutesOf, trueTime } from '@/common/base-core/utilities/clock'
import type { StoreRecord } from '@/qv/stores/core/wire'

/** The store is booked at fixed times only. */
export const checkStoreIsModeE = (store: StoreRecord) => Boolean(store.listEstoreArr?.length)

/** Its fixed times, of today only those that leave the kitchen so many minutes. */
export function getValidBookingtimeForModeE({ listEstoreArr = [] }: StoreRecord, deliveryTime = 0): string[] {
  const [today = [], ...later] = listEstoreArr
  const soonest = minutesOf(clockOf(trueTime())) + deliveryTime
  return [...today.filter((time) => minutesOf(time) >= soonest), ...later.flat()]
}

export const hasNoFixedTimeLeft = (store: StoreRecord, deliveryTime?: number) =>
  checkStoreIsModeE(store) && getValidBookingtimeForModeE(store, deliveryTime).length === 0
