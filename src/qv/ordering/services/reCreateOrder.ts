import { store } from '@/common/base-core/store/store'
import { reCreateCartByPre } from '@/qv/ordering/state/cart/actions'
import { readRememberedCart } from '@/qv/ordering/state/cart/rememberedCart'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { CreateCartParams } from '@/qv/ordering/wire/cart'
import { mergeMenuMealMethod } from './menuMealMethod'
import { getDeliveryStoreCode } from './storeRecords'

type ReCreated = Awaited<ReturnType<ReturnType<typeof reCreateCartByPre>>>

/** The caller may have waited for a popup in which another store or time was picked. */
export function currentPlace(): Pick<CreateCartParams, 'store' | 'address' | 'bookingDate'> {
  const { currentStore, currentAddress, bookingTime } = storeData()
  const storeCode = getDeliveryStoreCode(currentStore)
  if (!storeCode) return {}
  return { store: { storeCode }, address: currentAddress, bookingDate: bookingTime || undefined }
}

/** Makes the cart anew from the lines that the last visit left; with `force` also when there are none. */
export async function reCreateOrder(
  params: CreateCartParams,
  force = false,
  onDone?: (result: ReCreated) => void,
  onNothing?: () => void,
): Promise<void> {
  const order = readRememberedCart()
  if (!force && order.cartItems.length === 0) return onNothing?.()
  mergeMenuMealMethod({ isCallCreateApi: false })
  const result = await store
    .dispatch(reCreateCartByPre({ ...params, ...currentPlace(), order }))
    .finally(() => mergeMenuMealMethod({ isCallCreateApi: true }))
  onDone?.(result)
}
