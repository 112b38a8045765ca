import { useRef, useState } from 'react'
import { useDidShow } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import {
  type GiftCardHandle,
  QVOrderExclusiveGift,
} from '@/qv/common-components/advanced/order-exclusive-gift/QVOrderExclusiveGift'
import {
  type ClaimedMap,
  calcOrderExclusiveGiftObtainedCount,
  formatOrderExclusiveGiftItems,
  pickGiftItemForUI,
  type ShownGiftItem,
} from '@/qv/common-components/business/benefit/giftItem'
import {
  buildGiftTrackParams,
  getGiftClickEventId,
} from '@/qv/common-components/business/benefit/giftTracking'
import type { OrderExclusiveGiftData } from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import type { ClosePayload } from '@/qv/common-components/business/benefit-layer/closePayload'
import type {
  BenefitLayerHandle,
  BenefitRefreshRequest,
} from '@/qv/common-components/business/benefit-layer/layerProps'
import { OrderExclusiveBenefitLayer } from '@/qv/common-components/business/benefit-layer/OrderExclusiveBenefitLayer'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { giftApi } from '@/qv/orderDetails/service/giftApi'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { getOrderExclusiveGift } from '@/qv/orderDetails/state/exclusiveGift'
import { trackClick } from '@/qv/orderDetails/tracking'
import { giftsToFly, layerOpeningFor } from './giftRules'

interface OrderExclusiveGiftSectionProps {
  gift: OrderExclusiveGiftData
  channelId?: string
  appCouponTag?: string
}

/** What the customer has just taken. It holds until the service answers anew. */
interface Taken {
  rawData: OrderExclusiveGiftData['rawData']
  claimedMap: ClaimedMap
  count: number
}

function handleBenefitRefreshRequest({ reason, orderId, data, sessionState }: BenefitRefreshRequest) {
  if (reason === 'claimSuccess')
    trackClick('orderdetails_benefit_claim_success', { orderId, count: data?.successCoupons.length })
  return getOrderExclusiveGift(sessionState)
}

/** The order's gift card and the layer behind it. What was gained in the layer flies to the card's badge. */
export default function OrderExclusiveGiftSection({
  gift,
  channelId,
  appCouponTag,
}: OrderExclusiveGiftSectionProps) {
  const orderId = DataControl.getValue('orderId')
  const card = useRef<GiftCardHandle>(null)
  const layer = useRef<BenefitLayerHandle>(null)
  /** The badge keeps this number while the layer is open, so that it has somewhere to roll from. */
  const [obtainedCountSnapshot, setSnapshot] = useState<number>()
  const [lastTaken, setTaken] = useState<Taken>()
  const rawData = useLatest(gift.rawData)

  const taken = lastTaken?.rawData === gift.rawData ? lastTaken : undefined
  const claimedMap = taken?.claimedMap ?? {}
  const items = formatOrderExclusiveGiftItems(gift.items, claimedMap)
  // Where the service has not named the new count, each gift that was taken counts as one coupon.
  const obtainedCount =
    taken?.count || calcOrderExclusiveGiftObtainedCount(gift.obtainedCount, items, claimedMap)

  useDidShow(() => layer.current?.notifyHostPageShow())

  const openBenefitLayer: BenefitLayerHandle['openAction'] = (options) => {
    setSnapshot(obtainedCount)
    layer.current?.openAction(options)
  }

  function handleUIItemAction(shown: ShownGiftItem, index: number) {
    const item = items[index]
    const positionId = `ordering_orderDetail_exclusive_gift_${index}`
    adClickedWithObject({ id: item.rawCoupon?.activityId || item.id, positionId, ext: { orderId } })
    if (shown.slotType) trackClick(getGiftClickEventId(shown), buildGiftTrackParams(shown))
    else trackClick('orderdetails_bbcactivity', { orderid: orderId, activityid: item.id })
    openBenefitLayer(layerOpeningFor(item, items))
    return false
  }

  async function handleBenefitLayerClose({ animationSummary }: ClosePayload) {
    const flying = giftsToFly(animationSummary, items, obtainedCountSnapshot ?? 0)
    const count = animationSummary.acquiredCountAfter
    const options = { targetCount: count || obtainedCount }
    await Promise.all(
      flying.map((item) =>
        card.current?.playRewardAnimation(pickGiftItemForUI(item), items.indexOf(item), options),
      ),
    )
    setSnapshot(undefined)
    if (flying.length === 0) return
    const marks = flying.map(({ id, slotType }) => [id, { claimed: true, isLottery: slotType === 'lottery' }])
    setTaken({ rawData: rawData.current, claimedMap: { ...claimedMap, ...Object.fromEntries(marks) }, count })
  }

  return (
    <>
      <QVOrderExclusiveGift
        ref={card}
        title={gift.title}
        items={items.map(pickGiftItemForUI)}
        obtainedCount={obtainedCountSnapshot ?? obtainedCount}
        badgeVariant={gift.badgeVariant}
        showBadge={gift.showBadge}
        onItemAction={handleUIItemAction}
        onBadgeClick={() => openBenefitLayer({ activeTab: 'acquired' })}
      />
      <OrderExclusiveBenefitLayer
        ref={layer}
        orderId={orderId}
        channelId={channelId}
        benefitData={gift.benefitData}
        appCouponTag={appCouponTag}
        apiConfig={giftApi}
        onRequestBenefitRefresh={handleBenefitRefreshRequest}
        onClose={handleBenefitLayerClose}
      />
    </>
  )
}
