import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import type { NearestStore } from '@/qv/address/core/wire'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { announceMenuData } from '@/qv/ordering/services/menuDataDone'
import { getAddressStoreList, type SelfStore, type SelfStoreList } from '@/qv/ordering/services/selfStoreList'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateSelfStores, storeData } from '@/qv/ordering/state/store/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { type AddressChoice, applyAddress } from './applyAddress'
import { bookedTime, choose, isAppending, storeTypePopNameOf } from './popups'

/** Where the trade areas of several stores overlap, the customer may pick the one that delivers. */

interface SelfStoreChoice extends Pick<AddressChoice, 'bookingTime' | 'linkIdSelfStore'> {
  /** Null when the current store was tapped again. */
  nearestStore: NearestStore | null
}

interface SelfStoresOptions extends Omit<SelfStoreList, 'storeList'> {
  abtype?: 'A' | 'B'
  allowSingleStore?: boolean
  headerTitle?: string
  /** No store is marked at first. */
  requireConfirm?: boolean
  sellOutLinkId?: string
  soldOutEmptyType?: '' | 'no_store'
  adaptiveHeight?: boolean
  isSelfChangeStore?: boolean
  onConfirm?: (choice: SelfStoreChoice) => unknown
}

const mayPickStore = () =>
  DataControl.isDeliveryBrand() && !DataControl.isEnterprise() && !DataControl.isOrderSecretary()

/** Answers true when the cart has moved to another store. */
async function applySelfStore(choice: SelfStoreChoice, pageType: PageType, { onConfirm }: SelfStoresOptions) {
  const { nearestStore, linkIdSelfStore } = choice
  if (nearestStore) {
    await onConfirm?.(choice)
    const address = storeData().currentAddress
    return Boolean(
      (await applyAddress({ ...choice, nearestStore, address, fromSelfStore: true }, pageType)).cart,
    )
  }
  if (linkIdSelfStore && pageType === PAGE_TYPE.MENU) {
    await onConfirm?.(choice)
    announceMenuData({ linkIdSelfStore, selfStore: { from: 'selfStore' } })
  }
  return false
}

/** Settles when the popup has been dealt with. `onDone` runs only when the store stays. */
export async function selfStoresPop(
  pageType: PageType,
  stores: SelfStore[],
  onDone?: () => void,
  options: SelfStoresOptions = {},
): Promise<void> {
  const { onConfirm: _, ...shown } = options
  const hasChoice = options.soldOutEmptyType || stores.length >= (options.allowSingleStore ? 1 : 2)
  if (isAppending() || !hasChoice) return onDone?.()
  const { currentAddress: address, currentStore } = storeData()
  const choice = await choose<SelfStoreChoice>(
    pageType,
    { kind: 'address_self', next: 'address_time' },
    {
      abtype: '',
      selfStoreTotal: stores.length,
      ...shown,
      info: {
        address,
        storeCode: currentStore.storeCode,
        stype: currentStore.storeType,
        bookingTime: bookedTime(),
      },
      selfStoreAB: initialData().selfStoreAB,
      selfStoreList: stores,
      storeTypePopName: storeTypePopNameOf(pageType),
    },
  )
  if (!choice || !(await applySelfStore(choice, pageType, options))) onDone?.()
}

const experimentIds: Record<string, string> = { 1: '重叠商圈B', 2: '重叠商圈A' }

interface SelfStoresSearch {
  /** Of a new address; without them the current one's stores are asked for again, if it has several. */
  lat?: number | string
  long?: number | string
  sceneType?: PageType
  /** Opens the popup when there is a choice. */
  isUp?: boolean
  userClicked?: boolean
  isSelfChangeStore?: boolean
}

