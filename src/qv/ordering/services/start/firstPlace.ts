/**
 * Where the first cart of a visit goes, and whether its customer is told.
 *
 * - Who names a place or an order is taken there.
 * - Who has only been away for a moment finds place, time and packing as they were.
 * - Later on, the dishes that were left still go where and when they were to go, if they come along.
 * - All others get a cart for where they are, and for now. If nobody can say where that is, it goes where it was to go.
 *
 * Told is what is otherwise than the customer last saw it. What has stayed (where the cart goes, unless they are there, and
 * when, if it is booked) is told to who has not seen it for an hour, and sooner to who has gone elsewhere since. Who has ordered
 * expects the next cart to go there, too, only for a moment, and not at all if that was for later.
 */
import { trueTime } from '@/common/base-core/utilities/clock'
import { hour, minute } from '@/common/base-core/utilities/durations'
import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { addressLines } from '@/qv/address/services/addressUtils'
import { bookedTimeText } from '@/qv/ordering/core/bookedTimeText'
import { FAR_METRES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { newPlace, placeKey } from '@/qv/ordering/state/cart/placeKey'
import { readRememberedPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import type { WireCart } from '@/qv/ordering/wire/cart'
import type { CartPlace } from '@/qv/ordering/wire/start'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { bookingTimeOf, type Link, namesPlace } from './link'

const MOMENT = 15 * minute
/** After their last change, or after the time that they were booked for. */
const DISHES_STAY = 3 * hour
/** Who stays where they are remembers for so long what they have seen. */
const STAYS_KNOWN = hour
/** Home and office may lie in neighbouring streets. */
const NEAR_METRES = 300
/** Another message has gone by then. */
const NEXT_TURN = 2000

export interface FirstPlace {
  /** Nothing where the customer's position decides. */
  place?: CartPlace
  /** Where and when the customer has last seen their cart go. */
  seen?: CartPlace
  /** Nothing where they may not expect the next one to go there. */
  seenAt?: number
  seenFrom?: LatLng
  /** Dishes of hours ago stay behind. That this cart goes elsewhere is no news. */
  isOver?: boolean
}

/** To be asked before there is a cart. `bringsDishes`: those that the last visit has left come along. */
export function firstPlaceOf(link: Link, bringsDishes: boolean): FirstPlace {
  const { place: left, placedAt, placedFrom, hasDishes } = readRememberedPlace()
  const isMoving = hasDishes && bringsDishes
  if (namesPlace(link)) {
    const place = { storeCode: link.storeCode, bookingDate: bookingTimeOf(link.time), isNamed: true }
    return { place, seen: isMoving ? left : undefined, seenAt: Date.now() }
  }
  // An operator orders for somebody else each time.
  if (!left || DataControl.isOrderSecretary()) return {}
  const isRecent = Date.now() < placedAt + MOMENT
  // However long the customer has looked at their order, the menu below it is still where that went.
  const { cartInfo: shown } = cartState()
  const isShown = shown?.store.storecode === left.storeCode && shown?.address?.id === left.addressId
  const isMeant = Date.now() < placedAt + DISHES_STAY || trueTime() < (left.bookingDate ?? 0) + DISHES_STAY
  const place = isRecent || isShown || (isMoving && isMeant) ? left : undefined
  const seen = place ?? (hasDishes ? left : undefined)
  const isOver = !place && !isMoving && !isMeant
  return { place, seen, seenAt: left.wasForLater ? undefined : placedAt, seenFrom: placedFrom, isOver }
}

/** Once the cart is there. `hasReadStore`: a question has just named it. */
export function tellOfPlace(first: FirstPlace, hasReadStore = false) {
  const { cartInfo, appendInfo } = cartState()
  if (!cartInfo || appendInfo.isAppending || DataControl.isEnterprise()) return
  if (first.isOver && DataControl.getValue('_lbsInitLatLon')) return
  const told = [!hasReadStore && whereNow(first, cartInfo), whenNow(first, cartInfo)]
    .filter(Boolean)
    .join('，')
  if (!told) return
  const key = placeKey(cartInfo)
  const tellAgain = () => placeKey(cartState().cartInfo ?? {}) === key && toastInMiddle(told)
  // A coupon that comes along has a message of its own.
  toastInMiddle(told, () => setTimeout(tellAgain, NEXT_TURN))
}

/** The menu has lain below other pages since, and its customer may have gone elsewhere with the phone. */
export async function tellOfPlaceAfter(leftAt: number) {
  if (Date.now() < leftAt + MOMENT) return
  const seenAt = DataControl.getValue('hasOrdered') ? undefined : leftAt
  const seenFrom = DataControl.getValue('_lbsInitLatLon')
  // A visit that has done without a position does not ask for the permission now.
  const here = seenFrom && (await addressLocation.getCurrentLatLon())
  if (here) DataControl.setValues('_lbsInitLatLon', here)
  const { cartInfo } = cartState()
  const seen = cartInfo && { storeCode: cartInfo.store.storecode, addressId: cartInfo.address?.id }
  if (seen) tellOfPlace({ seen, seenAt, seenFrom })
}

type Placed = Pick<WireCart, 'store' | 'address' | 'time'>

function isKnown({ seenAt = 0, seenFrom }: FirstPlace): boolean {
  const here = DataControl.getValue('_lbsInitLatLon')
  const hasStayed = !here || (seenFrom && metresBetween(seenFrom, here) <= NEAR_METRES)
  return Date.now() < seenAt + (hasStayed ? STAYS_KNOWN : MOMENT)
}

function whereNow(first: FirstPlace, cart: Placed): string | undefined {
  const { place, seen } = first
  const { store, address } = cart
  if (!seen || place?.isNamed) return
  if (seen.addressId !== address?.id) return newPlace(cart)
  if (seen.storeCode !== store.storecode) return address ? `已换到${store.storename}为您配送` : newPlace(cart)
  const here = DataControl.getValue('_lbsInitLatLon')
  const there = address ? toLatLng(address.latitude, address.longitude) : toLatLng(store.lat, store.lng)
  const isThere = here && there && metresBetween(here, there) <= (address ? NEAR_METRES : FAR_METRES)
  // Without an address of their own they choose one before they pay.
  if (isThere || isKnown(first) || (address && !address.id)) return
  return address ? `将送至${addressLines(address)[0]}` : `取餐餐厅仍为${store.storename}`
}

function whenNow(first: FirstPlace, { address, time }: Placed): string | undefined {
  if (first.seen?.bookingDate && !time.bookingDate)
    return `未沿用原预约时间，改为${address ? '尽快送达' : '现在取餐'}`
  if (first.seen && time.bookingDate > trueTime() && !isKnown(first))
    return `预约时间仍为${bookedTimeText(time.bookingDate, trueTime())}`
}
