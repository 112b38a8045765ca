import { changedFields } from '@/common/base-core/utilities/changedFields'
import { isMobile } from '@/common/base-core/utilities/isMobile'
import type { ModifyData } from '@/qv/orderDetails/model/view'
import type { ModifyFields } from '@/qv/orderDetails/wire/order'

interface ServingStore {
  storeCode?: string
  stype?: string | number
}

/** Where a delivery goes, with the stores that deliver there. */
export interface Destination {
  address: string
  latitude?: number
  longitude?: number
  storeInfo?: ServingStore
  zapStoreInfo?: ServingStore
}

export type Texts = Record<'linkman' | 'phone' | 'remark' | 'dinnerwareComment' | 'houseNumber', string>

/** The route's text; what is no record counts as an empty one. */
export function readModifyData(text = ''): Partial<ModifyData> {
  try {
    return { ...JSON.parse(text) }
  } catch {
    return {}
  }
}

const asText = (value: unknown) => (typeof value === 'string' ? value : '')

export const textsOf = (data: Partial<ModifyData>): Texts => ({
  linkman: asText(data.linkman),
  phone: asText(data.phone),
  remark: asText(data.remark),
  dinnerwareComment: asText(data.dinnerwareComment),
  houseNumber: asText(data.houseNumber),
})

/** The order's own store has accepted the place that the order started with. */
export function destinationOf(data: Partial<ModifyData>): Destination {
  const { latitude, longitude, storeCode, stype } = data
  return { address: asText(data.streetName), latitude, longitude, storeInfo: { storeCode, stype } }
}

export const errorsOf = (texts: Texts, { hasHouseNumber }: { hasHouseNumber: boolean }): Partial<Texts> => ({
  ...(hasHouseNumber && !texts.houseNumber.trim() && { houseNumber: '请填写门牌号' }),
  ...(!texts.linkman.trim() && { linkman: '请填写联系人姓名' }),
  ...(!isMobile(texts.phone) && { phone: '请填写正确的手机号' }),
})

export const isServedBy = ({ storeInfo, zapStoreInfo }: Destination, { storeCode, stype }: ServingStore) =>
  Boolean(storeCode && stype) &&
  [storeInfo, zapStoreInfo].some(
    (store) => store?.storeCode === storeCode && String(store?.stype) === String(stype),
  )

export function fieldsOf(texts: Texts, destination?: Destination): ModifyFields {
  const contact = {
    linkman: texts.linkman.trim(),
    phone: texts.phone,
    remark: texts.remark.trim(),
    dinnerwareComment: texts.dinnerwareComment.trim(),
  }
  if (!destination) return contact
  const { address, latitude, longitude } = destination
  const houseNumber = texts.houseNumber.trim()
  return {
    ...contact,
    streetName: address,
    address1: address,
    address2: houseNumber,
    houseNumber,
    latitude,
    longitude,
  }
}

/** A house number belongs to its street. */
const door = ['streetName', 'address1', 'address2', 'houseNumber', 'latitude', 'longitude'] as const

export const changesOf = (opened: ModifyFields, now: ModifyFields) => changedFields(opened, now, [...door])
