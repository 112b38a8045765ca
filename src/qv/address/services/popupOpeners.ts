import type { Place } from '@/qv/address/core/placeOf'
import '@/qv/address/core/popLoader'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import { getPopLayer, popName } from '@/qv/ordering-shared/popups/popLayers'

export interface TimeChoice {
  /** 0 is as soon as possible. */
  bookingTime: number
  nearestStore: NearestStore
  /** A ZAP store serves the address as well. */
  hasTowTypeStore: boolean
}

export interface AddressPick extends Partial<TimeChoice> {
  address: DeliveryAddress
  nearestStore: NearestStore
  currentLocationInfo?: Place
  /** `storeTypePopName` and `sceneType` are handed on to the popup in which the time is chosen. */
  storeTypePopName?: string
  sceneType?: string
}

export interface StoreTypeChoice {
  /** 1 the ordinary store, 2 the ZAP store. */
  storeType: number
  currentStore: NearestStore
  isNeedBooking?: boolean
}

/** The popups of a home page; the menu and the settlement have their own. */
export const ADDRESS_POPUP_KEY = {
  ADDRESS_POPUP: popName('home', 'address'),
  ADDRESS_STORE_POPUP: popName('home', 'address_store'),
  BOOKING_POPUP: popName('home', 'address_time'),
}

type OnChoice<Choice> = (choice: Choice) => void

/** Answers with the layer, for a caller that wants to hear of a cancel too. */
function open<Choice extends object>(name: string, onChoice: OnChoice<Choice>, params: object) {
  return getPopLayer<object, Choice>(name).confirm(onChoice).open(params)
}

export const changeAddress = (onChoice: OnChoice<AddressPick>, params = {}, sceneType = 'home') =>
  open(ADDRESS_POPUP_KEY.ADDRESS_POPUP, onChoice, { sceneType, ...params })

export const selectAddressStoreType = (
  onChoice: OnChoice<StoreTypeChoice>,
  params = {},
  name = ADDRESS_POPUP_KEY.ADDRESS_STORE_POPUP,
  sceneType = 'home',
) => open(name, onChoice, { sceneType, ...params })

export const selectAddressBookingTime = (onChoice: OnChoice<TimeChoice>, params = {}, sceneType = 'home') =>
  open(ADDRESS_POPUP_KEY.BOOKING_POPUP, onChoice, { sceneType, ...params })
