import type { CartItem } from '@table/state/orders/lines/cartItem'
import { orderActions, tableOrder } from '@table/state/orders/slice'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { store } from '@/common/base-core/store/store'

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
