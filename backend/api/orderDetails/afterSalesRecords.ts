/*
 * Turns an order's refunds, appeal and complaints into the records that the pages show. No
 * progress is stored: each state is worked out from the time of the request, `now`, and the time
 * of the event, so the same order reads differently later. `stateOf` gives the state of a refund,
 * `stepsOf` its course, and `refundRecord` joins the two. `afterSalesRecords` merges refunds with
 * complaints; the appeal has a record of its own.
 */
import { yuan } from '@/common/base-core/number'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { AfterSalesRecord, AppealStatus, RefundInfo } from '@/qv/orderDetails/wire/afterSales'
import { isRefused, isUnderWay, NO_REASON, refundPace, refundsAsked } from '../../model/afterSales'
import type { Order, Refund } from '../../model/orders'
import { billLines } from '../ordering/cartRecords'

/** The restaurant answers an appeal or a complaint after this time. */
export const timeToAnswer = 120_000

/** It was cancelled, by the customer or for want of its payment. */
const isOver = (order: Order) => order.cancelled || order.paidAt === undefined

/** A cancellation needs nobody's consent; a refusal is the restaurant's last word, so it comes last. */
function stepsOf(order: Order, refund: Refund): NonNullable<RefundInfo['steps']> {
  const { at, channels = [], returnsCoupons } = refund
  const end = at + refundPace.arrived
  const asked = { title: '提交申请', desc: '您的退款申请已提交，等待餐厅确认', time: at }
  if (isRefused(order, refund))
    return [asked, { title: '餐厅未同意退款', desc: '餐厅未能核实退款原因，请联系客服说明情况', time: end }]
  // Either part may be missing: without channels or returned coupons the entry is false and is
  // filtered out, so no stray comma appears.
  const back = [
    channels.length > 0 && `款项已原路退回至${channels.join('、')}`,
    returnsCoupons && '优惠券已退回卡包',
  ]
  const arrived = { title: '退款成功', desc: back.filter(Boolean).join('，'), time: end }
  if (isOver(order)) return [{ title: '订单已取消', desc: '退款正在处理中', time: at }, arrived]
  return [asked, { title: '餐厅同意退款', desc: '退款正在处理中', time: at + refundPace.agreed }, arrived]
}

function stateOf(
  order: Order,
  refund: Refund,
  now: number,
): { refundStatus: number; answer?: string; stateText: string } {
  const waiting = { refundStatus: 1, stateText: '商家确认中' }
  // Whether a refund is refused can be known from the start, but it is shown as waiting until it
  // is no longer under way. Hence this test precedes the others.
  if (isRefused(order, refund))
    return isUnderWay(refund, now) ? waiting : { refundStatus: 3, answer: '0', stateText: '退款未通过' }
  if (!isUnderWay(refund, now)) return { refundStatus: 4, answer: '1', stateText: '已退款' }
  // For an order that is over, the waiting for consent is skipped, in line with the shorter steps
  // above.
  const isAgreed = isOver(order) || now >= refund.at + refundPace.agreed
  return isAgreed ? { refundStatus: 2, answer: '1', stateText: '退款中' } : waiting
}

export function refundRecord(order: Order, refund: Refund, now: number): RefundInfo {
  const { amount, reason, pieces, isLast, channels = [] } = refund
  const { refundStatus, answer } = stateOf(order, refund, now)
  // The number is the order's id and the refund's place among those asked for, from 1: the second
  // refund of order 1001 is R10012. Lines of the kind `card` are listed with the last refund even
  // if no pieces name them, and then show their full quantity. Steps still to come stay in the
  // list but lose their time.
  return {
    refundNo: `R${order.id}${refundsAsked(order).indexOf(refund) + 1}`,
    refundStatus,
    restaurantConfirmResultCode: answer,
    refundAmount: amount,
    reason,
    refundChannel: channels.join('、'),
    products: billLines(order.bill)
      .filter(({ id, lineKind }) => pieces[id] || (isLast && lineKind === 'card'))
      .map(({ id, nameCN, imageName, quantity }) => ({
        id,
        nameCN,
        imageName,
        quantity: pieces[id] ?? quantity,
      })),
    steps: stepsOf(order, refund).map(({ time = 0, ...step }) => (time <= now ? { ...step, time } : step)),
  }
}

export function appealRecord({ appeal }: Order, now: number): AppealStatus | undefined {
  if (!appeal) return
  // At 119 seconds after the appeal the state is still "0"; from 120 on it is answered, and the
  // update time is the moment of the answer, not of the request.
  const isAnswered = now >= appeal.at + timeToAnswer
  // The result depends on the reason alone, compared as a whole text with `NO_REASON`.
  const answer = appeal.reason === NO_REASON ? '2' : '1'
  return {
    messageState: isAnswered ? answer : '0',
    createTime: formatTime(appeal.at),
    updateTime: formatTime(isAnswered ? appeal.at + timeToAnswer : appeal.at),
  }
}

/** Complaints and refunds, newest first. */
export function afterSalesRecords(order: Order, now: number): AfterSalesRecord[] {
  const complaints = (order.complaints ?? []).map(({ content, replenish, at }): AfterSalesRecord => {
    const isAnswered = now >= at + timeToAnswer
    const answer = replenish
      ? '非常抱歉，餐厅将致电与您确认补送。'
      : '非常抱歉给您带来不好的体验，餐厅已核实并会尽快改进。'
    return {
      key: replenish ? 'replenish' : 'complaint',
      title: replenish ? '补送餐品' : '问题反馈',
      stateText: isAnswered ? '已处理' : '处理中',
      content,
      reply: isAnswered ? answer : undefined,
      createTime: at,
      updateTime: isAnswered ? at + timeToAnswer : at,
    }
  })
  const refunds = refundsAsked(order).map(
    (refund): AfterSalesRecord => ({
      key: 'refund',
      title: `退款¥${yuan(refund.amount)}`,
      stateText: stateOf(order, refund, now).stateText,
      content: refund.reason,
      refund: refundRecord(order, refund, now),
      createTime: refund.at,
      updateTime: isUnderWay(refund, now) ? refund.at : refund.at + refundPace.arrived,
    }),
  )
  // The sort is stable, so a complaint stands before a refund made at the same moment.
  return [...complaints, ...refunds].sort((one, other) => other.createTime - one.createTime)
}
