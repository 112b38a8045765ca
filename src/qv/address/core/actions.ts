import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import type { Thunk } from '@/common/base-core/store'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { sureOf } from '@/common/network/sureOf'
import { newestOnly } from '@/platform/newestOnly'
import { cityService } from '@/qv/selection/cityService'
import { type CallOptions, quietly } from '@/qv/stores/core/PlacesClient'
import type { Whereabouts } from '@/qv/stores/core/wire'
import { addressApi } from './addressApi'
import { type Place, placeOf } from './placeOf'
import { getAddressState, setCurrentLocationInfo, setUserAddress } from './slice'
import type { DeliveryAddress, NewAddress, StoreQuery } from './wire'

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

/**
 * Sends a change of the address book. A lost answer is asked for by sending it again, which changes nothing more;
 * only then is a failure told. Answers with nothing when the customer gives up the login.
 */
function change<Reply>(
  send: (token: string, options: CallOptions) => Promise<Reply>,
  again: (reply: Reply) => Reply = (reply) => reply,
): Promise<Reply | undefined> {
  const ask = () => asMember((token) => send(token, { showError: false }))
  return sureOf(ask, async () => {
    const reply = await ask()
    return reply && again(reply)
  }).catch((error) => {
    showErrorMsg(error)
    throw error
  })
}

export const addUserAddress =
  ({ address }: { address: NewAddress }) =>
  () =>
    change(
      (token, options) => addressApi.addAddress(token, address, options),
      // It is there because it has just been added.
      (reply) => ({ ...reply, data: { ...reply.data, exist: false } }),
    )

export const editUserAddress =
  ({ address }: { address: DeliveryAddress }) =>
  () =>
    change((token, options) => addressApi.updateAddress(token, address, options))

export const deleteUserAddress =
  (addressId: string): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    if (!(await change((token, options) => addressApi.deleteAddress(token, addressId, options)))) return false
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
    if (!poi) throw new Error('no place is known at this position')
    return dispatch(setCurrentLocationInfo(placeOf(poi))).payload as Place
  }
