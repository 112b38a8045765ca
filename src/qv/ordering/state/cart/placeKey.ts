import { addressLines } from '@/qv/address/services/addressUtils'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { WireCart } from '@/qv/ordering/wire/cart'

type Placed = Pick<WireCart, 'store' | 'address' | 'time'>

/** Equal for carts that go from the same store to the same address, word for word, at the same time. */
export const placeKey = ({ store, address, time }: Partial<Placed>) =>
  JSON.stringify([
    store?.storecode,
    address && [address.latitude, address.longitude, addressLines(address)],
    time?.bookingDate,
  ])

export function newPlace({ store, address }: Placed): string {
  if (!address) return `取餐餐厅已换到${store.storename}`
  return `收货地址已换到${addressLines(address)[0]}，由${store.storename}配送`
}

const timeOrPacking = '订单的时间或包装方式有更新'

/** For a cart that has moved unseen, while the page still shows its former place. */
export function whereItGoes(cart: WireCart): string {
  const { store, address } = cart
  const { currentStore, currentAddress } = storeData()
  const isSameStore = store.storecode === (currentStore.storeCode || currentStore.storecode)
  if (!address) return isSameStore ? timeOrPacking : newPlace(cart)
  const isSameAddress = addressLines(address).join() === addressLines(currentAddress).join()
  return isSameStore && isSameAddress ? timeOrPacking : newPlace(cart)
}
