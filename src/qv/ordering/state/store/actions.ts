import type { Thunk } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { commonData } from '@/qv/ordering/state/common/slice'
import type { DeliveryPlace } from '@/qv/ordering/wire/start'
import { deliveryShowInfos, hasBookableTime, takeoutShowInfos } from './showInfos'
import {
  type CurrentStore,
  doUpdateStoreData,
  storeData,
  updateCurrentAddress,
  updateCurrentStore,
} from './slice'

/** Readers ask for a store's code and type in either spelling. */
function spelledOut(record: CurrentStore): CurrentStore {
  const code = record.storecode || record.storeCode
  if (!code) return record
  return {
    ...record,
    storecode: code,
    storeCode: code,
    storeType: String(record.stype ?? record.storeType ?? ''),
  }
}

/** Makes it the store where the food is fetched. */
export const updateStoreAction =
  (store: CurrentStore): Thunk<void> =>
  (dispatch) => {
    dispatch(updateCurrentStore(spelledOut(store)))
    dispatch(doUpdateStoreData({ enableBooking: hasBookableTime(store.bookingExt?.bookingArr) }))
  }

/** Makes it the address where the food goes, with the store that brings it. */
export const updateAddressAction =
  (address: Partial<DeliveryAddress>, nearestStore: NearestStore): Thunk<void> =>
  (dispatch) => {
    const current = spelledOut({ ...nearestStore.store, ...nearestStore })
    dispatch(updateCurrentAddress(address))
    dispatch(updateCurrentStore(current))
    dispatch(doUpdateStoreData({ enableBooking: hasBookableTime(current.bookingMerge?.bookingArr) }))
  }

/** Words the place for the headers; the booking time must be in the slice by then. */
export const updateStoreShowInfos =
  (place: DeliveryPlace | { storeRecommend: CurrentStore }): Thunk<void> =>
  (dispatch) => {
    const { bookingTime } = storeData()
    const { syncTime } = commonData()
    const storeShowInfos =
      'storeRecommend' in place
        ? takeoutShowInfos(place.storeRecommend, bookingTime, syncTime)
        : deliveryShowInfos(place.addressCombine, place.webNearestStore, bookingTime, syncTime)
    dispatch(doUpdateStoreData({ storeShowInfos }))
  }

/** The same place, as it is worded now. */
export const renewShowInfos = (): Thunk<void> => (dispatch) => {
  const { currentStore, currentAddress, storeShowInfos } = storeData()
  if (!storeShowInfos.mainTitle) return
  const place = DataControl.isDeliveryBrand()
    ? { addressCombine: currentAddress, webNearestStore: currentStore }
    : { storeRecommend: currentStore }
  dispatch(updateStoreShowInfos(place))
}
