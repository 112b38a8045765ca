/*
 * Tells whether an order has an invoice and what amount it would be for. The route finds the
 * caller's own order, whose stage and invoice state then choose one of the fixed answers. An order
 * that is neither done nor called off is refused by a throw, and `failure` gives refusals the
 * shape of this service.
 */
import type { InvoiceStatus } from '@/qv/newOrderList/wire'
import type { Chain } from '../../model/chain'
import type { Order } from '../../model/orders'
import { Refusal } from '../../model/Refusal'
import { spentOn } from '../../model/spending'
import type { ApiFamily } from '../family'
import { ownOrder } from './orders'

const answers = {
  none: { resultCode: '0000', invoiceStatus: '0' },
  byHand: { resultCode: '1001', invoiceStatus: '0' },
  underWay: { resultCode: '1002', invoiceStatus: '1' },
  issued: { resultCode: '1003', invoiceStatus: '2' },
  cancelled: { resultCode: '1004', invoiceStatus: '0' },
  reversed: { resultCode: '1005', invoiceStatus: '3' },
}

/**
 * The inner code 2001 travels as JSON inside the message text, behind a Chinese prefix, while the
 * refusal itself has the code 7000.
 */
const notYet = () =>
  new Refusal(
    '7000',
    `发票系统提示信息：${JSON.stringify({ resultCode: '2001', resultMsg: '订单完成后才能开发票' })}`,
  )

function invoiceStatus(chain: Chain, order: Order): InvoiceStatus {
  const stage = chain.orders.stage(order)
  const isOff = stage === 'cancelled' || stage === 'expired'
  if (!isOff && stage !== 'done') throw notYet()
  // Being called off outweighs the invoice: a cancelled order whose invoice was issued answers
  // 1004, not 1003. A done order without an invoice state counts as `none`.
  const { resultCode, invoiceStatus } = answers[isOff ? 'cancelled' : (order.invoice ?? 'none')]
  const invoiceAmount = spentOn(order)
  return {
    resultCode,
    data: {
      invoiceStatus,
      invoiceAmount,
      orderNumber: order.transactionNum,
      contactPhone: order.store.phone,
      isJoin: true,
    },
  }
}

export const invoiceApi = (chain: Chain): ApiFamily => ({
  bases: ['receipt'],
  failure: ({ code, message }) => ({ errCode: String(code), errMsg: message }),
  routes: { 'POST /order/queryInvStatus': (call) => ({ body: invoiceStatus(chain, ownOrder(chain, call)) }) },
})
