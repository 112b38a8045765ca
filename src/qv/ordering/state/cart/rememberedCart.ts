/**
 * The server forgets a cart with its session; the phone keeps the lines and the place that they were chosen for, so that
 * the next visit finds them.
 */
import { hour } from '@/common/base-core/utilities/durations'
import type { LatLng } from '@/platform/geo'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import { getEntInfo } from '@/qv/ordering/core/company'
import {
  SHOPPING_CART_ITEMS_COMMUNITY,
  SHOPPING_CART_ITEMS_DELIVERY,
  SHOPPING_CART_ITEMS_ENTERPRISE,
  SHOPPING_CART_ITEMS_TAKEOUT,
} from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { isBreakfastPortal } from '@/qv/ordering/menu/portals'
import { initialData } from '@/qv/ordering/state/initial/slice'
import type { CreateCartParams, RememberedLine, WireCart, WireCartLine } from '@/qv/ordering/wire/cart'
import type { CartPlace } from '@/qv/ordering/wire/start'

function storageKey() {
  if (DataControl.isEnterprise())
    return getEntInfo().isCommunity ? SHOPPING_CART_ITEMS_COMMUNITY : SHOPPING_CART_ITEMS_ENTERPRISE
  return DataControl.isDeliveryBrand() ? SHOPPING_CART_ITEMS_DELIVERY : SHOPPING_CART_ITEMS_TAKEOUT
}

/** A product whose condiments are fixed is known by its id alone. */
function formatShopCartItem({
  condimentItems,
  modifyItems,
  mealItems,
  ...line
}: WireCartLine): RememberedLine {
  if (line.menuFlag === 'C' && line.menuFlagType === '1') return line
  const dishes = line.menuFlag === 'S' ? { superComboItems: mealItems } : { mealItems }
  return {
    ...line,
    ...(condimentItems?.length && { condimentItems }),
    ...(modifyItems?.length && { modifyItems }),
    ...(mealItems?.length && dishes),
  }
}

/** What the customer chose; fees and discounts the server adds again by itself. */
export const shopCartItemsOf = ({ items }: Pick<WireCart, 'items'>) =>
  items.filter(({ lineKind }) => lineKind === 'food' || lineKind === 'card').map(formatShopCartItem)

const placeOf = ({ store, address, time, packType }: WireCart): CartPlace => ({
  storeCode: store.storecode,
  addressId: address?.id,
  bookingDate: time.bookingDate || undefined,
  packType: initialData().mealMethod.isUserSelect ? packType : undefined,
})

function write(record: object) {
  try {
    setStorageSync(storageKey(), record)
  } catch (error) {
    console.warn('The cart cannot be remembered.', error)
  }
}

function remember(place: CartPlace | undefined, lines: object) {
  const owner = initialData().userInfo?.userCode
  const { confirmed } = readOwn() ?? {}
  // Nobody expects the place and time of a breakfast portal on the ordinary menu, however soon they come there.
  const placedAt = isBreakfastPortal() ? 0 : Date.now()
  write({ ...lines, owner, place, placedAt, placedFrom: DataControl.getValue('_lbsInitLatLon'), confirmed })
}

/** The place and time of an empty cart are remembered when they are picked, not with every reply. */
export function rememberCart(cart: WireCart) {
  const shopCartItems = shopCartItemsOf(cart)
  const { cartItems, cartId } = readRememberedCart()
  // Who comes for a coupon has not seen the lines that the last visit has left, and has not taken them out.
  const hadThem = DataControl.getValue('canRememberShopCartProduct') || cartId === cart.id
  if (shopCartItems.length > 0)
    remember(placeOf(cart), { shopCartItems, discountItemStr: cart.discountItemStr, cartId: cart.id })
  else if (cartItems.length > 0 && hadThem) forgetRememberedLines(cart)
}

/** The lines are gone, and the time and packing with them. The next ones are chosen where this cart is. */
export function forgetRememberedLines(cart: Pick<WireCart, 'store' | 'address' | 'time'> | null) {
  if (!cart) return remember(undefined, {})
  const { store, address, time } = cart
  remember({ storeCode: store.storecode, addressId: address?.id, wasForLater: time.bookingDate > 0 }, {})
}

const isLine = (line?: Partial<RememberedLine> | null) => line?.id && line.linkId && Number(line.quantity) > 0

/** A visitor's cart follows them through the login; a member's is not shown to anybody else. */
function readOwn(): Record<string, unknown> | undefined {
  try {
    const record = getStorageSync(storageKey()) || {}
    const { owner, shopCartItems } = record as { owner?: string; shopCartItems?: unknown }
    if (!owner || owner === initialData().userInfo?.userCode) return record as Record<string, unknown>
    // Only what somebody else has chosen stays for them.
    if (!shopCartItems) return {}
  } catch (error) {
    console.warn('The remembered cart cannot be read.', error)
  }
}

export function readRememberedCart(): NonNullable<CreateCartParams['order']> {
  const { shopCartItems, discountItemStr, cartId } = readOwn() ?? {}
  return {
    cartItems: Array.isArray(shopCartItems) ? shopCartItems.filter(isLine) : [],
    discountItemStr: String(discountItemStr ?? ''),
    ...(typeof cartId === 'string' && { cartId }),
  }
}

/** The customer has picked another place, or time: the lines that the last visit has left go there, too. */
export function rememberPlace(cart: WireCart, distance?: number) {
  const lines = readOwn()
  if (!lines) return
  remember(placeOf(cart), lines)
  confirmStore(cart.store.storecode, distance)
}

/**
 * A visit begins at a place that was chosen. Lines that the last one has left keep theirs until they are brought here.
 * Where a breakfast portal or a coupon for another kind of restaurant leads is no place for the ordinary menu.
 */
export function rememberNamedPlace(cart: WireCart, distance?: number) {
  const isSpecial = isBreakfastPortal() || DataControl.getValue('includeStypes')
  if (!isSpecial && readRememberedCart().cartItems.length === 0) rememberPlace(cart, distance)
}

/** The customer has said that this cart is to be fetched there, and knew how far it is. */
export function confirmStore(storeCode: string | undefined, distance = 0) {
  const record = readOwn()
  const owner = initialData().userInfo?.userCode
  if (record) write({ ...record, owner, confirmed: { storeCode, distance, at: Date.now() } })
}

interface Confirmation {
  storeCode?: string
  distance: number
  at: number
}

/** Who comes later may mean another store. */
const CONFIRMED_FOR = 3 * hour

/** Nothing when the customer has not been asked about the store, or too long ago. */
export function confirmedDistance(storeCode?: string): number | undefined {
  const { confirmed } = (readOwn() ?? {}) as { confirmed?: Confirmation }
  const holds = confirmed && Date.now() < confirmed.at + CONFIRMED_FOR
  if (holds && confirmed.storeCode === storeCode) return confirmed.distance
}

interface Placing {
  place?: CartPlace
  placedAt?: number
  /** Where the phone was. */
  placedFrom?: LatLng
}

/** Where the remembered cart was to go. `services/start/firstPlace.ts` says what follows from that. */
export function readRememberedPlace() {
  const { place, placedAt = 0, placedFrom }: Placing = readOwn() ?? {}
  return { place, placedAt, placedFrom, hasDishes: readRememberedCart().cartItems.length > 0 }
}
