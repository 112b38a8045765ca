import { actions } from '@/qv/address/core'
import { getAddressFullBookingTime } from '@/qv/address/core/fullBooking'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { TimeChoice } from '@/qv/address/services/popupOpeners'
import type { PopupControls } from '@/qv/ordering-shared/popups/Popup'
import { isStillOpen } from '@/qv/ordering-shared/popups/popLayers'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { isListed } from '@/qv/stores/core/checkIsFullBooking'
import type { TimesByDay } from '@/qv/stores/core/wire'
import {
  askStoreType,
  getStoreType,
  ofStoreType,
  SLOT_IS_FULL,
  splitStores,
  whyNoStore,
  ZAP,
} from './addressStores'

export interface AddressTimeProps extends PopupControls<TimeChoice> {
  sceneType?: string
  /** Of the address; without them the store is not looked up again. */
  latitude?: number | string
  longitude?: number | string
  currentAddress?: Partial<DeliveryAddress>
  nearestStore: NearestStore
  bookingTime?: number
  preferForTime?: { prefer?: string }
  filterStoreCode?: string
  storeTypePopName?: string
  /** 1: the opener has fixed the store. */
  deliveryType?: number
  /** The popup opens again after one of these was refused. */
  fullBookingTime?: TimesByDay
}

interface Outcome {
  choice?: TimeChoice
  /** The time is one of these. */
  full?: TimesByDay
  /** The popup has made way for the choice of a store. */
  isHidden?: boolean
  isGivenUp?: boolean
}

/** Of an address's two stores the one that the customer has settled on; nothing while that is open. */
export function chosenStore(found: NearestStore, prefer?: string): NearestStore | undefined {
  const { ordinary, zap } = splitStores(found)
  if (!zap) return ordinary
  const preferred = prefer && [ordinary, zap].find(({ storeCode }) => storeCode === prefer)
  if (preferred) return preferred
  if (getStoreType()) return getStoreType() === ZAP ? zap : ordinary
}

/** Finds the store that delivers at that time. Where there is no choice, the customer has been told why. */
export async function settleTime(bookingTime: number, props: AddressTimeProps): Promise<Outcome> {
  const { latitude: mylat, longitude: mylng, currentAddress = {}, filterStoreCode, deliveryType } = props
  if (deliveryType === 1 || !mylat || !mylng)
    return { choice: { bookingTime, nearestStore: props.nearestStore, hasTowTypeStore: false } }

  const { id: addressId, mainAddress, supplementalAddress, addrType } = currentAddress
  const prefer = props.preferForTime?.prefer
  const found = await actions
    .nearStore({
      mylng,
      mylat,
      mainAddress,
      supplementalAddress,
      addressId,
      addrType,
      filterStoreCode,
      bookingTime: bookingTime || undefined,
      addressAndStoreEarly: prefer ? { storeCode: prefer } : undefined,
    })
    .then((data) => data ?? {})
    .catch(() => undefined)
  if (!found || !isStillOpen(props.name)) return {}

  const { ordinary, zap } = splitStores(found)
  let nearestStore = chosenStore(found, prefer)
  const isHidden = !nearestStore
  if (!nearestStore && zap) {
    props.onHide()
    nearestStore = (await askStoreType([ordinary, zap], props))?.currentStore
  }
  if (!nearestStore) return { isGivenUp: true }
  if (!nearestStore.storeCode) {
    toastInMiddle(whyNoStore(nearestStore))
    return { isHidden }
  }

  if (bookingTime) {
    const ofPreferred = nearestStore.storeCode === prefer ? prefer : undefined
    const query = {
      mylng,
      mylat,
      ...ofStoreType(nearestStore),
      filterStoreCode: filterStoreCode ?? ofPreferred,
    }
    const full = await getAddressFullBookingTime(query, deliveryType)
    if (!full) return { isHidden }
    if (!isHidden && !isStillOpen(props.name)) return {}
    if (isListed(full, bookingTime)) {
      toastInMiddle(SLOT_IS_FULL)
      return { isHidden, full }
    }
  }
  return { choice: { bookingTime, nearestStore, hasTowTypeStore: Boolean(zap) } }
}
