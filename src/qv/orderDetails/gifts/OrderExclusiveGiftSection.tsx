import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { oneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import CommonDataService from '@/qv/common-components/advanced/CommonDataService'
import {
  type GiftCardHandle,
  QVOrderExclusiveGift,
} from '@/qv/common-components/advanced/order-exclusive-gift/QVOrderExclusiveGift'
import { isCouponRecalled } from '@/qv/common-components/business/benefit/benefitCoupon'
import { applyClaimSessionToCoupons } from '@/qv/common-components/business/benefit/claimSession'
import { COUPON_STATUS } from '@/qv/common-components/business/benefit/constants'
import {
  type ClaimedMap,
  calcOrderExclusiveGiftObtainedCount,
  formatOrderExclusiveGiftItems,
  type GiftItem,
  pickGiftItemForUI,
  type ShownGiftItem,
} from '@/qv/common-components/business/benefit/giftItem'
import {
  buildGiftTrackParams,
  getGiftClickEventId,
} from '@/qv/common-components/business/benefit/giftTracking'
import type { OrderExclusiveGiftData } from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import type { ClosePayload } from '@/qv/common-components/business/benefit-layer/closePayload'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { walletAt } from '@/qv/orderDetails/model/walletAt'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { trackClick } from '@/qv/orderDetails/tracking'
import { giftsToFly, type LayerOpening, layerOpeningFor } from './giftRules'

export interface GiftSectionHandle {
  /** For every closing of the benefit layer. What was gained in it, if anything, flies to the badge. */
  playBenefitLayerAnimation(summary: ClosePayload['animationSummary']): Promise<void>
}

interface OrderExclusiveGiftSectionProps {
  ref?: Ref<GiftSectionHandle>
  gift: OrderExclusiveGiftData
}

/** What the customer has just taken. It holds until the service answers anew. */
interface Taken {
  rawData: OrderExclusiveGiftData['rawData']
  claimedMap: ClaimedMap
  count: number
}

const navToCardBag = oneAtATime((item?: GiftItem) =>
  nav.navigateWithAction({ url: walletAt(item?.rawCoupon?.activityId) }),
)

/** What a tap on a gift does on a page whose layer has not come. */
const withoutLayer = {
  redeem: () => oru.showToast('福利浮层暂不可用，请稍后再试'),
  lottery: () => oru.showToast('抽奖能力待接入'),
  view: navToCardBag,
  none() {},
}

/** The order's gift card. Its taps lead into the page's benefit layer. */
export default function OrderExclusiveGiftSection({ ref, gift }: OrderExclusiveGiftSectionProps) {
  const orderId = DataControl.getValue('orderId')
  const card = useRef<GiftCardHandle>(null)
  /** The badge keeps this number while the layer is open, so that it has somewhere to roll from. */
  const [snapshot, setSnapshot] = useState<{ obtainedCount: number }>()
  const [lastTaken, setTaken] = useState<Taken>()
  const rawData = useLatest(gift.rawData)

  const taken = lastTaken?.rawData === gift.rawData ? lastTaken : undefined
  const claimedMap = taken?.claimedMap ?? {}
  const items = formatOrderExclusiveGiftItems(gift.items, claimedMap)
  // Where the service has not named the new count, each gift that was taken counts as one coupon.
  const obtainedCount =
    taken?.count || calcOrderExclusiveGiftObtainedCount(gift.obtainedCount, items, claimedMap)

  /** Answers whether there is a layer. */
  function openBenefitLayer(opening: LayerOpening): boolean {
    const layer = CommonDataService.getLayer('orderExclusiveBenefitLayer')
    if (!layer) return false
    setSnapshot({ obtainedCount })
    layer.openAction(opening)
    return true
  }

  function handleUIItemAction(shown: ShownGiftItem, index: number) {
    const item = items[index]
    const positionId = `ordering_orderDetail_exclusive_gift_${index}`
    adClickedWithObject({ id: item.rawCoupon?.activityId || item.id, positionId, ext: { orderId } })
    if (shown.slotType) trackClick(getGiftClickEventId(shown), buildGiftTrackParams(shown))
    else trackClick('orderdetails_bbcactivity', { orderid: orderId, activityid: item.id })
    if (!openBenefitLayer(layerOpeningFor(item, items))) withoutLayer[item.action.type](item)
    return false
  }

  function handleBadgeClick() {
    if (openBenefitLayer({ activeTab: 'acquired' })) return
    navToCardBag(items.find(({ action }) => action.type === 'view' || action.type === 'redeem') ?? items[0])
  }

  async function playBenefitLayerAnimation(summary: ClosePayload['animationSummary']) {
    const flying = giftsToFly(summary, items, snapshot?.obtainedCount ?? 0)
    const count = summary.acquiredCountAfter
    const options = { targetCount: count || obtainedCount }
    await Promise.all(
      flying.map((item) =>
        card.current?.playRewardAnimation(pickGiftItemForUI(item), items.indexOf(item), options),
      ),
    )
    // The layer may have been opened again during the flight; that opening keeps its own number.
    setSnapshot((newest) => (newest === snapshot ? undefined : newest))
    if (flying.length === 0) return
    const claimable = applyClaimSessionToCoupons(gift.benefitData?.claimTab.coupons ?? [], gift.sessionState)
    const hasMore = claimable.some(({ status }) => status === COUPON_STATUS.CLAIMABLE)
    // Of several coupons some may be still to be had.
    const marks = flying
      .filter(({ slotType }) => !(slotType === 'banner' && hasMore))
      .map(({ id, slotType }) => [id, { claimed: true, isLottery: slotType === 'lottery' }])
    setTaken({ rawData: rawData.current, claimedMap: { ...claimedMap, ...Object.fromEntries(marks) }, count })
  }
  useImperativeHandle(ref, () => ({ playBenefitLayerAnimation }))

  // A card never counts down, so a coupon that is taken back begins a new one.
  const recalled = gift.benefitData?.acquiredTab.coupons.filter(isCouponRecalled).length ?? 0
  return (
    <QVOrderExclusiveGift
      key={recalled}
      ref={card}
      title={gift.title}
      items={items.map(pickGiftItemForUI)}
      obtainedCount={Math.min(snapshot?.obtainedCount ?? obtainedCount, obtainedCount)}
      badgeVariant={gift.badgeVariant}
      showBadge={gift.showBadge}
      onItemAction={handleUIItemAction}
      onBadgeClick={handleBadgeClick}
    />
  )
}
