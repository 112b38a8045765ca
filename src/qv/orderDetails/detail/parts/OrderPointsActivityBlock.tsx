/*
 * Shows the points activity that belongs to an order and, on a tap, reports the click and opens
 * the campaign's page.
 */
import { nav } from '@/common/base-core/nav'
import { useOneAtATime } from '@/platform/oneAtATime'
import { pickCampaignPageLink } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import { QVOrderPointsActivity } from '@/qv/common-components/advanced/order-points-activity/QVOrderPointsActivity'
import { buildRedeemNavigateAction } from '@/qv/common-components/business/linkAction'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { LateCard } from './LateCard'

export function OrderPointsActivityBlock({ order: { orderPointsActivity: points } }: { order: ShownOrder }) {
  // The hook runs before the check for points below, as hooks may not be skipped, so the callback
  // must cope with missing points itself.
  const openCampaign = useOneAtATime(() => {
    const action = points && buildRedeemNavigateAction(pickCampaignPageLink(points.campaignPageLinkObj))
    // Without a link to follow, the tap is not reported either.
    if (!action) return
    const isAtTable = DataControl.getCurrentType() === ORDER_TYPE.TABLE
    // Reported before leaving. Without a rule code the id is a fixed name at a table and the title
    // elsewhere; a table also adds "_scan" to the position.
    adClickedWithObject({
      id: points.campaignRuleCode || (isAtTable ? 'order_points_activity' : points.title),
      positionId: `ordering_orderDetail_points_activity${isAtTable ? '_scan' : ''}`,
      ext: { orderId: DataControl.getValue('orderId') },
    })
    return nav.navigateWithAction(action)
  })
  if (!points?.show) return null
  return (
    <LateCard>
      <QVOrderPointsActivity {...points} onButtonClick={openCampaign} />
    </LateCard>
  )
}
