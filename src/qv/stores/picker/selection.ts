import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { checkIsAvailableInBookingArr } from '@/qv/stores/core/bookingTimes'
import { checkIsFullBooking } from '@/qv/stores/core/checkIsFullBooking'
import { safe_validStore } from '@/qv/stores/core/safeValidStore'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { tdEventPrefix, trackTap } from '@/qv/stores/utils/tdEventPrefix'

export const TAB = { IN_STOCK: -1, NEARBY: 0, FAVORITES: 1 } as const

export const STORE_UNAVAILABLE = '很抱歉，目前餐厅忙翻了，暂无法为您配餐，请稍后再试'
export const CLOSED_MEANWHILE = '餐厅已打烊，您可以预约取餐'
export const SLOT_IS_FULL = '抱歉，您所选时间在该餐厅不可预约，请重新选择可取餐时间'

/** A store that is marked in a list. */
export interface Selection {
  storeCode: string
  /** The store's code again, or that of one of its counters. */
  storeCodeCurrent: string
  parentStore: StoreRecord
  closed: boolean
  disableBooking: boolean
  currentTab: number
  tabname: string
}

/** What the opener of a store list is handed. */
export interface StoreChoice {
  store: StoreRecord
  storeCode: string
  storeCodeCurrent: string
  /** 0 is now. */
  bookingTime?: number
  sceneType?: string
}

/** Of a store and its counters the first that takes orders. */
export const usablePlace = (store: StoreRecord) =>
  [store, ...(store.subStores ?? [])].find((place) => !storesUtils.isDisabled(place))

export function selectionOf(
  parentStore: StoreRecord,
  code?: string,
  { currentTab = 0, tabname = '' } = {},
): Selection {
  const place = storesUtils.findPickupStore(parentStore, code) ?? usablePlace(parentStore) ?? parentStore
  return {
    storeCode: parentStore.storecode,
    storeCodeCurrent: place.storecode,
    parentStore,
    closed: storesUtils.isClosed(place),
    disableBooking: storesUtils.isDisableBooking(place),
    currentTab,
    tabname,
  }
}

function track({ closed, currentTab, storeCode, storeCodeCurrent, tabname }: Selection, sceneType?: string) {
  const own = favoriteStores.isOftenSync(storeCode) ? 'used' : 'favorite'
  const params = { storecode: storeCodeCurrent, storetype: currentTab === TAB.NEARBY ? 'nearby' : own }
  trackTap(tdEventPrefix(sceneType, closed ? 'ordering' : 'confirm'), params, { tabname })
}

/** The list may be minutes old. Without an answer its record has to do. */
async function doubleCheckByValidStore({ storeCode, storeCodeCurrent, parentStore: listed }: Selection) {
  const here = storesLocationService.getLocationSync()
  const parentStore =
    (await safe_validStore(storeCode, { mylat: here?.latitude, mylng: here?.longitude })) ?? listed
  return { parentStore, bookingStore: storesUtils.findPickupStore(parentStore, storeCodeCurrent) }
}

async function needsTime(place: StoreRecord, bookingTime?: number): Promise<boolean> {
  if (storesUtils.isClosed(place)) return true
  if (!bookingTime) return false
  if (!checkIsAvailableInBookingArr(place.bookingExt, bookingTime)) return true
  const isFull = await checkIsFullBooking(place.storecode, bookingTime)
  if (isFull) toastInMiddle(SLOT_IS_FULL)
  return isFull
}

/**
 * Checks a selection against the store as it stands now and the time in force. With `callNext` a time has yet
 * to be chosen. Where it answers nothing, the customer has been told why.
 */
export async function settleSelection(
  selection: Selection,
  { bookingTime, sceneType }: Pick<StoreChoice, 'bookingTime' | 'sceneType'>,
): Promise<{ data: StoreChoice; callNext: boolean } | undefined> {
  const { storeCode, storeCodeCurrent, closed, disableBooking } = selection
  if (closed && disableBooking) return void toastInMiddle(STORE_UNAVAILABLE)
  track(selection, sceneType)
  const { parentStore: store, bookingStore } = await doubleCheckByValidStore(selection)
  if (!bookingStore || storesUtils.isDisabled(bookingStore)) return void toastInMiddle(STORE_UNAVAILABLE)
  const callNext = await needsTime(bookingStore, bookingTime).catch(() => undefined)
  if (callNext === undefined) return
  if (!closed && storesUtils.isClosed(bookingStore)) toastInMiddle(CLOSED_MEANWHILE)
  const time = callNext ? bookingTime : (bookingTime ?? 0)
  return { data: { store, storeCode, storeCodeCurrent, bookingTime: time, sceneType }, callNext }
}
