import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import type { OrderType } from './constants'
import { isEnterpriseOrder } from './isEnterpriseOrder'
import { getOrderKey, hideDrActivityState, ORDER_KEY } from './status/keys'

/** Gifts and points are for a signed-in customer's private order that stands. */
export function shouldFetchOrderDetailMarketingActivities(
  order: OrderRecord,
  { user, currentType }: { user: { isLogined: boolean }; currentType: OrderType },
): boolean {
  const key = getOrderKey(order.status, currentType)
  if (!user.isLogined || !key || order.orderHideNode || isEnterpriseOrder(order)) return false
  return key !== ORDER_KEY.TABLE_UNPAID && !hideDrActivityState.includes(key)
}
