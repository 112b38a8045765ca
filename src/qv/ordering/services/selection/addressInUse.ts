import { getToken } from '@/common/auth/baseAuth'
import { store } from '@/common/base-core/store/store'
import { getUserAddress, nearStore } from '@/qv/address/core/actions'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { splitStores, whyNoStore } from '@/qv/address/popups/addressStores'
import { getEntAddress } from '@/qv/ordering/core/company'
import type { PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { showDeliveryPlace } from '@/qv/ordering/services/cartPlace'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { applyAddress } from './applyAddress'
import { bookedTime, isAppending } from './popups'

/** The running order keeps a copy of its address, which the customer may change or delete in the address book. */

const where = ['latitude', 'longitude'] as const
const whoAndWhere = [...where, 'mainAddress', 'supplementalAddress', 'name', 'phone', 'gender'] as const

const isSame = (
  fields: readonly (keyof DeliveryAddress)[],
  one: Partial<DeliveryAddress>,
  other: Partial<DeliveryAddress>,
) => fields.every((field) => String(one[field] ?? '') === String(other[field] ?? ''))

/**
 * The order's address as the book has it now; nothing when it is no saved one, or no more. It may have been changed on
 * another phone. Only a book that was read tells: without one (no answer, a login under way) the copy stands, and the
 * server decides.
 */
export async function savedAddress(): Promise<Partial<DeliveryAddress> | undefined> {
  const { currentAddress } = storeData()
  if (!currentAddress.id) return
  // An addition to a placed order goes where that order goes, whatever became of the address.
  if (isAppending()) return currentAddress
  if (DataControl.isEnterprise()) return getEntAddress()
  const book = await store
    .dispatch(getUserAddress({ showBusy: false, showError: false, timeout: 3000 }))
    .catch(() => undefined)
  return book && (await getToken()) ? book.find(({ id }) => id === currentAddress.id) : currentAddress
}

/** What the book and the cart said once that had gone along: some services write the order's copy otherwise. */
let followed = ''

function noteOf(saved: Partial<DeliveryAddress>) {
  const { id, address } = cartState().cartInfo ?? {}
  return [id, ...whoAndWhere.flatMap((field) => [saved[field], address?.[field]])].join('\n')
}

export const isAddressChanged = (saved: Partial<DeliveryAddress>) =>
  !isSame(whoAndWhere, saved, storeData().currentAddress) && noteOf(saved) !== followed

/** The place stays on the screen; the customer is asked for an address before they pay. */
function forgetAddress() {
  const { currentAddress, currentStore, bookingTime } = storeData()
  const { latitude, longitude, gbCityCode, mainAddress } = currentAddress
  const address = { latitude, longitude, gbCityCode, mainAddress }
  showDeliveryPlace({ address, nearestStore: currentStore, bookingTime })
}

async function storeFor(address: Partial<DeliveryAddress>): Promise<NearestStore | undefined> {
  const { currentAddress, currentStore } = storeData()
  if (isSame(where, address, currentAddress)) return currentStore
  const {
    id: addressId,
    latitude: mylat = '',
    longitude: mylng = '',
    mainAddress,
    supplementalAddress,
  } = address
  const query = { addressId, mylat, mylng, mainAddress, supplementalAddress }
  const found = await store.dispatch(nearStore(query)).catch(() => undefined)
  if (found?.storeCode) return splitStores(found).ordinary
  if (found) toastInMiddle(whyNoStore(found))
}

/** Takes the running order along to where the book now has its address. Answers with nothing when it stays. */
export async function followAddressBook(pageType: PageType): Promise<CartReply | undefined> {
  const { currentAddress } = storeData()
  if (!currentAddress.id) return
  const address = await savedAddress()
  const isOvertaken = storeData().currentAddress !== currentAddress
  if (isOvertaken || (address && !isAddressChanged(address))) return
  const nearestStore = address && (await storeFor(address))
  if (!nearestStore) return void forgetAddress()
  const result = await applyAddress({ address, nearestStore, bookingTime: bookedTime() }, pageType)
  if (result.cart) followed = noteOf(address)
  return result
}
