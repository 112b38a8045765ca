import { orderActions } from '@table/state/orders/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { onDemand } from '@/platform/onDemand'

const CollectOrderPanel = onDemand(() => import('./CollectOrderPanel'))

const close = () => void store.dispatch(orderActions.showSelectOrder(false))

/** Shows the panel of suggestions when the store says so. A page keeps this mounted. */
export function CollectOrderHost() {
  const isOpen = useAppSelector(({ orders }) => orders.selectOrderVisible)
  return usePageVisible() && isOpen && <CollectOrderPanel onClose={close} />
}
