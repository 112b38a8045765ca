import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import { isWithinDays } from '@/qv/orderDetails/model/times'
import type { AfterSalesRecord, RefundInfo } from '@/qv/orderDetails/wire/afterSales'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

type Order = Pick<OrderRecord, 'fullRefundInfo' | 'partialRefundInfo' | 'completeTime' | 'promiseTime'>

export const refundInfoOf = (order: Order): RefundInfo | undefined =>
  order.fullRefundInfo ?? order.partialRefundInfo

export const isUnderWay = ({ refundStatus }: RefundInfo) => refundStatus === 1 || refundStatus === 2

/** The restaurant has still to answer. */
export const isAwaited = ({ refund, reply }: AfterSalesRecord) => (refund ? isUnderWay(refund) : !reply)

export function refundStateOf(refund: RefundInfo) {
  const { refundStatus, restaurantConfirmResultCode: answer } = refund
  if (isUnderWay(refund)) return answer ? 'refundsInProgress' : 'merchantConfirmation'
  if (refundStatus === 4 && answer === '1') return 'refunded'
  return refundStatus === 3 || refundStatus === 4 ? 'refundsNotAgreed' : null
}

/** The whole order is refunded, or about to be. */
export const isGivenUp = ({ fullRefundInfo }: Order) =>
  Boolean(fullRefundInfo && refundStateOf(fullRefundInfo) !== 'refundsNotAgreed')

export function hasRefundUnderWay(order: Order): boolean {
  const refund = refundInfoOf(order)
  return Boolean(refund && isUnderWay(refund))
}

/** The one button that asks for a refund or says how it stands. */
export function getterRefundIconName(
  info: Order & { nowTime?: number; refund_switch?: boolean },
): ButtonKey | null {
  const { completeTime, nowTime, refund_switch } = info
  if (!refund_switch) return null
  const refund = refundInfoOf(info)
  if (!refund)
    return completeTime && nowTime && isWithinDays(2, completeTime, nowTime) ? 'applyforAfterSales' : null
  return refundStateOf(refund)
}

interface Asked {
  order: Order
  nowTime: number
  refund_switch?: boolean
  showRefund?: boolean
}

/** The services of the after-sales layer. */
export function getModifyRefundButtons({ order, nowTime, refund_switch, showRefund }: Asked): ButtonKey[] {
  const { promiseTime, fullRefundInfo, partialRefundInfo } = order
  const within = (days: number) => Boolean(promiseTime && isWithinDays(days, promiseTime, nowTime))
  const refundable = fullRefundInfo ? isUnderWay(fullRefundInfo) : within(partialRefundInfo ? 30 : 2)
  const buttons: ButtonKey[] = within(7) ? ['edit'] : []
  return refund_switch && showRefund && refundable ? [...buttons, 'refund'] : buttons
}