async function searchSelfStores({ lat, long, isUp = false, ...search }: SelfStoresSearch) {
  if (lat && long) store.dispatch(doUpdateSelfStores(0))
  else if (storeData().selfStores < 2) return
  const address = storeData().currentAddress
  const { latitude: mylat, longitude: mylng } = lat && long ? { latitude: lat, longitude: long } : address
  const { selfStoreAB, cmsData } = initialData()
  if (!['0', '1', '2'].includes(selfStoreAB) || !mylat || !mylng) return
  if (!cmsData.selfStoreConfig) await DataControl.getValue('initialCmsPromise')

  const found = await getAddressStoreList({ mylng, mylat }, isUp)
  if (storeData().currentAddress !== address) return
  if (!found) {
    if (search.userClicked) toastInMiddle('加载失败，请稍后重试')
    return
  }
  const { storeList, ...paging } = found
  store.dispatch(doUpdateSelfStores(storeList.length))
  // Unasked, the customer is only troubled when the stores differ in kind.
  const choices = search.userClicked ? storeList.length : new Set(storeList.map(({ stype }) => stype)).size
  if (choices < 2) return
  const experimentID = experimentIds[selfStoreAB]
  if (experimentID) {
    const record = { params: { experimentID }, options: { id: 'default' } }
    BaseSdk.onEvent('menu_overlappingAB', { eventType: 'onExposeEvent', ...record })
  }
  if (!isUp) return
  await selfStoresPop(search.sceneType ?? PAGE_TYPE.MENU, storeList, undefined, {
    ...paging,
    abtype: search.userClicked ? 'A' : 'B',
    isSelfChangeStore: search.isSelfChangeStore,
    adaptiveHeight: true,
  })
}

/** Counts the stores that deliver to the address, and offers them if asked to. Never fails. */
export async function initSelfStoresData(search: SelfStoresSearch = {}): Promise<void> {
  if (!mayPickStore()) return
  await searchSelfStores(search).catch((error) =>
    console.error('The stores of the address are unknown.', error),
  )
}

/** At the menu's start: counts the address's stores, and waits while the customer is asked to pick one. */
export async function waitSelfStorePop(): Promise<void> {
  await DataControl.getValue('selfStoreAbPromise')
  const { currentAddress, hasTowTypeStore } = storeData()
  // Who has just chosen between two stores, or has come for an earlier order's, is not asked again.
  const isSettled = hasTowTypeStore || DataControl.getValue('orderHistoryId') || isAppending()
  const isUp = initialData().selfStoreAB === '1' && !isSettled
  const counted = initSelfStoresData({ lat: currentAddress.latitude, long: currentAddress.longitude, isUp })
  if (isUp) await counted
}

interface InStockSearch {
  linkId?: string
  sellOutProduct?: { linkId?: string }
  sceneType?: PageType
  callBack?: () => void
}

/** Offers the stores that still have a product which is sold out at the current one. */
export const showInStockStores = oneAtATime(async (search: InStockSearch) => {
  const { linkId, sellOutProduct, sceneType = PAGE_TYPE.MENU, callBack } = search
  if (!linkId || !mayPickStore()) return
  const { longitude, latitude, mainAddress, supplementalAddress } = storeData().currentAddress
  if (!longitude || !latitude) return callBack?.()
  const phone = DataControl.getValue('_lbsInitLatLon') ?? { longitude, latitude }
  const query = {
    mylng: longitude,
    mylat: latitude,
    mainAddress,
    supplementalAddress,
    linkId,
    linkIdAppoint: sellOutProduct?.linkId,
    bookingDate: bookedTime() || undefined,
    mylngPhone: phone.longitude,
    mylatPhone: phone.latitude,
  }
  const found = await getAddressStoreList(query, true)
  if (!found) return callBack?.()
  const { storeList, ...paging } = found
  void selfStoresPop(sceneType, storeList, callBack, {
    ...paging,
    abtype: initialData().selfStoreAB === '1' ? 'B' : 'A',
    allowSingleStore: true,
    headerTitle: '当前有货餐厅',
    requireConfirm: true,
    adaptiveHeight: true,
    sellOutLinkId: linkId,
    soldOutEmptyType: storeList.length > 0 ? '' : 'no_store',
  })
})
