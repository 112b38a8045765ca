import { useEffect } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { bringOrderBack } from '@/qv/orderDetails/detail/OrderVisit'

/** For a page that was opened from an order's: has it again after another order's page lay above. Tells whether it is there. */
export function useOrderBelow(): boolean {
  const hasOrder = useAppSelector((state) => Boolean(state.order_detail.data))
  const isSeen = usePageVisible()
  useEffect(() => {
    if (isSeen && !hasOrder) bringOrderBack()
  }, [isSeen, hasOrder])
  return hasOrder
}
