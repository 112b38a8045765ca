import { type ButtonKey, ORDER_TYPE, type OrderType } from '@/qv/orderDetails/model/constants'
import {
  getModifyRefundButtons,
  getterRefundIconName,
  isGivenUp,
} from '@/qv/orderDetails/model/refunds/afterSales'
import { minute } from '@/qv/orderDetails/model/times'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { OrderPageContent } from '@/qv/orderDetails/wire/content'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { canAppendOrder } from './appending'

/** Nobody comes sooner for what is booked, and the restaurant is told only once. */
const earliestArrival = 60 * minute

interface Circumstances {
  currentType: OrderType
  nowTime: number
  cmsData: OrderPageContent
  canAppeal?: boolean
  evaluationLink?: string
}

/** Of the buttons that a status can offer, those that this order has; and what its after-sales button holds. */
export function offeredButtons(candidates: string[], order: OrderRecord, at: Circumstances) {
  const { currentType, nowTime, cmsData } = at
  const { afterSalesInLayer, cancelBySwitch } = orderDetailTraits
  const refund_switch = cmsData.refundSwitch?.[0]?.refund_switch
  const btnList = afterSalesInLayer
    ? getModifyRefundButtons({ order, nowTime, refund_switch, showRefund: order.totalFee > 0 })
    : []
  const refundIcon = !afterSalesInLayer && getterRefundIconName({ ...order, nowTime, refund_switch })
  const isPartlyPaid = order.items.some(({ lineKind }) => lineKind === 'pay')

  const conditions: Partial<Record<ButtonKey, boolean>> = {
    applyForAfterSales: btnList.length > 0,
    applyforAfterSales: false,
    merchantConfirmation: false,
    refundsInProgress: false,
    refunded: false,
    refundsNotAgreed: false,
    walletRed: !isPartlyPaid,
    walletReRed: isPartlyPaid,
    // What has been served cannot be taken back.
    closeOrder: !order.postFlag,
    closePreOrder:
      currentType === ORDER_TYPE.TABLE
        ? Boolean(order.isPreOrdering)
        : currentType !== ORDER_TYPE.TAKEOUT ||
          !cancelBySwitch ||
          Boolean(cmsData.cancelOrder?.[0]?.qvCancelOrder),
    modify: !order.modified,
    add: canAppendOrder(order, nowTime, cmsData.appendOrderConfig),
    notices:
      Boolean(cmsData.reachStore?.[0]?.qvReachStore) &&
      !order.arrived &&
      (order.bookingDate ?? 0) - nowTime < earliestArrival,
    invoiceRed: order.totalFee > 0 && !isGivenUp(order),
    appeal: Boolean(at.canAppeal),
    diningEvaluate: Boolean(at.evaluationLink),
  }
  const icons = candidates
    .map((entry) => entry.split(':')[0] as ButtonKey)
    .filter((name) => name === refundIcon || (conditions[name] ?? true))
  return { icons, btnList: icons.includes('applyForAfterSales') ? btnList : [] }
}
