import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import type { GiftItem } from '@/qv/common-components/business/benefit/giftItem'
import type { ClosePayload } from '@/qv/common-components/business/benefit-layer/closePayload'

const tabOfAction = { redeem: 'claim', lottery: 'lottery', view: 'acquired', none: 'pending' } as const

export interface LayerOpening {
  activeTab: BenefitTabKey
  couponActivityId?: string
}

/** Where a tap on a gift opens the layer. Among coupons that were all given already, it points to its own. */
export function layerOpeningFor(item: GiftItem, items: GiftItem[]): LayerOpening {
  const activeTab = tabOfAction[item.action.type]
  const areAllGiven = items.every(({ status }) => status === 'to_view')
  return areAllGiven ? { activeTab, couponActivityId: item.rawCoupon?.couponActivityId } : { activeTab }
}

/** The gifts that fly to the badge when the layer has closed: those that brought a coupon while it was open. */
export function giftsToFly<Item extends GiftItem>(
  { targetCoupons, sourceTabs, acquiredCountAfter }: ClosePayload['animationSummary'],
  items: Item[],
  countAtOpening: number,
): Item[] {
  if (targetCoupons.length === 0 || (acquiredCountAfter > 0 && acquiredCountAfter <= countAtOpening))
    return []
  return sourceTabs
    .filter((tab) => tab === 'claim' || tab === 'lottery')
    .flatMap((tab) => items.find(({ action }) => tabOfAction[action.type] === tab) ?? [])
}
