import { callPhone } from '@/common/base-core/callPhone'
import { navigatorService, uiService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import { hasRefundUnderWay } from '@/qv/orderDetails/model/refunds/afterSales'
import { formatStampToDate } from '@/qv/orderDetails/model/times'
import type { OrderDetailView } from '@/qv/orderDetails/model/view'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { confirmArrival, updateOrderFinish } from '@/qv/orderDetails/state/orderActions'
import { openRefund, verifyOrderPostVoid } from '@/qv/orderDetails/state/refunds'
import { doShowAlert } from '@/qv/orderDetails/state/slice'
import { cancelUnpaidOrder } from './cancel'
import { contactCustomerService } from './customerService'
import { modify } from './modify'
import { appendOrder, buyAgain } from './orderMore'
import { onPayOrder } from './pay'

function dial(number: string | undefined, whom: string) {
  if (number && uiService) return callPhone(number)
  doShowAlert({
    title: `暂时无法联系${whom}`,
    link: { lead: '如需帮助，请', text: '联系客服', onPress: contactCustomerService },
    cancelTextRed: true,
  })
}

function confirmPickUp() {
  doShowAlert({
    title: '确认已取到餐品吗？',
    desc: '请核对餐品齐全后再确认',
    cancelText: '还未取餐',
    confirmText: '我已取餐',
    onConfirm(close) {
      close()
      updateOrderFinish()
    },
  })
}

async function arrive() {
  if (await confirmArrival()) oru.showToast('已通知餐厅，请留意取餐号')
}

async function openInvoice({ orderItemsData: order }: OrderDetailView) {
  const { onGoInvoice } = await import('@/qv/newOrderList/invoice/onGoInvoice')
  await onGoInvoice({
    orderNumber: order.orderNo,
    salesDay: formatStampToDate(order.promiseTime || order.orderTime, 'YYYY-MM-DD'),
    storeCode: order.storeCode,
    orderId: order.orderId,
  })
}

const openRefundDetails = () => openRefund()

/** The buttons that act at once; the two left out open a layer of the footer first. */
type DirectButton = Exclude<ButtonKey, 'applyForAfterSales' | 'closePreOrder'>

export const buttonActions: Record<DirectButton, (order: OrderDetailView) => unknown> = {
  walletRed: () => onPayOrder(),
  walletReRed: () => onPayOrder(),
  closeOrder: cancelUnpaidOrder,
  modify: () => modify(),
  add: appendOrder,
  houseRed: () => buyAgain(),
  notices: arrive,
  finishPickingUp: confirmPickUp,
  contact: contactCustomerService,
  contactRestaurant: ({ orderItemsData }) => dial(orderItemsData.storePhone, '餐厅'),
  contactDer: ({ orderStatus }) => dial(orderStatus.riderInfo?.riderPhone, '骑手'),
  invoiceRed: openInvoice,
  diningEvaluate: ({ questionInfo }) =>
    navigatorService.openH5?.(questionInfo.evaluationLink ?? '', '用餐评价'),
  appeal: ({ data }) => nav.navigateTo(data.appealStatus ? ORDER_PAGES.APPEAL : ORDER_PAGES.APPEAL_REQUEST),
  edit: () => nav.navigateTo(ORDER_PAGES.COMPLAINT),
  refund: ({ orderItemsData }) =>
    hasRefundUnderWay(orderItemsData) ? openRefundDetails() : verifyOrderPostVoid(),
  applyforAfterSales: () => verifyOrderPostVoid(),
  merchantConfirmation: openRefundDetails,
  refundsInProgress: openRefundDetails,
  refunded: openRefundDetails,
  refundsNotAgreed: openRefundDetails,
}
