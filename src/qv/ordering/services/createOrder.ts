import { store } from '@/common/base-core/store/store'
import { PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { doCreateCart } from '@/qv/ordering/state/cart/actions'
import { rememberNamedPlace, rememberPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { type CurrentStore, doUpdateStoreData, updatePrepareTime } from '@/qv/ordering/state/store/slice'
import type { CartReply, CreateCartParams } from '@/qv/ordering/wire/cart'
import {
  type DeliveryChoice,
  isOvertaken,
  loadMenuOfCart,
  showDeliveryPlace,
  showTakeoutPlace,
} from './cartPlace'
import type { MenuDataDone } from './menuDataDone'
import { mergeMenuMealMethod } from './menuMealMethod'
import { getDeliveryStoreCode } from './storeRecords'

interface NewOrder extends Pick<MenuDataDone, 'linkIdSelfStore' | 'selfStore' | 'isInitStore'> {
  bookingTime?: number
  /** The place is another one, and not only the time. */
  isChangeAddress?: boolean
  isShowLoading?: boolean
  sceneType?: PageType
}

/** Gets an empty record when no cart could be made; the cart's action has said why. */
export type OnCartDone = (result: CartReply) => unknown

async function createCartAt(
  place: Pick<CreateCartParams, 'store' | 'address' | 'packType'>,
  order: NewOrder & { store?: CurrentStore },
  showPlace: () => void,
): Promise<CartReply> {
  const { bookingTime = 0, isChangeAddress = false, isShowLoading = true, sceneType = PAGE_TYPE.MENU } = order
  const request: CreateCartParams = {
    ...place,
    ...(bookingTime > 0 && { bookingDate: bookingTime }),
    changeCheck: DataControl.getValue('settlementChangeCheck') ?? false,
    changeMode: cartState().cartInfo?.id ? '1' : '0',
    scene: sceneType === PAGE_TYPE.MENU ? '1' : '2',
  }
  const result: CartReply = await store.dispatch(doCreateCart(request, isChangeAddress, isShowLoading))
  const { cart } = result
  if (!cart || isOvertaken(cart)) return result
  const remember = order.isInitStore ? rememberNamedPlace : rememberPlace
  remember(cart, order.store?.distance)

  showPlace()
  DataControl.setValues('settlementChangeCheck', false)
  store.dispatch(updatePrepareTime(cart))
  const done: MenuDataDone = {
    store: order.store,
    bookingDate: bookingTime,
    isBookingTime: !isChangeAddress && bookingTime > 0,
    isInitStore: order.isInitStore,
    selfStore: order.selfStore,
    linkIdSelfStore: order.linkIdSelfStore ?? '',
  }
  await loadMenuOfCart(cart, done, { showLoading: isShowLoading })
  return result
}

/** Makes the cart anew for carry-out from a store, and shows that store's menu. */
export async function createNewOrder(
  { storeInfo, ...order }: NewOrder & { storeInfo: CurrentStore },
  onDone?: OnCartDone,
): Promise<CartReply> {
  if (order.isChangeAddress) mergeMenuMealMethod({ isChangeAddress: true })
  // Another store may not offer the way of packing that was chosen.
  const packType = order.isChangeAddress ? undefined : DataControl.getValue('menuMealMethod')?.packType
  const result = await createCartAt({ store: storeInfo, packType }, { ...order, store: storeInfo }, () =>
    showTakeoutPlace(storeInfo, order.bookingTime),
  )
  onDone?.(result)
  return result
}

/** Makes the cart anew for an address and the store that delivers there, and shows that store's menu. */
export async function createNewDeliveryOrder(
  order: NewOrder & DeliveryChoice & { hasTowTypeStore?: boolean },
  onDone?: OnCartDone,
): Promise<CartReply> {
  const { address, nearestStore, hasTowTypeStore } = order
  const place = { address, store: { storeCode: getDeliveryStoreCode(nearestStore) } }
  const result = await createCartAt(place, { ...order, store: nearestStore.store }, () => {
    showDeliveryPlace(order)
    if (hasTowTypeStore !== undefined) store.dispatch(doUpdateStoreData({ hasTowTypeStore }))
  })
  onDone?.(result)
  return result
}
