import { vGoldBar } from '@table/state/offers/vjinSlice'
import { isLevelTipUsable } from '@table/state/orders/tips'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { cartBarHeight, getShoppingCartHeight, yellowStripHeight } from './cartGeometry'
import { orderOffersText } from './yellowStripText'

/**
 * What the cart covers of the page's lower end. What is said of V-gold or of the member's level has the strip to itself
 * where the restaurant has no offers for it, and of some orders nothing is said.
 */
export const useCartHeight = () =>
  useAppSelector(({ orders, vjin }) => {
    const hasDishes = Boolean(orders.order?.items.length)
    const isAboutDiner = vGoldBar(vjin).length > 0 || isLevelTipUsable(orders.menuCartLevelTip)
    if (isAboutDiner || (hasDishes && orderOffersText())) return cartBarHeight + yellowStripHeight
    return hasDishes ? cartBarHeight : getShoppingCartHeight()
  })
