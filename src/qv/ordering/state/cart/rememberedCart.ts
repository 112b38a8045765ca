/** The server forgets a cart with its session; the phone keeps the lines, so that the next visit finds them. */
import { getStorageSync, removeStorageSync, setStorageSync } from '@/platform/storage'
import { getEntInfo } from '@/qv/ordering/core/company'
import {
  SHOPPING_CART_ITEMS_COMMUNITY,
  SHOPPING_CART_ITEMS_DELIVERY,
  SHOPPING_CART_ITEMS_ENTERPRISE,
  SHOPPING_CART_ITEMS_TAKEOUT,
} from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { initialData } from '@/qv/ordering/state/initial/slice'
import type { CreateCartParams, RememberedLine, WireCart, WireCartLine } from '@/qv/ordering/wire/cart'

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

export function rememberCart(cart: WireCart) {
  const owner = initialData().userInfo?.userCode
  try {
    setStorageSync(storageKey(), {
      shopCartItems: shopCartItemsOf(cart),
      discountItemStr: cart.discountItemStr,
      cartId: cart.id,
      owner,
    })
  } catch (error) {
    console.warn('The cart cannot be remembered.', error)
  }
}

const isLine = (line?: Partial<RememberedLine> | null) => line?.id && line.linkId && Number(line.quantity) > 0

/** A visitor's cart follows them through the login; a member's is not shown to anybody else. */
export function readRememberedCart(): NonNullable<CreateCartParams['order']> {
  try {
    const { shopCartItems, discountItemStr, cartId, owner } = getStorageSync(storageKey()) as Record<
      string,
      unknown
    >
    const isOwn = !owner || owner === initialData().userInfo?.userCode
    if (isOwn && Array.isArray(shopCartItems))
      return {
        cartItems: shopCartItems.filter(isLine),
        discountItemStr: String(discountItemStr ?? ''),
        ...(typeof cartId === 'string' && { cartId }),
      }
  } catch (error) {
    console.warn('The remembered cart cannot be read.', error)
  }
  return { cartItems: [], discountItemStr: '' }
}

export const forgetRememberedCart = () => removeStorageSync(storageKey())
