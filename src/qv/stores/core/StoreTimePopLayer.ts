/*
 * Prepares what the time picker needs before it opens. The store is fetched or taken from the
 * options, the wanted counter is looked up in it, the store's clock is lent to a counter without
 * one, and from the result it is decided whether "now" can be chosen.
 */
import { PopLayer } from '@/qv/ordering-shared/popups/PopLayer'
import { safe_validStore } from './safeValidStore'
import { storesApi } from './storesApi'
import { storesUtils } from './storesUtils'
import type { StoreRecord } from './wire'

interface StoreTimeOptions {
  store?: StoreRecord
  /** The store is then fetched again. */
  storeCode?: string
  /** One of the store's counters. */
  storeCodeCurrent?: string
  /** 0 is now. */
  bookingTime?: number
  sceneType?: string
}

/** What the time picker opens with. */
export interface StoreTimeParams extends Pick<StoreTimeOptions, 'bookingTime' | 'sceneType'> {
  currentStore: StoreRecord
  showBookingNow: boolean
}

/** A counter may come without the server's clock. */
function withClockOf(store: StoreRecord, counter: StoreRecord): StoreRecord {
  // The counter is copied, not changed, because it may be part of a store record that others hold.
  if (!counter.bookingExt || counter.bookingExt.timeCur) return counter
  return { ...counter, bookingExt: { ...counter.bookingExt, timeCur: store.bookingExt?.timeCur } }
}

export class StoreTimePopLayer extends PopLayer<StoreTimeOptions> {
  protected override async prepare(options: StoreTimeOptions): Promise<StoreTimeParams | undefined> {
    const { storeCode, storeCodeCurrent, bookingTime, sceneType } = options
    // Set before the fetch below, since the shared client adds its scene to each request. Without
    // a scene the last popup's is cleared.
    storesApi.sceneType = sceneType ?? ''
    if (storeCode) console.warn('storeTimePicker.open时传入store对象,避免反复请求api')
    // A code wins over a store object passed along with it. A failed fetch gives null, which ends
    // in `undefined` below.
    const store = storeCode ? await safe_validStore(storeCode) : options.store
    // The counter's code comes first, then the fetched store's, then the store's own.
    const found = storesUtils.findPickupStore(store, storeCodeCurrent || storeCode || store?.storecode)
    if (!store || !found) return undefined
    const currentStore = withClockOf(store, found)
    const showBookingNow =
      !storesUtils.isClosed(currentStore) &&
      !storesUtils.isModeE(currentStore) &&
      Boolean(currentStore.bookingExt?.boolImmediate)
    return { currentStore, bookingTime, sceneType, showBookingNow }
  }
}
