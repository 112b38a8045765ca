import { nav } from '@/common/base-core/nav'
import { paidLine } from '@/common/cashier/businessLines'
import { openWithNavigate } from '@/common/cashier/open'
import type { OrderInfo } from '@/common/cashier/params'
import { oneAtATime } from '@/platform/oneAtATime'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import type { FormattedItems } from '@/qv/orderDetails/model/view'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { doShowAlert, orderDetail } from '@/qv/orderDetails/state/slice'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

export const OPENER = 'orderDetail'

const billOf = (
  order: OrderRecord,
  { normalArr, payInfoArr }: FormattedItems,
  businessApp = order.businessApp ?? DataControl.getValue('businessApp'),
): OrderInfo => ({
  businessApp,
  openId: order.openId,
  orderId: order.orderId,
  orderNumber: order.orderNo,
  transactionNum: order.transactionNum,
  storeCode: order.storeCode,
  gbCityCode: order.gbCityCode,
  orderAmount: order.totalFee,
  donation: order.donation,
  discountAmount: (order.totalDiscountInfo?.totalDiscountAmount ?? 0) / 100,
  orderExpireTime: order.orderExpireTime,
  orderTime: order.orderTime,
  bookingDate: order.bookingDate,
  promiseTime: order.promiseTime,
  goodsDetail: normalArr.map(({ linkId, nameCN, imageUrl }) => ({
    goodsId: linkId,
    goodsName: nameCN,
    goodsImg: imageUrl,
  })),
  payDetail: payInfoArr.map(({ nameCN, realPrice }) => paidLine(businessApp, nameCN, realPrice)),
})

const back = () => nav.navigateBack()

/** An order that was being recovered has done its part here once it is paid. */
const backFromPaid = () => nav.navigateBack({ delta: DataControl.getValue('isFromRecovery') ? 2 : 1 })

export const onPayOrder = oneAtATime(async () => {
  const { orderItemsData: order, orderStatus, formattedItems, exitVersion = '3' } = orderDetail()
  if (!order || !formattedItems || orderDetailSlots.getSecretaryParams()) return
  if (orderStatus?.noCashierOpen)
    return doShowAlert({
      title: '订单正在支付中，当前不能进行其他操作哦～',
      cancelText: '确认',
      cancelTextRed: true,
    })

  await openWithNavigate({
    opener: OPENER,
    orderInfo: billOf(order, formattedItems),
    abVersion: DataControl.getCurrentType() === ORDER_TYPE.TABLE ? undefined : exitVersion,
    onSuccess: backFromPaid,
    onFailed: back,
    onCancel: back,
  })
})
