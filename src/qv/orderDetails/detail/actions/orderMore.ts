import { oru } from '@/common/base-core/oru'
import { trueTime } from '@/common/base-core/utilities/clock'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { loadOrderDetail } from '@/qv/orderDetails/state/loading'
import { orderDetail } from '@/qv/orderDetails/state/slice'

/** Opens the menu at the order's address or store, with its dishes in the cart unless that is not wanted. */
export async function buyAgain({ withDishes = true } = {}) {
  const order = orderDetail().orderItemsData
  if (order) await orderDetailSlots.buyAgain(order, { withDishes })
}

/** Opens the menu for more to be delivered with this order. */
export async function appendOrder() {
  const { orderItemsData: order, orderStatus } = orderDetail()
  if (order && trueTime() < (orderStatus?.appendDeadline ?? 0))
    return void (await orderDetailSlots.appendOrder(order))
  oru.showToast('已超过可追加时间，您可以再下一单')
  await loadOrderDetail({ silent: true })
}
