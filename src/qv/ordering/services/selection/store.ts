import { nav } from '@/common/base-core/nav'
import { ORDERING_PAGES, type PageType } from '@/qv/ordering/core/constants'
import { createNewOrder, type OnCartDone } from '@/qv/ordering/services/createOrder'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { visit } from '@/qv/ordering/state/cart/recoverCart'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { type CurrentStore, storeData } from '@/qv/ordering/state/store/slice'
import { getPopLayer, popName } from '@/qv/ordering-shared/popups/popLayers'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { storesApi } from '@/qv/stores/core/storesApi'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { leaveEmptySettlement } from './applyAddress'
import { validStore } from './lookUps'
import { bookedTime, isAppending, pageTypeOnTop, sceneOf } from './popups'

type StoreListMode = 'list' | 'nearby' | 'map' | 'search' | 'favorites' | 'searchNearByLinkId'

interface StoreChoice {
  store?: StoreRecord
  storeCode?: string
  /** One of the store's counters, when the food is fetched there. */
  storeCodeCurrent?: string
  bookingTime?: number
}

interface StoreChange {
  pageType?: PageType
  onDone?: OnCartDone
  openType?: string
  /** In-stock mode: the product, and how many of the stores that have it are listed. */
  searchNearestApiParams?: { linkId: string }
  maxNumber?: number
}

async function applyStore(
  { store, storeCode, storeCodeCurrent, bookingTime }: StoreChoice,
  sceneType: PageType,
  own: object | undefined,
) {
  const code = storeCodeCurrent || storeCode || getDeliveryStoreCode(store)
  const known = [store, ...(store?.subStores ?? [])].find((each) => each?.storecode === code)
  const storeInfo = known ?? (await validStore(code))
  // The customer may have gone on to the other way of ordering.
  if (!storeInfo || visit() !== own) return {}
  const result = await createNewOrder({ storeInfo, bookingTime, isChangeAddress: true, sceneType })
  if (result.cart) leaveEmptySettlement(sceneType, result)
  return result
}

/** Lets the customer pick another store to fetch from, and a time if that store needs one. */
export function changeStore(
  mode: StoreListMode = 'list',
  currentStore: CurrentStore = storeData().currentStore,
  { pageType = pageTypeOnTop(), onDone, ...listing }: StoreChange = {},
) {
  if (isAppending()) return
  const sceneType = sceneOf(pageType)
  const storeCode = getDeliveryStoreCode(currentStore)
  const own = visit()
  // The handler outlives the popup: the map page, which the popup leads to, hands its choice to it.
  getPopLayer<object, StoreChoice>(popName(sceneType, 'store'))
    .with(getPopLayer(popName(sceneType, 'store_time')))
    .confirm(async (choice) => {
      const result = await applyStore(choice, pageType, own)
      onDone?.(result)
    })
    .open({ mode, currentStore, storeCode, bookingTime: bookedTime(), sceneType, ...listing })
}

async function hasOwnStores(): Promise<boolean> {
  const token = initialData().userInfo?.token
  const reply = token ? await storesApi.queryStores({ token }).catch(() => undefined) : undefined
  return Boolean(reply?.data.oftencodes?.length || reply?.data.storecodes?.length)
}

/** Without a position the customer's own stores are the best guess. False when the menu has been left. */
export async function openStoreListWithoutLocation(): Promise<boolean> {
  const hasFavorites = await hasOwnStores()
  if (nav.getCurrentPage().name !== ORDERING_PAGES.MENU) return false
  if (hasFavorites) {
    toastInMiddle('暂未获取到定位')
    changeStore('favorites')
  } else changeStore('list', {}, { openType: '1' })
  return true
}
