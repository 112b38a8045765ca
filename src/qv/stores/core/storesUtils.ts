import type { StoreRecord } from './wire'

type MaybeStore = StoreRecord | null | undefined

/** The store is booked at fixed times only. */
const isModeE = (store: MaybeStore) => Boolean(store?.listEstoreArr?.length)

/** The store takes no order for now. */
const isClosed = (store: MaybeStore) =>
  store?.status !== 1 || Boolean(store.bookingExt && !store.bookingExt.boolImmediate)

function isDisableBooking(store: MaybeStore): boolean {
  if (!store || store.bookingMerge?.disable || Number(store.bookingFlag ?? 1) !== 1) return true
  const days = isModeE(store) ? store.listEstoreArr : store.bookingExt?.bookingArr
  return !days?.some((day) => day.length > 0)
}

/** Neither now nor later. */
const isDisabled = (store: MaybeStore) => isClosed(store) && isDisableBooking(store)

/** A store's card is of use while the store or one of its counters is. */
const isSupDisabled = (store: MaybeStore) => [store, ...(store?.subStores ?? [])].every(isDisabled)

const findPickupStore = (store: MaybeStore, storeCode: string | undefined): StoreRecord | undefined =>
  store ? [store, ...(store.subStores ?? [])].find(({ storecode }) => storecode === storeCode) : undefined

/** The delivery bundle's rules; the member bundle has others. */
export const storesUtils = { isModeE, isClosed, isDisableBooking, isDisabled, isSupDisabled, findPickupStore }
