import { lazy, Suspense } from 'react'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'

// The order is shown also when its gifts' script does not come.
const Section = lazy(() =>
  import('@/qv/orderDetails/gifts/OrderExclusiveGiftSection').catch((error) => {
    console.warn('orderDetail', error)
    return { default: () => <></> }
  }),
)

export function ExclusiveGifts({ order }: { order: ShownOrder }) {
  const { orderExclusiveGift: gift, orderItemsData, cmsData } = order
  if (!gift?.show) return null
  return (
    <Suspense>
      <Section gift={gift} channelId={orderItemsData.channelId} appCouponTag={cmsData.appCouponTag} />
    </Suspense>
  )
}
