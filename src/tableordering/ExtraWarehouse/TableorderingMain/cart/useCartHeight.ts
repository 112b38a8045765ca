import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { vGoldBar } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/vjinSlice'
import { isLevelTipUsable } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/tips'
import { cartBarHeight, getShoppingCartHeight, yellowStripHeight } from './cartGeometry'

/**
 * What the cart covers of the page's lower end. What is said of V-gold or of the member's level has the strip to itself
 * where the restaurant has no offers for it.
 */
export const useCartHeight = () =>
  useAppSelector(({ orders, vjin }) =>
    vGoldBar(vjin).length > 0 || isLevelTipUsable(orders.menuCartLevelTip)
      ? cartBarHeight + yellowStripHeight
      : getShoppingCartHeight(),
  )
