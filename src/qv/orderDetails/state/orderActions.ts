import { oneAtATime } from '@/platform/oneAtATime'
import { setStorage } from '@/platform/storage'
import { cancelOrderState } from '@/qv/orderDetails/model/status/keys'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'
import { appealMarkerKey } from './appeal'
import { DataControl, thisOrder, thisVisit } from './DataControl'
import { loadOrderDetail } from './loading'
import { orderDetail } from './slice'

/**
 * Does something to the order and answers whether it was done; the service says why not. Either way the page
 * shows the order as the server has it afterwards, for a refusal mostly means that it has moved on.
 */
async function change(request: Promise<{ data?: { success?: boolean } }>): Promise<boolean> {
  const isSameVisit = thisVisit()
  const reply = await request.catch(() => null)
  if (isSameVisit()) await loadOrderDetail({ silent: true })
  return Boolean(reply?.data?.success)
}

export const getCancelReasons = (): Promise<CancelReason[] | undefined> =>
  OrderDetailApi.queryCancelReasons(thisOrder()).then(
    ({ data }) => data,
    () => undefined,
  )

/** An unpaid order needs no reason. */
export const cancelOrder = oneAtATime(async (reason?: CancelReason) => {
  const why = { cancelReasonCode: reason?.code, cancelReason: reason?.text }
  if (await change(OrderDetailApi.cashierCancel({ ...thisOrder(), ...why }))) return true
  // Only the answer may have been lost.
  return cancelOrderState[DataControl.getCurrentType()].includes(orderDetail().orderStatus?.key ?? 0)
})

/** The customer has the food. */
export const updateOrderFinish = oneAtATime(() =>
  change(OrderDetailApi.cashierUpdateOrderFinish(thisOrder())),
)

/** The customer is at the store. */
export const confirmArrival = oneAtATime(() => change(OrderDetailApi.arriveStore(thisOrder())))

/** `replenish`: something was missing and should be brought. */
export const fileComplaint = oneAtATime((complaint: { content: string; replenish?: boolean }) =>
  change(OrderDetailApi.complain({ ...thisOrder(), ...complaint })),
)

export const fileAppeal = oneAtATime(async (reason: string) => {
  const order = orderDetail().orderItemsData
  const isFiled = await change(OrderDetailApi.appeal({ ...thisOrder(), reason }))
  if (isFiled && order)
    await setStorage({ key: appealMarkerKey(order), data: true }).catch((error) =>
      console.warn('fileAppeal', error),
    )
  return isFiled
})
