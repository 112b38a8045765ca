import type { DeliveryAddress, NearestStore, StoreQuery } from '@/qv/address/core/wire'
import type { CurrentStore } from '@/qv/ordering/state/store/slice'
import type { StoreFamily, StoreTypeLook } from '@/qv/ordering/wire/content'

export function getDeliveryStoreCode({ storeCode, storecode, store }: CurrentStore = {}): string {
  return storeCode || storecode || store?.storeCode || store?.storecode || ''
}

export const getDeliveryBookingMerge = ({ bookingMerge, store }: CurrentStore = {}) =>
  bookingMerge ?? store?.bookingMerge

/** Of the two stores of an address, the one that has the code. */
export function findAppendDeliveryStore(nearest: NearestStore | undefined, code: string | number) {
  return [nearest, nearest?.zapStore].find(
    (each) => each && String(getDeliveryStoreCode(each)) === String(code),
  )
}

/** Asks for the store that an order already has, at that order's address. */
export function buildAppendNearestStoreParams({
  address = {},
  bookingDate = 0,
  storeCode,
}: {
  address?: Partial<DeliveryAddress>
  bookingDate?: number
  storeCode?: string
}): StoreQuery {
  const { longitude = '', latitude = '', mainAddress, supplementalAddress, id, addrType } = address
  return {
    mylng: longitude,
    mylat: latitude,
    ...(mainAddress && { mainAddress }),
    ...(supplementalAddress && { supplementalAddress }),
    ...(id && { addressId: id }),
    ...(addrType && { addrType }),
    addressAndStoreEarly: { storeCode },
    ...(bookingDate > 0 && { bookingTime: bookingDate }),
  }
}

/** The list with the entry at its head, and nowhere else. */
export function prependStore<Entry extends { linkId?: string; systemId?: string }>(
  entry: Entry | undefined,
  list: Entry[] = [],
): Entry[] {
  if (!entry) return list
  const key = entry.linkId ? 'linkId' : 'systemId'
  return [entry, ...list.filter((each) => !entry[key] || each[key] !== entry[key])]
}

const familyNames: Record<string, string> = { 28: 'ZAP', 39: '汉堡', 40: '烤串' }

/** What tracking calls stores of this type. */
export function getStoreTrackType(storeType?: string | number, families: StoreFamily[] = []): string {
  if (!storeType) return 'QV'
  const family = families.find(({ storeTypes }) => storeTypes?.split(',').includes(String(storeType)))
  return familyNames[String(family?.storeType)] ?? 'QV'
}

/** The title and the logo under which stores of this type appear. */
export function getStoreConfig(
  store: CurrentStore,
  looks: StoreTypeLook[] = [],
  { defaultTitle = '', defaultLogo = '' } = {},
) {
  const look = looks.find(({ storeType }) => storeType?.includes(String(store.storeType ?? store.stype)))
  return { ...look, title: look?.title || defaultTitle, logo_img: look?.logo_img || defaultLogo }
}
