import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { isLevelTipUsable } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/tips'
import { cartBarHeight, getShoppingCartHeight, yellowStripHeight } from './cartGeometry'

/**
 * What the cart covers of the page's lower end. A tip about the member's level has the strip to itself where the
 * restaurant has no offers for it.
 */
export const useCartHeight = () =>
  useAppSelector(({ orders }) =>
    isLevelTipUsable(orders.menuCartLevelTip) ? cartBarHeight + yellowStripHeight : getShoppingCartHeight(),
  )
