import type { WireCart } from '@/qv/ordering/wire/cart'

/** Equal for carts that go from the same store to the same address at the same time. */
export const placeKey = ({ store, address, time }: Partial<Pick<WireCart, 'store' | 'address' | 'time'>>) =>
  JSON.stringify([store?.storecode, address?.id, address?.latitude, address?.longitude, time?.bookingDate])
