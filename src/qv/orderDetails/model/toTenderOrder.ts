import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { formatStampToDate } from './times'

const inFull = (time: number) => formatStampToDate(time, 'YYYY-MM-DD hh:mm:ss')

/** The order as the tills record a payment. */
export const toTenderOrder = (order: OrderRecord, user?: { userCode?: string }) => ({
  ...order,
  orderTimeFormat: inFull(order.orderTime),
  orderItems: order.items.map(({ linkId, quantity }) => ({ skuLinkId: linkId, unitSold: quantity })),
  orderStatus: 'tender',
  bookingType: Number(order.booking),
  transactionAmount: order.totalFee,
  tenderAmount: order.totalFee,
  paymentAmount: order.totalFee,
  openTime: order.orderDate,
  openTimeFormat: inFull(order.orderDate),
  userCode: user?.userCode ?? '',
  saleTime: '',
  promiseTime: String(order.promiseTime),
  brand: 'qv',
})
