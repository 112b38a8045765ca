/*
 * Keeps the address state in the store: the address book, the chosen address and city, and where
 * the phone is. `Payloads` names the actions and what they carry; the creators and the action
 * union take their types from it, so a new action starts there. Importing the module injects the
 * reducer, which has to happen before `getAddressState` can find its slice.
 */
import { createAction, store } from '@/common/base-core/store'
import type { GpsLocation } from './addressLocation'
import type { Place } from './placeOf'
import type { AddressBook, DeliveryAddress, NearestStore } from './wire'

/**
 * The same text is written out in `Slices`, in `AddressAction` and in the reducer's cases, so a
 * change here must be made there too.
 */
export const ADDRESS = 'oru_address'

export interface SelectedCity {
  cityCode?: string
  cityName?: string
  gbCityCode?: string
  longitude?: number | string
  latitude?: number | string
}

interface AddressState extends AddressBook {
  selectCityInfo: SelectedCity
  currentLocationInfo?: Place
  gpsLocation: GpsLocation | null

  // Only callers outside read what follows.
  nearestStore: NearestStore
  yellowTip: string
  selectedAddress: Partial<DeliveryAddress>
  isConfirmSelectAddress: boolean
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    oru_address: AddressState
  }
}

const initialState: AddressState = {
  customerId: '',
  phone: '',
  addressList: [],
  addressMaxNumber: 10,
  nearestStore: {},
  yellowTip: '小黄条占位',
  selectedAddress: {},
  selectCityInfo: {},
  gpsLocation: null,
  isConfirmSelectAddress: false,
}

interface Payloads {
  GET_USER_ADDRESS: AddressBook
  SELECT_ADDRESS: { address: Partial<DeliveryAddress>; nearestStore: NearestStore }
  SET_NEAREST_STORE: { nearestStore: NearestStore }
  SET_CITY_INFO: SelectedCity & { gpsLocation?: GpsLocation }
  SET_CURR_LOC_INFO: Place | undefined
  IS_CONFIRM_SELECT_ADDRESS: boolean
}

type Name = keyof Payloads
/**
 * A union with one member per name, so that a test on `type` also narrows `payload` to the
 * matching entry.
 */
type AddressAction = {
  [Each in Name]: { type: `oru_address-${Each}`; payload?: Payloads[Each]; error?: boolean }
}[Name]

const creator = <Each extends Name>(name: Each) => createAction<Payloads[Each]>(`${ADDRESS}-${name}`)

export const setUserAddress = creator('GET_USER_ADDRESS')
export const selectAddress = creator('SELECT_ADDRESS')
export const setNearestStore = creator('SET_NEAREST_STORE')
export const selectCityCode = creator('SET_CITY_INFO')
export const setCurrentLocationInfo = creator('SET_CURR_LOC_INFO')
export const confirmSelectAddress = creator('IS_CONFIRM_SELECT_ADDRESS')

function reducer(state = initialState, action: AddressAction): AddressState {
  // This action and the next come before the payload check because an empty payload means
  // something to them: undefined clears the place, and false takes the confirmation back.
  if (action.type === 'oru_address-SET_CURR_LOC_INFO')
    return { ...state, currentLocationInfo: action.payload }
  if (action.type === 'oru_address-IS_CONFIRM_SELECT_ADDRESS')
    return { ...state, isConfirmSelectAddress: Boolean(action.payload) }
  if (!action.payload || action.error) return state
  switch (action.type) {
    case 'oru_address-GET_USER_ADDRESS': {
      // The book is replaced, not merged: a reply without `phone` leaves '', and one without
      // `addressMaxNumber` leaves undefined, not the initial 10.
      const {
        addressList = [],
        addressMaxNumber,
        customerId,
        phone = '',
        isCustomerApiDemotion,
      } = action.payload
      return { ...state, addressList, addressMaxNumber, customerId, phone, isCustomerApiDemotion }
    }
    case 'oru_address-SELECT_ADDRESS':
      return { ...state, selectedAddress: action.payload.address, nearestStore: action.payload.nearestStore }
    case 'oru_address-SET_NEAREST_STORE':
      return { ...state, nearestStore: action.payload.nearestStore }
    case 'oru_address-SET_CITY_INFO': {
      const {
        cityCode,
        cityName,
        gbCityCode = '',
        longitude = '',
        latitude = '',
        gpsLocation,
      } = action.payload
      const selectCityInfo = { cityCode, cityName, gbCityCode, longitude, latitude }
      // A city chosen without a `gpsLocation` keeps the one already known. An empty object is not
      // nullish, so it does replace it.
      return { ...state, selectCityInfo, gpsLocation: gpsLocation ?? state.gpsLocation }
    }
    default:
      return state
  }
}

store.injectReducer({ [ADDRESS]: reducer })

export const getAddressState = (): AddressState => store.getState()[ADDRESS]
