import { lazy, Suspense, useRef, useState } from 'react'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import type { GiftSectionHandle } from '@/qv/orderDetails/gifts/OrderExclusiveGiftSection'
import { LateCard } from './LateCard'

/** The order is shown also when its gifts' scripts do not come. */
function doWithout(error: unknown) {
  console.warn('orderDetail', error)
  return { default: () => <></> }
}

const Section = lazy(() => import('@/qv/orderDetails/gifts/OrderExclusiveGiftSection').catch(doWithout))
const Layer = lazy(() => import('@/qv/orderDetails/gifts/OrderBenefitLayer').catch(doWithout))

/** The gift card and the layer that it opens. They appear together, so that no tap comes before the layer. */
export function ExclusiveGifts({ order }: { order: ShownOrder }) {
  const { orderExclusiveGift: gift, orderItemsData, cmsData } = order
  const orderExclusiveGiftSectionRef = useRef<GiftSectionHandle>(null)
  // Gifts that are taken back must not take an open layer from under the customer's finger.
  const [hasHadGifts, setHadGifts] = useState(false)
  if (gift?.show && !hasHadGifts) setHadGifts(true)
  if (!gift || !hasHadGifts) return null
  return (
    <Suspense>
      {gift.items.length > 0 && (
        <LateCard>
          <Section ref={orderExclusiveGiftSectionRef} gift={gift} />
        </LateCard>
      )}
      <Layer
        benefitData={gift.benefitData}
        channelId={orderItemsData.channelId}
        appCouponTag={cmsData.appCouponTag}
        onClose={({ animationSummary }) =>
          orderExclusiveGiftSectionRef.current?.playBenefitLayerAnimation(animationSummary)
        }
      />
    </Suspense>
  )
}
