import { useRef } from 'react'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import Layer from '@/qv/orderDetails/gifts/OrderBenefitLayer'
import Section, { type GiftSectionHandle } from '@/qv/orderDetails/gifts/OrderExclusiveGiftSection'
import { LateCard } from './LateCard'

interface GiftsWithLayerProps {
  order: ShownOrder
  gift: NonNullable<ShownOrder['orderExclusiveGift']>
}

/** The gift card and the layer that it opens. They come together, so that no tap comes before the layer. */
export default function GiftsWithLayer({ order, gift }: GiftsWithLayerProps) {
  const section = useRef<GiftSectionHandle>(null)
  return (
    <>
      {gift.items.length > 0 && (
        <LateCard>
          <Section ref={section} gift={gift} />
        </LateCard>
      )}
      <Layer
        benefitData={gift.benefitData}
        channelId={order.orderItemsData.channelId}
        appCouponTag={order.cmsData.appCouponTag}
        onClose={({ animationSummary }) => section.current?.playBenefitLayerAnimation(animationSummary)}
      />
    </>
  )
}
