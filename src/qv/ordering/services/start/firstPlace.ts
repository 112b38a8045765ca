/**
 * Where the first cart of a visit goes, and whether its customer is told.
 *
 * - Who names a place or an order is taken there.
 * - Who has only been away for a moment finds place, time and packing as they were.
 * - Later on, the dishes that were left still go where and when they were to go, if they come along.
 * - All others get a cart for where they are, and for now. If nobody can say where that is, it goes where it was to go.
 *
 * Told is what is otherwise than the customer last saw it. Who comes later is told, too, when the cart is still booked,
 * or goes to an address where they are not; so is who has just ordered there for a later time, or has gone elsewhere while
 * the menu lay open.
 */
import { hour, minute } from '@/common/base-core/utilities/durations'
import { metresBetween, toLatLng } from '@/platform/geo'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { addressLines } from '@/qv/address/services/addressUtils'
import { bookedTimeText } from '@/qv/ordering/core/bookedTimeText'
import { FAR_METRES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { newPlace } from '@/qv/ordering/state/cart/placeKey'
import { readRememberedPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import type { WireCart } from '@/qv/ordering/wire/cart'
import type { CartPlace } from '@/qv/ordering/wire/start'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { bookingTimeOf, type Link, namesPlace } from './link'

const MOMENT = 15 * minute
/** After their last change, or after the time that they were booked for. */
const DISHES_STAY = 3 * hour
/** Home and office may lie in neighbouring streets. */
const NEAR_METRES = 300

export interface FirstPlace {
  /** Nothing where the customer's position decides. */
  place?: CartPlace
  /** Where and when the customer has last seen their cart go. */
  seen?: CartPlace
  /** They know that still, or have just named another place. */
  isKnown: boolean
}

/** To be asked before there is a cart. `bringsDishes`: those that the last visit has left come along. */
export function firstPlaceOf(link: Link, bringsDishes: boolean): FirstPlace {
  const { place: left, placedAt, hasDishes } = readRememberedPlace()
  const isMoving = hasDishes && bringsDishes
  if (namesPlace(link)) {
    const place = { storeCode: link.storeCode, bookingDate: bookingTimeOf(link.time), isNamed: true }
    return { place, seen: isMoving ? left : undefined, isKnown: true }
  }
  // An operator orders for somebody else each time.
  if (!left || DataControl.isOrderSecretary()) return { isKnown: false }
  const isRecent = Date.now() < placedAt + MOMENT
  // However long the customer has looked at their order, the menu below it is still where that went.
  const { cartInfo: shown } = cartState()
  const isShown = shown?.store.storecode === left.storeCode && shown?.address?.id === left.addressId
  const isMeant = isMoving && Date.now() < Math.max(placedAt, left.bookingDate ?? 0) + DISHES_STAY
  const place = isRecent || isShown || isMeant ? left : undefined
  return { place, seen: place ?? (hasDishes ? left : undefined), isKnown: isRecent && !left.wasForLater }
}

/** Once the cart is there. `hasReadStore`: a question has just named it. */
export function tellOfPlace(first: FirstPlace, hasReadStore = false) {
  const { cartInfo, appendInfo } = cartState()
  if (!cartInfo || appendInfo.isAppending || DataControl.isEnterprise()) return
  const told = [!hasReadStore && whereNow(first, cartInfo), whenNow(first, cartInfo)]
    .filter(Boolean)
    .join('，')
  if (told) toastInMiddle(told)
}

/** The menu has lain below other pages since, and its customer may have gone elsewhere with the phone. */
export async function tellOfPlaceAfter(leftAt: number) {
  if (Date.now() < leftAt + MOMENT) return
  const before = DataControl.getValue('_lbsInitLatLon')
  const here = await addressLocation.getCurrentLatLon()
  if (!here || (before && metresBetween(before, here) <= NEAR_METRES)) return
  DataControl.setValues('_lbsInitLatLon', here)
  const { cartInfo } = cartState()
  if (!cartInfo) return
  const { address, store } = cartInfo
  const seen = { storeCode: store.storecode, addressId: address?.id }
  if (address) return tellOfPlace({ seen, isKnown: false })
  const there = toLatLng(store.lat, store.lng)
  if (there && metresBetween(here, there) > FAR_METRES) toastInMiddle(`取餐餐厅仍为${store.storename}`)
}

type Placed = Pick<WireCart, 'store' | 'address' | 'time'>

function whereNow({ place, seen, isKnown }: FirstPlace, cart: Placed): string | undefined {
  const { store, address } = cart
  if (!seen || place?.isNamed) return
  if (seen.addressId !== address?.id) return newPlace(cart)
  if (seen.storeCode !== store.storecode) return address ? `已换到${store.storename}为您配送` : newPlace(cart)
  const here = DataControl.getValue('_lbsInitLatLon')
  const there = toLatLng(address?.latitude, address?.longitude)
  const isThere = here && there && metresBetween(here, there) <= NEAR_METRES
  if (isKnown || isThere) return
  if (address) return `将送至${addressLines(address).join(' ').trim()}`
  if (!here) return `取餐餐厅仍为${store.storename}`
}

function whenNow({ seen, isKnown }: FirstPlace, { address, time }: Placed): string | undefined {
  if (seen?.bookingDate && !time.bookingDate)
    return `未沿用原预约时间，改为${address ? '尽快送达' : '现在取餐'}`
  if (seen && !isKnown && time.bookingDate)
    return `预约时间仍为${bookedTimeText(time.bookingDate, Date.now())}`
}
