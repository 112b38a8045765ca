import { ORDER_TYPE, type OrderType } from '@/qv/orderDetails/model/constants'
import { modifyDataOf } from '@/qv/orderDetails/model/modifyData'
import { progressOf } from '@/qv/orderDetails/model/progress/steps'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { FoodLine, OrderStatus } from '@/qv/orderDetails/model/view'
import type { DayPart } from '@/qv/orderDetails/wire/calls'
import type { OrderPageContent } from '@/qv/orderDetails/wire/content'
import type { ItemStatusData, SosQueue } from '@/qv/orderDetails/wire/kitchen'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { appendDeadlineOf } from './appending'
import { type DeliveryEstimate, getDeliveryTimeInfo } from './deliveryTime'
import { cancelStateList, getOrderKey, ORDER_KEY, orderStatusNames, PAGE_KEYS } from './keys'
import { offeredButtons } from './offeredButtons'
import { awaitedPayment, type Situation, statusTable, unknownStatus } from './statusTable'
import { getTakeoutTimeInfo, isBreakfastDayPart } from './takeoutTime'

/** What is known around an order, besides the order itself. */
export interface OrderContext extends DeliveryEstimate {
  currentType: OrderType
  /** By the server's clock. */
  nowTime: number
  cmsData: OrderPageContent
  itemStatusData?: ItemStatusData
  sosQueue?: SosQueue
  dayParts?: DayPart[]
  isFriendTake?: boolean
  canAppeal?: boolean
  /** Until when a payment that was just made is waited for. */
  payingUntil?: number
  /** It was paid on this phone, and has not heard of that. */
  isPaymentAwaited?: boolean
}

interface StatusOptions extends OrderContext {
  lines: FoodLine[]
  isAITest: boolean
  evaluationLink?: string
}

function timesOf(order: OrderRecord, key: number, context: OrderContext) {
  const { currentType, nowTime: now } = context
  if (currentType === ORDER_TYPE.TAKEOUT) return getTakeoutTimeInfo(order, { ...context, key, now })
  if (currentType === ORDER_TYPE.TABLE) return {}
  const estimate = orderDetailTraits.estimatedTimes ? context : undefined
  return getDeliveryTimeInfo(order, { key, now, estimate })
}

/** Some kinds of store call out a number of their own; the others the end of the customer's phone number. */
function pickupNumberOf({ stype = '', phone, posOrderNumber }: OrderRecord, cmsData: OrderPageContent) {
  const numbering = cmsData.detailCommonConfig?.[0]?.detailCommonConfig?.systemNumberSupportStype
  const usesPhone = phone && numbering && !numbering.includes(stype)
  return usesPhone ? phone.slice(-4) : posOrderNumber
}

export function getOrderStatus(order: OrderRecord, options: StatusOptions): OrderStatus {
  const { currentType, nowTime, cmsData, payingUntil, isAITest } = options
  const key = payingUntil ? PAGE_KEYS.PAYING : getOrderKey(order.status, currentType)
  const standing = statusTable[key ?? 0] ?? unknownStatus
  const row = options.isPaymentAwaited && !payingUntil ? { ...standing, ...awaitedPayment } : standing
  const times = key ? timesOf(order, key, options) : {}
  const isBreakfast = isBreakfastDayPart(order.promiseTime ?? nowTime, options.dayParts)
  const situation: Situation = { ...times, order, isBreakfast }
  const worded = (text: typeof row.title) => (typeof text === 'string' ? text : text(situation))
  const { icons, btnList } = offeredButtons(row.buttons.flat(), order, options)
  const deadline = payingUntil ?? (row.countsDown ? order.orderExpireTime : undefined)
  const isCalledOut =
    currentType === ORDER_TYPE.TAKEOUT && key && key > 9101 && !cancelStateList.includes(key)

  return {
    ...times,
    ...progressOf(order, { ...options, key }),
    key,
    name: key ? orderStatusNames[key] : undefined,
    title: worded(row.title),
    desc: worded(row.desc),
    deadline,
    countDown: deadline && Math.max(0, deadline - nowTime),
    isUnderWay: row.isUnderWay,
    orderId: order.orderId,
    icons,
    btnList,
    noCashierOpen: Boolean(payingUntil || order.paying),
    cancelState: key === ORDER_KEY.DELIVERY_COOKING || key === ORDER_KEY.TAKEOUT_COOKING ? 'cannot' : 'can',
    appendDeadline: icons.includes('add') ? appendDeadlineOf(order, cmsData.appendOrderConfig) : undefined,
    modifyData: modifyDataOf(order),
    pickupNumber: isCalledOut ? pickupNumberOf(order, cmsData) : undefined,
    riderInfo: order.riderInfo,
    isAITest,
    isHideOrderNode: Boolean(order.orderHideNode),
  }
}

/** What the page says when there is no order to show; `reason` is the server's. */
export function failedStatus(
  type: OrderType,
  { code, reason }: { code?: unknown; reason?: string },
): OrderStatus {
  const unanswered = type === ORDER_TYPE.TABLE ? ORDER_KEY.TABLE_FAILED : ORDER_KEY.DELIVERY_FAILED
  const key = code === -101 ? PAGE_KEYS.QUERY_FAILED : unanswered
  // The order may well exist, so the customer is not told that ordering failed.
  const desc = reason || '网络不太顺畅，请稍后重试'
  return {
    key,
    name: orderStatusNames[key],
    title: '订单加载失败',
    desc,
    showRetryButton: true,
    isRefused: Boolean(reason),
  }
}

/** It becomes an order again when somebody at the table pays, and the page follows. */
export const reopenedStatus: OrderStatus = {
  title: '本桌还在点餐',
  desc: '订单尚未支付，餐厅还没有开始制作。同桌支付后，这里会自动显示订单',
  isAtTable: true,
  isUnderWay: true,
}

export const loginOverStatus = ({ isGuest }: { isGuest: boolean }): OrderStatus => ({
  key: PAGE_KEYS.LOGIN_OVER,
  ...(isGuest
    ? { title: '登录后查看订单', desc: '请登录下单时使用的账号', signIn: '立即登录' }
    : { title: '登录已失效', desc: '请重新登录后查看订单', signIn: '重新登录' }),
})
