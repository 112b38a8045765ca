import { getAbTest } from '@/common/network/ab/getAbTest'
import { newestOnly } from '@/platform/newestOnly'
import {
  getEmptyOrderPointsActivity,
  parseOrderPointProgressResponse,
} from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import { shouldFetchOrderDetailMarketingActivities } from '@/qv/orderDetails/model/marketingGate'
import { giftApi } from '@/qv/orderDetails/service/giftApi'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { DataControl } from './DataControl'
import { orderDetail } from './slice'

const queries = newestOnly()

/** The control group of the points test sees none. */
export async function getOrderPointsActivity(order: OrderRecord) {
  const isNewest = queries.ask()
  const none = { orderPointsActivity: getEmptyOrderPointsActivity() }
  const customer = { user: orderDetail().user, currentType: DataControl.getCurrentType() }
  if (!shouldFetchOrderDetailMarketingActivities(order, customer)) return none
  const [reply, { version }] = await Promise.all([
    orderDetailSlots.queryOrderPointProgress?.(order) ??
      giftApi.queryOrderPointProgress(DataControl.getValue('orderId')),
    getAbTest({ compoentName: 'rewardPointsAB', functionName: 'rewardPointsABFunc' }),
  ])
  if (!isNewest()) return
  return Number(version) === 1 ? none : { orderPointsActivity: parseOrderPointProgressResponse(reply) }
}
