/*
 * Handles what a customer can do about an order afterwards: cancel it, ask for refunds, appeal or
 * complain. Each route first checks the order's stage or kind and throws a refusal with a message
 * for the customer; only then does it change the order. Cancelling and refunding go through the
 * after-sales model, while appeals and complaints are written onto the order itself.
 * `afterSalesRecords` later turns them into a history.
 */
import { day } from '@/common/base-core/utilities/durations'
import type { CancelReason, RefundRequest } from '@/qv/orderDetails/wire/afterSales'
import {
  amountLeft,
  cancelOrder,
  isUnderWay,
  piecesLeft,
  refundPieces,
  refundPriceOf,
  refundsAsked,
} from '../../model/afterSales'
import type { Chain } from '../../model/chain'
import type { Order } from '../../model/orders'
import { isSpiceLevel } from '../../model/saleRules'
import { afterSalesRecords, timeToAnswer } from './afterSalesRecords'
import { orderFamily, refused, wording } from './family'

const done = { success: true }

const cancelReasonsOf = ({ kind }: Order): CancelReason[] => [
  { code: '1', text: '计划有变，不想要了' },
  { code: '2', text: kind === 'delivery' ? '收货地址填错了' : '选错餐厅了' },
  { code: '3', text: '餐品选少了' },
  { code: '4', text: '电话填错了' },
  { code: '5', text: '点错了/点多了' },
  { code: '6', text: '没用优惠券' },
  { code: '7', text: '忘记备注了' },
  { code: '99', text: '其他原因' },
]

function piecesAsked(order: Order, products: RefundRequest['refundProducts']): Record<string, number> {
  if (!Array.isArray(products) || products.length === 0) throw refused('请选择要退款的餐品')
  const pieces: Record<string, number> = {}
  for (const product of products) {
    // An empty entry finds no line and is refused before its quantity is read.
    const line = order.bill.lines.find(({ id }) => id === product?.id)
    if (!line || !Number.isInteger(product.quantity) || product.quantity < 1)
      throw refused('请选择要退款的餐品')
    // The same line may be named more than once, so quantities are added up before the check. With
    // 2 pieces left, entries of 1 and 2 pass at 1 and are refused at 3.
    pieces[line.id] = (pieces[line.id] ?? 0) + product.quantity
    if (pieces[line.id] > piecesLeft(order, line)) throw refused('退款金额不能超过实付金额')
  }
  return pieces
}

/** Cancelling, refunds, complaints and appeals. */
export function afterSalesApi(chain: Chain) {
  const { orders } = chain

  function checkRefundable(order: Order) {
    // This check comes first because the deadline below relies on the timeline's `done` time.
    if (orders.stage(order) !== 'done') throw refused('订单完成后才可申请退款')
    if (order.refunds.some(({ isLast }) => isLast)) throw refused('订单已全部退款')
    if (refundsAsked(order).some((refund) => isUnderWay(refund, chain.now())))
      throw refused('已有退款正在处理，请稍后再试')
    // The first request must come within 3 days of completion; once a refund has been asked for,
    // further ones may follow for up to 31 days, counted from the same moment.
    const days = refundsAsked(order).length > 0 ? 31 : 3
    if (chain.now() > orders.timeline(order)!.done + days * day)
      throw refused('已超过售后时限，如有疑问请联系客服')
  }

  return orderFamily(chain, {
    '/order/queryCancelReasons': ({ order }) => cancelReasonsOf(order),

    '/cashier/order/cancel': ({ order, params, caller }) => {
      const stage = orders.stage(order)
      // Cancelling again, or after expiry, succeeds without changing anything.
      if (stage === 'cancelled' || stage === 'expired') return done
      if (order.paysLater || (stage !== 'unpaid' && stage !== 'paid'))
        throw refused('餐品已开始制作，无法取消')
      // When the order is left to the others at the table, the caller is done and the order itself
      // is not cancelled.
      if (stage === 'unpaid' && chain.tables.leaveToMates(order, caller)) return done
      cancelOrder(
        chain,
        order,
        stage === 'unpaid' ? '未支付取消' : wording(params.cancelReason, '订单已支付，如需取消请重新操作'),
      )
      return done
    },

    '/cashier/order/verifyOrderPostVoid': ({ order }) => {
      checkRefundable(order)
      return {
        wholeAmount: amountLeft(order),
        orderItems: order.bill.lines.map((line) => ({
          id: line.id,
          // How hot it is goes back with the dishes, and by itself brings nothing.
          confirmQuantity: isSpiceLevel(line.made.product) ? 0 : piecesLeft(order, line),
          refundPrice: refundPriceOf(order, line),
        })),
      }
    },

    '/cashier/order/refund': ({ order, params }) => {
      // Checked again, although the page asked before: time may have run out or another refund
      // begun since then. The pieces and the reason are also checked before `refundPieces` runs,
      // so a refused request leaves no refund behind.
      checkRefundable(order)
      const pieces = piecesAsked(order, params.refundProducts)
      refundPieces(chain, order, {
        pieces,
        reason: wording(params.cancelReason, '请选择退款原因'),
        at: chain.now(),
      })
      return done
    },

    '/order/appeal': ({ order, params }) => {
      if (!order.paysLater) throw refused('该订单不支持申诉')
      // Only the first appeal is kept. A second one succeeds but changes neither the reason nor
      // the time, and its text is not even checked.
      order.appeal ??= { reason: wording(params.reason, '请填写申诉原因'), at: chain.now() }
      // With the appeal's success nothing is due any more.
      if (order.paidAt === undefined && order.appeal.reason.startsWith('已在柜台付款'))
        order.expiresAt = Math.min(order.expiresAt, order.appeal.at + timeToAnswer)
      return done
    },

    '/order/complain': ({ order, params }) => {
      if (orders.stage(order) !== 'done') throw refused('订单完成后才可反馈')
      const content = wording(params.content, '请描述您遇到的问题')
      order.complaints = [
        ...(order.complaints ?? []),
        { content, replenish: params.replenish === true, at: chain.now() },
      ]
      return done
    },

    '/order/getComplaintHistory': ({ order }) => ({ complaint: afterSalesRecords(order, chain.now()) }),
  })
}
