import { getShoppingCart } from '@table/state/orders/cart'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { BarSheet } from '@/qv/common-components/common/modal-layer/BarSheet'
import { CartDetails } from './CartDetails'
import { doCleanShoppingCar } from './cartActions'

interface CartPanelProps {
  isOpen: boolean
  isLoading: boolean
  /** What the bar covers of the page. */
  bottom: number
  onClose(): void
}

/** What only a cart with something in it has to show. */
export default function CartPanel({ isOpen, isLoading, bottom, onClose }: CartPanelProps) {
  const order = useAppSelector(({ orders }) => orders.order)
  return (
    <BarSheet label="购物车" isOpen={isOpen && Boolean(order?.items.length)} onClose={onClose}>
      {order && (
        <CartDetails
          order={order}
          isLoading={isLoading}
          bottom={bottom - SAFE_BOTTOM_HEIGHT}
          onRefresh={() => void getShoppingCart()}
          onClear={() => doCleanShoppingCar()}
        />
      )}
    </BarSheet>
  )
}
