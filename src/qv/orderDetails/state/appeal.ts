import { getStorageData } from '@/common/network/versioned-json/getStorage'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { getDigitalKey, ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { OrderReply } from '@/qv/orderDetails/wire/calls'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { DataControl } from './DataControl'
import { orderDetail } from './slice'

const PAID_AFTERWARDS = 2

/** Under it the phone remembers an appeal, of which the service may not know at once. */
export const appealMarkerKey = (order: OrderRecord) => `saoma${order.orderNo}`

export const asksAfterAppeals = () =>
  orderDetailTraits.checksAppeal && DataControl.getCurrentType() === ORDER_TYPE.TABLE

export function canAppeal(order: OrderRecord): boolean {
  const { user, cmsData, data } = orderDetail()
  const key = getDigitalKey(order.status)
  const isOwn = Boolean(user.userCode) && user.userCode === order.crmId
  const isOffered = asksAfterAppeals() && Boolean(cmsData.orderDetailAppeal?.[0]?.isShowAppeal)
  return (
    isOffered &&
    isOwn &&
    order.posOrderType === PAID_AFTERWARDS &&
    // Who has appealed can read the answer, whatever has become of the order.
    (Boolean(data?.appealStatus) || key === ORDER_KEY.TABLE_UNPAID || key === ORDER_KEY.TABLE_DONE)
  )
}

export async function withRememberedAppeal(reply: OrderReply): Promise<OrderReply> {
  if (!asksAfterAppeals() || !reply.order || reply.appealStatus) return reply
  const { data: filed } = await getStorageData(appealMarkerKey(reply.order))
  return filed ? { ...reply, appealStatus: { messageState: '0' } } : reply
}
