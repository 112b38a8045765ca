import { createNewDeliveryOrder, createNewOrder } from '@/qv/ordering/services/createOrder'
import { getCurrentAddress, getNearStore, validStore } from '@/qv/ordering/services/selection/lookUps'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import type { IsWanted } from './byLocation'
import { bookingTimeOf, type Link } from './link'
import { applyRecommendStoreState } from './placeState'

const first = { isInitStore: true, isShowLoading: false }

/** Starts straight from the address or store that a link names. False when it leads nowhere, or nobody waits for it. */
export const PreloadService = {
  async getAddressInfo({ addressId, time }: Link, isWanted: IsWanted): Promise<boolean> {
    const address = addressId && (await getCurrentAddress(addressId))
    if (!address) return false
    const { mainAddress, supplementalAddress, addrType, longitude: mylng, latitude: mylat } = address
    const bookingTime = bookingTimeOf(time)
    const query = { mylng, mylat, mainAddress, supplementalAddress, addrType, addressId, bookingTime }
    const nearestStore = await getNearStore(query)
    if (!nearestStore || !isWanted()) return false
    return Boolean((await createNewDeliveryOrder({ address, nearestStore, bookingTime, ...first })).cart)
  },

  async getStoreInfo({ storeCode, time }: Link, isWanted: IsWanted): Promise<boolean> {
    const storeInfo = storeCode && (await validStore(storeCode))
    if (!isWanted()) return false
    if (!storeInfo) {
      toastInMiddle('没有找到这家餐厅，请看看附近的餐厅')
      return false
    }
    const bookingTime = bookingTimeOf(time)
    // A store that is closed is still the one that the customer asked for: the menu offers to book it.
    if (!applyRecommendStoreState(storeInfo, bookingTime)) return true
    return Boolean((await createNewOrder({ storeInfo, bookingTime, ...first })).cart)
  },
}
