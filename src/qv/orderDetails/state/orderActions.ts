import { oneAtATime } from '@/platform/oneAtATime'
import { setStorage } from '@/platform/storage'
import { hideDrActivityState, ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'
import { appealMarkerKey } from './appeal'
import { changeOrder } from './changeOrder'
import { thisOrder } from './DataControl'
import { orderDetail } from './slice'

const hasKey = (...keys: number[]) => keys.includes(orderDetail().orderStatus?.key ?? 0)

export const getCancelReasons = (): Promise<CancelReason[] | undefined> =>
  OrderDetailApi.queryCancelReasons(thisOrder()).then(
    (reply) => reply?.data,
    () => undefined,
  )

/** An unpaid order needs no reason. */
export const cancelOrder = oneAtATime((reason?: CancelReason) => {
  const why = { cancelReasonCode: reason?.code, cancelReason: reason?.text }
  const isMade = () => {
    const { orderStatus, orderItemsData } = orderDetail()
    return hasKey(...hideDrActivityState) || Boolean(orderStatus?.isAtTable || orderItemsData?.fullRefundInfo)
  }
  return changeOrder(OrderDetailApi.cashierCancel, { ...thisOrder(), ...why }, { isMade })
})

/** The customer has the food. */
export const updateOrderFinish = oneAtATime(() =>
  changeOrder(OrderDetailApi.cashierUpdateOrderFinish, thisOrder(), {
    isMade: () => hasKey(ORDER_KEY.PICKED_UP),
  }),
)

/** The customer is at the store. */
export const confirmArrival = oneAtATime(() =>
  changeOrder(OrderDetailApi.arriveStore, thisOrder(), {
    isMade: () => Boolean(orderDetail().orderItemsData?.arrived),
  }),
)

/** `replenish`: something was missing and should be brought. */
export const fileComplaint = oneAtATime((complaint: { content: string; replenish?: boolean }) =>
  changeOrder(OrderDetailApi.complain, { ...thisOrder(), ...complaint }),
)

export const fileAppeal = oneAtATime(async (reason: string) => {
  const order = orderDetail().orderItemsData
  const isMade = () => Boolean(orderDetail().data?.appealStatus)
  const isFiled = await changeOrder(OrderDetailApi.appeal, { ...thisOrder(), reason }, { isMade })
  if (isFiled && order)
    await setStorage({ key: appealMarkerKey(order), data: true }).catch((error) =>
      console.warn('fileAppeal', error),
    )
  return isFiled
})
