import { storeData } from '@/qv/ordering/state/store/slice'
import type { WireCart } from '@/qv/ordering/wire/cart'

/** Equal for carts that go from the same store to the same address at the same time. */
export const placeKey = ({ store, address, time }: Partial<Pick<WireCart, 'store' | 'address' | 'time'>>) =>
  JSON.stringify([store?.storecode, address?.id, address?.latitude, address?.longitude, time?.bookingDate])

/** For a cart that has moved unseen, while the page still shows its former place. */
export function whereItGoes({ store, address }: WireCart): string {
  const { currentStore, currentAddress } = storeData()
  const isSameStore = store.storecode === (currentStore.storeCode || currentStore.storecode)
  if (isSameStore && (!address || address.id === currentAddress.id)) return '订单的时间或包装方式有更新'
  if (!address) return `取餐餐厅已换到${store.storename}`
  const { mainAddress = '', supplementalAddress = '' } = address
  return `收货地址已换到${mainAddress}${supplementalAddress}，由${store.storename}配送`
}
