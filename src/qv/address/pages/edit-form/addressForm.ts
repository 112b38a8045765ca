import { changedFields } from '@/common/base-core/utilities/changedFields'
import { decoded } from '@/common/base-core/utilities/decoded'
import { isMobile } from '@/common/base-core/utilities/isMobile'
import type { Place } from '@/qv/address/core/placeOf'
import type { PreferredRestaurant } from '@/qv/address/services/bulkDelivery'

export interface AddressForm {
  add: boolean
  id?: string
  gbCityCode: string
  cityCode?: string
  cityName?: string
  longitude: number | string
  latitude: number | string
  gender: number
  addrType?: string
  mainAddress: string
  supplementalAddress: string
  name: string
  phone: string
  houseNumber: number
  label: string
  /** The place is a street, whose position depends on the house number. */
  isStreet?: boolean
  provinceCityDistrictAddresses: string
  /** The restaurant that is to bring the food, in a bulk delivery. */
  restaurant?: PreferredRestaurant
}

export type EditParams = Record<string, string | undefined>

export function formOf(params: EditParams): AddressForm {
  const given = params.add ? {} : params
  const { id, gbCityCode = '', cityCode, cityName, longitude = '', latitude = '', addrType } = given
  const { storeCode, storeName } = given
  return {
    id,
    gbCityCode,
    cityCode,
    cityName,
    longitude,
    latitude,
    addrType,
    add: Boolean(params.add),
    gender: Number.parseInt(given.gender ?? '', 10) || 0,
    mainAddress: decoded(given.mainAddress),
    supplementalAddress: decoded(given.supplementalAddress),
    name: decoded(given.name),
    phone: (given.phone ?? '').trim(),
    houseNumber: 9999,
    label: decoded(given.tag),
    provinceCityDistrictAddresses: '',
    restaurant: storeCode ? { storeCode, storeName: decoded(storeName) } : undefined,
  }
}

/** What a chosen place changes in the form. */
export function placeFields(place: Place): Partial<AddressForm> {
  const { gbCityCode, cityCode, cityName, longitude, latitude, mainAddress, isStreet } = place
  const provinceCityDistrictAddresses = place.provinceCityDistrictAddresses ?? ''
  return {
    gbCityCode,
    cityCode,
    cityName,
    longitude,
    latitude,
    mainAddress,
    isStreet,
    provinceCityDistrictAddresses,
  }
}

/** Who edits the house number has seen its street. */
const door: (keyof AddressForm)[] = [
  ...(['mainAddress', 'supplementalAddress', 'latitude', 'longitude'] as const),
  ...(['gbCityCode', 'cityCode', 'addrType'] as const),
]

export const changesOf = (opened: AddressForm, now: AddressForm) => changedFields(opened, now, door)

export const messages = {
  validShowMainAddress: '请选择送餐地址',
  validShowName: '请填写联系人姓名',
  validShowPhone: '请填写正确的手机号',
}

export type ErrorMark = keyof typeof messages

/** The first thing that is missing. */
export function validate({ mainAddress, name, phone }: Pick<AddressForm, 'mainAddress' | 'name' | 'phone'>) {
  const validKey: ErrorMark | '' = !mainAddress
    ? 'validShowMainAddress'
    : !name.trim()
      ? 'validShowName'
      : isMobile(phone)
        ? ''
        : 'validShowPhone'
  return { valid: !validKey, msg: validKey && messages[validKey], validKey }
}
