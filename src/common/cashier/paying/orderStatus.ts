import type { CashierService } from '@/common/cashier/api/CashierService'
import { passSignedOut } from '@/common/cashier/api/signedOut'
import type { OrderItem, OrderPayState } from '@/common/cashier/api/wire'
import { businessLine } from '@/common/cashier/businessLines'
import { BIZPAYCHANNELS, isStoredValue } from '@/common/cashier/channels'
import type { OrderInfo, PayLine } from '@/common/cashier/params'

export interface PayCheckResult {
  orderPaied: boolean
  /** It was cancelled, or has run out of time. */
  isClosed?: boolean
  /** The stored value that has been spent on the order. */
  paidPart?: PayLine
}

const isPaidStatus = (status = 0) => status > 100 && status < 500 && status !== 104

const isClosedStatus = (status = 0) => [5, 98, 104].includes(status) || status >= 500

/** Older orders tell a stored value by its name alone. */
function channelOf({ itemDesc = '', nameCN = '' }: OrderItem): string | undefined {
  if (isStoredValue(BIZPAYCHANNELS[itemDesc])) return itemDesc
  if (nameCN.includes('企业餐补')) return 'CBPAY'
  if (nameCN.includes('礼品卡')) return 'EQVHSPAY'
}

function paidItem({ items = [] }: OrderPayState): PayLine | undefined {
  const item = items.find(
    (each) => !each.couponCode && each.promotionType === 6 && each.systemId && channelOf(each),
  )
  return item && { payNo: 1, channel: channelOf(item), payAmount: item.realPrice }
}

function dineIn({ order = {} }: OrderPayState): PayCheckResult {
  const { iosStatus, newOrderStatus, ocStatus, posStatus } = order.status ?? {}
  const isSettled = iosStatus === 1
  const isPaid = order.postFlag === 1 ? isSettled : Boolean(iosStatus) && newOrderStatus === 1
  const mode = order.orderPaymentModes?.find(
    (each) => each.isSuccess && isStoredValue(BIZPAYCHANNELS[each.payChannel]),
  )
  return {
    orderPaied: isPaid || (isSettled && ocStatus === 2 && posStatus === 15),
    paidPart: mode && { payNo: 1, channel: mode.payChannel, payAmount: mode.payMoney },
  }
}

const byStatus = (status: number | undefined, order: OrderPayState): PayCheckResult => ({
  orderPaied: isPaidStatus(status),
  isClosed: isClosedStatus(status),
  paidPart: paidItem(order),
})

/** How each kind of order says what has been paid. */
export const statusRules = {
  delivery: (order: OrderPayState) => byStatus(order.statusList?.[0]?.status ?? order.status, order),
  takeout: (order: OrderPayState) => byStatus(order.status, order),
  dineIn,
}

/** Asks the order service. No answer means that nobody knows, not that the order is unpaid. */
export async function checkOrder(
  service: CashierService,
  orderInfo: OrderInfo,
  options?: { isQuiet: boolean },
): Promise<PayCheckResult | undefined> {
  const { status } = businessLine(orderInfo.businessApp)
  if (status === 'none') return { orderPaied: false }
  const order = await service.getOrderDetail(orderInfo, options).catch(passSignedOut)
  return order && statusRules[status](order)
}
