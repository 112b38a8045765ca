import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import type { OrderReply } from '@/qv/orderDetails/wire/calls'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { getOrderAddress, getOrderPayInfo, getTableOrderPayInfo, mapDataParser } from './blocks'
import { convertOrderItems } from './lines/convertOrderItems'
import { dealWithDigitalStateData } from './progress/lineProgress'
import { getOrderStatus, type OrderContext } from './status/orderStatus'
import type { OrderDetailView } from './view'

export const orderOf = (reply: OrderReply): OrderRecord => reply.order ?? reply

/** The service's reply, with all that is known around it, as the page shows it. */
export function formatOrder(reply: OrderReply, context: OrderContext): OrderDetailView {
  const { currentType, cmsData } = context
  const order = orderOf(reply)
  const atTheTable = currentType === ORDER_TYPE.TABLE
  // A table order brings the kitchen's records along; for the others they are asked for.
  const broughtAlong = reply.aiHystrix ? undefined : (reply.orderAIList ?? {})
  const itemStatusData = atTheTable ? broughtAlong : context.itemStatusData
  const isAITest = Boolean(atTheTable ? reply.aiByStore : cmsData.testAISwitch?.[0]?.qvAiTest)
  const questionInfo = reply.questionInfo ?? {}

  const items = convertOrderItems(order, { cmsData, atTheTable })
  const lines = items.normalArr
  const orderStatus = getOrderStatus(order, { ...context, ...questionInfo, lines, isAITest, itemStatusData })
  const isBeingMade = orderStatus.key === ORDER_KEY.TABLE_ORDERED || orderStatus.key === ORDER_KEY.TABLE_DONE
  const making = { withQualityCheck: isAITest, withLineStatus: orderStatus.key === ORDER_KEY.TABLE_ORDERED }
  return {
    data: reply,
    orderItemsData: order,
    formattedItems: isBeingMade
      ? { ...items, normalArr: dealWithDigitalStateData(lines, itemStatusData, making) }
      : items,
    orderStatus,
    orderInfo: atTheTable ? getTableOrderPayInfo(order) : getOrderPayInfo(order, items.payInfoArr),
    mapData: mapDataParser(order, orderStatus),
    address: getOrderAddress(order, currentType),
    questionInfo,
  }
}
