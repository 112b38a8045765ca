import { oru } from '@/common/base-core/oru'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { pizzaLinesOf } from '@/qv/orderDetails/model/progress/pizzaLines'
import { cancelOrderState, isComing, isUnpaid, ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { DataControl, thisOrder } from './DataControl'
import { learn, quietly } from './learning'
import { orderDetail } from './slice'

export const tellOfMissingProgress = () => oru.showToast('餐品制作进度获取失败，请稍后再试~')

/** A friend who picks the order up is let in by the code that came with the link. */
const followedOrder = () => ({
  ...thisOrder(),
  friendTakeCode: DataControl.getValue('friendTakeCode') || undefined,
})

/** The kitchen's records of a delivery's or carry-out order's pizzas. */
export async function getAiItemStatus({ silent = false } = {}) {
  const type = DataControl.getCurrentType()
  const { orderStatus, formattedItems } = orderDetail()
  const { key, isAITest, isHideOrderNode } = orderStatus ?? {}
  if (type === ORDER_TYPE.TABLE || !key || !isAITest || isHideOrderNode) return
  if (isUnpaid(key) || cancelOrderState[type].includes(key)) return
  if (pizzaLinesOf(formattedItems?.normalArr ?? []).length === 0) return
  await quietly(async () => {
    try {
      return { itemStatusData: (await OrderDetailApi.queryItemStatus(followedOrder())).data.data }
    } catch (error) {
      if (!silent) tellOfMissingProgress()
      throw error
    }
  }, learn)
}

/** What the expected time is reckoned from: the rider's estimate, the store's hours or the kitchen's queue. */
export const loadExpectedTime = (order: OrderRecord) =>
  quietly(async () => {
    const { orderStatus, dayParts } = orderDetail()
    const key = orderStatus?.key
    if (
      DataControl.getCurrentType() === ORDER_TYPE.DELIVERY &&
      isComing(key) &&
      orderDetailTraits.estimatedTimes
    ) {
      const { orderTime, promiseTime } = order
      const { data } = await OrderDetailApi.getDeliveryApproximateTime({
        ...thisOrder(),
        orderTime,
        promiseTime,
      })
      return {
        deliveryApproximateTime: data.estimateDeliveryTime,
        deliveryApproximateTimeFrom: data.estimateDeliveryTimeFrom,
        deliveryApproximateTimeTo: data.estimateDeliveryTimeTo,
      }
    }
    if (key === ORDER_KEY.TAKEOUT_ACCEPTED && !dayParts) {
      const { data } = await OrderDetailApi.getStoreByCode({ storeCode: order.storeCode })
      return { dayParts: data.data[0]?.dayParts ?? [] }
    }
    if (key === ORDER_KEY.TAKEOUT_COOKING)
      return { sosQueue: (await OrderDetailApi.querySosQueue(followedOrder())).data }
    return orderDetail().sosQueue && { sosQueue: undefined }
  }, learn)

export const getRiderPosition = () =>
  quietly(async () => {
    const rider = (await OrderDetailApi.getriderposition(thisOrder())).data.data
    const { data } = orderDetail()
    if (!rider || !data || data.order) return
    const { riderId, riderPhone, lng, lat } = rider
    const { riderName } = data.riderInfo ?? {}
    return { data: { ...data, riderInfo: { riderId, riderName, riderPhone, xy: [lng, lat] } } }
  }, learn)
