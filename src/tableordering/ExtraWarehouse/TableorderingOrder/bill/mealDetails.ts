import { store } from '@/common/base-core/store/store'
import type { CartItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/lines/cartItem'
import {
  orderActions,
  tableOrder,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { Tdsdk } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/tracking/Tdsdk'

/** Opens or closes what a set meal consists of. */
export function setMealDealPopData(itemId: string) {
  Tdsdk.onEvent('settlement_fooddetails_click')
  const items: CartItem[] = tableOrder()?.items ?? []
  store.dispatch(
    orderActions.updateOrderSimple({
      items: items.map((line) => (line.itemId === itemId ? { ...line, visible: !line.visible } : line)),
    }),
  )
}
