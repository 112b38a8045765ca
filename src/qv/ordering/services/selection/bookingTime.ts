import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { type PageType, STATE_KEYS } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { withLoading } from '@/qv/ordering/core/loading/loadingService'
import { createNewOrder, type OnCartDone } from '@/qv/ordering/services/createOrder'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { doUpdateMealMethod, initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { type AddressChoice, createDeliveryCart, leaveEmptySettlement } from './applyAddress'
import { bookedTime, choose, isAppending, pageTypeOnTop, storeTypePopNameOf } from './popups'

declare module '@/platform/events' {
  interface AppEvents {
    /** The customer has chosen another time in the company's menu or settlement. */
    COMPANY_TIME_CHOSEN: [bookingTime: number]
  }
}

/** Who orders for a company stays with the restaurant that its home page has found. */
const companyStore = () =>
  DataControl.isEnterprise() ? DataControl.getValue(STATE_KEYS.CURRENT_ENTERPRISE_STORE) : undefined

interface Waiting {
  /** One loading covers the new cart and whatever `onDone` does with it. */
  wait?: boolean
}

function rebook(create: () => Promise<CartReply>, pageType: PageType, wait: boolean, onDone?: OnCartDone) {
  return withLoading(async () => {
    const result = await create()
    if (!leaveEmptySettlement(pageType, result) && result.cart?.items.length) await onDone?.(result)
  }, wait)
}

/** Lets the customer pick when the delivery is to arrive. */
export async function selectAddressBookingTime(
  pageType: PageType = pageTypeOnTop(),
  onDone?: OnCartDone,
  { filterStoreCode, wait = false }: Waiting & { filterStoreCode?: string } = {},
) {
  if (isAppending()) return
  const { preferStore, currentAddress, currentStore } = storeData()
  const { latitude, longitude, mainAddress, supplementalAddress } = currentAddress
  const fixedStore = companyStore()
  const choice = await choose<Omit<AddressChoice, 'address'>>(
    pageType,
    { kind: 'address_time' },
    {
      preferForTime: { prefer: preferStore },
      currentAddress,
      address: { latitude, longitude, mainAddress, supplementalAddress },
      nearestStore: currentStore,
      bookingTime: bookedTime(),
      storeTypePopName: storeTypePopNameOf(pageType),
      filterStoreCode,
      ...(fixedStore && { nearestStore: fixedStore, deliveryType: 1 }),
    },
  )
  if (!choice) return
  const create = async () => {
    const result = await createDeliveryCart({
      ...choice,
      address: storeData().currentAddress,
      selfStore: { from: 'addressTime' },
      sceneType: pageType,
    })
    const { nearestStore } = choice
    const isMoved = !fixedStore && getDeliveryStoreCode(nearestStore) !== getDeliveryStoreCode(currentStore)
    // The customer has only chosen a time, and may not look at the header.
    if (isMoved && result.cart) toastInMiddle(`已换到${nearestStore.store?.storename ?? '其他餐厅'}为您配送`)
    if (fixedStore && result.cart) eventCenter.trigger('COMPANY_TIME_CHOSEN', choice.bookingTime ?? 0)
    return result
  }
  await rebook(create, pageType, wait, onDone)
}

/** Lets the customer pick when the food is fetched. */
export async function selectStoreBookingTime(
  pageType: PageType = pageTypeOnTop(),
  onDone?: OnCartDone,
  { wait = false }: Waiting = {},
) {
  if (isAppending()) return
  // The first question about packing waits until this popup is gone.
  const isFirstShow = () => initialData().mealMethod.isFirstShow
  if (isFirstShow()) store.dispatch(doUpdateMealMethod({ isAutoOpenAddressOrBookingTime: true }))
  const { currentStore } = storeData()
  const storeCode = getDeliveryStoreCode(currentStore)
  const choice = await choose<{ bookingTime: number }>(
    pageType,
    { kind: 'store_time' },
    { storeCodeCurrent: storeCode, storeCode, store: currentStore, bookingTime: bookedTime() },
  )
  if (isFirstShow())
    store.dispatch(doUpdateMealMethod({ isFirstShow: false, isAutoOpenAddressOrBookingTime: false }))
  if (!choice) return
  const create = () =>
    createNewOrder({
      storeInfo: storeData().currentStore,
      bookingTime: choice.bookingTime,
      sceneType: pageType,
    })
  await rebook(create, pageType, wait, onDone)
}
