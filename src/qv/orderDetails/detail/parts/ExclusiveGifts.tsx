import { useState } from 'react'
import { ornament } from '@/platform/ornament'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'

const GiftsWithLayer = ornament(() => import('./GiftsWithLayer'))

/** What a paid order brings with it. */
export function ExclusiveGifts({ order }: { order: ShownOrder }) {
  const gift = order.orderExclusiveGift
  // Gifts that are taken back must not take an open layer from under the customer's finger.
  const [hasHadGifts, setHadGifts] = useState(false)
  if (gift?.show && !hasHadGifts) setHadGifts(true)
  return gift && hasHadGifts && <GiftsWithLayer order={order} gift={gift} />
}
