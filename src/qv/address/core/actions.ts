import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { changeAsMember } from '@/common/auth/changeAsMember'
import type { Thunk } from '@/common/base-core/store'
import { newestOnly } from '@/platform/newestOnly'
import { cityService } from '@/qv/selection/cityService'
import { type CallOptions, quietly } from '@/qv/stores/core/PlacesClient'
import type { Whereabouts } from '@/qv/stores/core/wire'
import { addressApi } from './addressApi'
import { type Place, placeOf } from './placeOf'
import { getAddressState, setCurrentLocationInfo, setUserAddress } from './slice'
import type { DeliveryAddress, EditedAddress, NewAddress, StoreQuery } from './wire'

export { confirmSelectAddress, selectAddress, selectCityCode, setNearestStore } from './slice'

/** Unless said otherwise an action fails as its request does, and the customer has been told by then. */

const listings = newestOnly()

/** Reloads the address book; a guest's is empty. */
export const getUserAddress =
  (options?: CallOptions): Thunk<Promise<DeliveryAddress[]>> =>
  async (dispatch) => {
    const isNewest = listings.ask()
    const reply = (await getToken())
      ? await asMember((token) => addressApi.getAddressList(token, options))
      : undefined
    const book = reply?.data ?? { customerId: '', addressList: [], addressMaxNumber: 10 }
    if (isNewest()) dispatch(setUserAddress(book))
    return book.addressList
  }

/** A change that may have counted all the same; `changeAsMember` tells of its failure. */
const untold: CallOptions = { showError: false }

export const addUserAddress =
  ({ address }: { address: NewAddress }) =>
  () =>
    changeAsMember(
      (token) => addressApi.addAddress(token, address, untold),
      // It is there because it has just been added.
      (reply) => ({ ...reply, data: { ...reply.data, exist: false } }),
    )

export const editUserAddress =
  ({ address }: { address: EditedAddress }) =>
  () =>
    changeAsMember((token) => addressApi.updateAddress(token, address, untold))

export const deleteUserAddress =
  (addressId: string): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    if (!(await changeAsMember((token) => addressApi.deleteAddress(token, addressId, untold)))) return false
    listings.forget()
    const book = getAddressState()
    dispatch(setUserAddress({ ...book, addressList: book.addressList.filter(({ id }) => id !== addressId) }))
    return true
  }

export const nearStore = (query: StoreQuery, options?: CallOptions) => async () =>
  (await addressApi.getNearestStore(query, options)).data

/** As `nearStore`, with the whole reply. */
export const getNearStoreForSelf = (query: StoreQuery) => () => addressApi.getNearestStore(query)

export const validateStore = (query: StoreQuery & { storeCode: string }) => () =>
  addressApi.checkAddressStores(query)

/** Code 0 for a place in range. A refusal is an answer, and the caller's to show; any other failure fails. */
export const validateAddress = (query: StoreQuery) => (): Promise<{ code: number }> =>
  addressApi
    .validateCustomerAddress(query, { showError: false })
    .catch((error: { code?: unknown; desc?: string }) => {
      if (!error.desc) throw error
      return { code: Number(error.code) }
    })

export const getCityInfo = (position: Whereabouts) => async () =>
  (await cityService.getCityByRgeoCode(position, { disabledErrTip: true })).data.city

/** Names the place where the phone is. The caller shows a failure. */
export const getCurrentLocationInfo =
  (latitude: number, longitude: number, city: { gbCityCode?: string } = {}): Thunk<Promise<Place>> =>
  async (dispatch) => {
    const { poi } = (await addressApi.getPointBubbleAddress({ latitude, longitude, ...city }, quietly)).data
    const place = poi && placeOf(poi)
    if (!place) throw new Error('no place is known at this position')
    return dispatch(setCurrentLocationInfo(place)).payload as Place
  }

export const setCurrentPosition = ({ latitude, longitude }: { latitude: number; longitude: number }) =>
  getCurrentLocationInfo(latitude, longitude)
