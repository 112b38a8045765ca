import { ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { isWithinDays } from '@/qv/orderDetails/model/times'
import type { OrderStatus } from '@/qv/orderDetails/model/view'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

export const linkExpired = (desc: string): OrderStatus => ({ title: '代取链接已失效', desc })

/** What a friend reads in place of the order, once there is nothing to pick up any more. */
export function getOrderInfoFromFriendTakeStatus(
  { promiseTime }: Pick<OrderRecord, 'promiseTime'>,
  key: number | undefined,
  now: number,
): OrderStatus | undefined {
  if (promiseTime && !isWithinDays(0, promiseTime, now)) return linkExpired('已超过取餐时间')
  if (key === ORDER_KEY.PICKED_UP) return { title: '餐品已被取走', desc: '如有疑问，请联系下单的好友' }
  if (key === ORDER_KEY.TAKEOUT_EXPIRED || key === ORDER_KEY.TAKEOUT_CANCELLED)
    return { title: '订单已取消', desc: '无需再为好友取餐' }
}
