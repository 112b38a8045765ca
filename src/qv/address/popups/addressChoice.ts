import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import { actions, getAddressState } from '@/qv/address/core'
import { EventNames } from '@/qv/address/core/constants'
import { checkAddressIsFullBooking } from '@/qv/address/core/fullBooking'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { ADDRESS_PAGES } from '@/qv/address/services/pageNames'
import type { AddressPick } from '@/qv/address/services/popupOpeners'
import type { PopupControls } from '@/qv/ordering-shared/popups/Popup'
import { getPopLayer, isStillOpen } from '@/qv/ordering-shared/popups/popLayers'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { checkIsAvailableInBookingArr } from '@/qv/stores/core/bookingTimes'
import { quietly } from '@/qv/stores/core/PlacesClient'
import { kxEvent, tdEvent } from '@/qv/stores/core/tracking'
import { askStoreType, ofStoreType, SLOT_IS_FULL, splitStores, whyNoStore, ZAP } from './addressStores'

/** From a tap on an address to the store and time that go with it. Much of it happens while the popup is hidden. */

export interface AddressPickerProps extends PopupControls<AddressPick> {
  sceneType?: string
  selectedAddressId: string
  customerAddress?: Partial<DeliveryAddress> | null
  bookingTime?: number
  selfStoreAB?: string
  storeTypePopName?: string
  deliveryType?: number | string
  /** "1": a time is always asked for. */
  disableValidateStore?: string
  /** A store that cannot deliver at once does not by itself make the customer choose a time. */
  disableStoreCheck?: boolean
  /** These two when the popup opens again: the address that stands first, and why it was not taken. */
  sortAddressId?: string
  hindrance?: 'closed' | 'booking'
}

/** The edit page has slid away by then. */
const reopenAfter = 600

export function track(action: string, { sceneType }: AddressPickerProps, params: object = {}) {
  const pagetype = sceneType === 'menu' ? 'menu' : sceneType === 'settlement' ? 'confirmorder' : ''
  tdEvent(`addressfloating_${action}_click`, { pagetype })
  kxEvent(`addressfloating_${action}`, { params: { ...params, pagetype } })
}

export const experimentOf = ({ selfStoreAB }: AddressPickerProps) => ({
  scenetype: selfStoreAB === '1' ? 'A' : 'B',
})

/** Closed, and not to be booked either. */
const isOutOfService = ({ reminders }: NearestStore) => reminders?.tipTypeV2 === 25

const isOutsideHours = ({ bookingMerge, bookingExt }: NearestStore, time?: number) =>
  Boolean(time) &&
  !checkIsAvailableInBookingArr({ bookingArr: bookingMerge?.bookingArr, timeCur: bookingExt?.timeCur }, time)

/** Nothing when the lookup fails, which the request layer shows. */
const isFull = (
  address: DeliveryAddress,
  store: NearestStore,
  { bookingTime, deliveryType }: AddressPickerProps,
) =>
  checkAddressIsFullBooking(
    { mylat: address.latitude, mylng: address.longitude, ...ofStoreType(store) },
    bookingTime,
    deliveryType,
  ).catch(() => undefined)

/** Answers with the address's store; where there is none, the customer has been told why. */
async function handleSelectAddress(
  address: DeliveryAddress,
  isWanted = () => true,
): Promise<NearestStore | undefined> {
  const {
    id: addressId,
    latitude: mylat,
    longitude: mylng,
    mainAddress,
    supplementalAddress,
    addrType,
  } = address
  const nearestStore = await actions
    .nearStore({ mylat, mylng, mainAddress, supplementalAddress, addressId, addrType })
    .then((data) => data ?? {})
    .catch(() => undefined)
  if (!nearestStore || !isWanted()) return
  if (!nearestStore.storeCode) return void toastInMiddle(whyNoStore(nearestStore))
  actions.selectAddress({ address, nearestStore })
  return nearestStore
}

function reopen(name: string, params: object = {}, delay = 0) {
  const layer = getPopLayer(name)
  const afresh = { ...layer.openParams, sortAddressId: undefined, hindrance: undefined, ...params }
  // The page may be gone by then.
  setTimeout(() => layer._ref && !layer._ref.state.opened && layer.reLaunch(afresh), delay)
}

export async function handleConfirm(
  address: DeliveryAddress,
  found: NearestStore,
  props: AddressPickerProps,
  isWanted = () => true,
) {
  const { bookingTime, storeTypePopName, sceneType, onConfirm } = props
  actions.confirmSelectAddress(true)
  const { ordinary, zap } = splitStores(found)
  if (zap) props.onHide()
  const picked = zap && (await askStoreType([ordinary, zap], props))
  // An order without an address still needs one, such as that which was just saved.
  if (zap && !picked) return props.selectedAddressId ? props.onClose() : reopen(props.name)

  const nearestStore = picked?.currentStore ?? ordinary
  const choice = { currentLocationInfo: getAddressState().currentLocationInfo, nearestStore, address }
  const askForTime = () => onConfirm({ ...choice, bookingTime, storeTypePopName, sceneType }, true)
  const needsBooking =
    picked?.storeType === ZAP ? picked.isNeedBooking : !nearestStore.bookingExt?.boolImmediate
  if (
    props.disableValidateStore === '1' ||
    (needsBooking && !props.disableStoreCheck) ||
    isOutsideHours(nearestStore, bookingTime)
  )
    return askForTime()

  const full = await isFull(address, nearestStore, props)
  if (!zap && !isWanted()) return
  if (full === undefined) return reopen(props.name)
  if (full) {
    toastInMiddle(SLOT_IS_FULL)
    return askForTime()
  }
  track('confirm', props, experimentOf(props))
  onConfirm({ ...choice, bookingTime: bookingTime || 0, hasTowTypeStore: Boolean(zap) }, false)
}

export async function chooseAddress(address: DeliveryAddress, props: AddressPickerProps) {
  const isWanted = () => isStillOpen(props.name)
  const store = await handleSelectAddress(address, isWanted)
  if (!store) return
  if (isOutOfService(store) && !store.zapStore) toastInMiddle(store.reminders?.storeStatus || '餐厅休息中')
  else await handleConfirm(address, store, props, isWanted)
}

/** Makes way for the edit page. What is saved there is chosen; otherwise the popup comes back. */
export async function handleNavigateToEdit(params: object, props: AddressPickerProps) {
  props.onHide()
  const saved = await choiceOnPage(ADDRESS_PAGES.EDIT, params, EventNames.onSaveAddressSuccess)
  const comeBack = (more?: object) => reopen(props.name, more, reopenAfter)
  if (!saved || saved.editBack) return comeBack()

  const book = await actions.getUserAddress(quietly).catch(() => [])
  const address = book.find(({ id }) => id === saved.address?.id) ?? saved.address
  if (!address?.id) return comeBack()
  const sortAddressId = saved.isExist ? address.id : undefined
  const store = await handleSelectAddress(address)
  if (!store) return comeBack({ sortAddressId })
  if (isOutOfService(store)) return comeBack({ address, sortAddressId, hindrance: 'closed' })
  const full = isOutsideHours(store, props.bookingTime) || (await isFull(address, store, props))
  if (full !== false) return comeBack({ address, sortAddressId, hindrance: full && 'booking' })
  await handleConfirm(address, store, props)
}
