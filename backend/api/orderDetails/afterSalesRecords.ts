import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { AfterSalesRecord, AppealStatus, RefundInfo } from '@/qv/orderDetails/wire'
import { isUnderWay, refundPace } from '../../model/afterSales'
import type { Order, Refund } from '../../model/orders'

/** The restaurant answers an appeal or a complaint after this time. */
const timeToAnswer = 120_000

export function refundRecord(order: Order, refund: Refund, now: number): RefundInfo {
  const { amount, reason, at, pieces } = refund
  const isAgreed = now >= at + refundPace.agreed
  const refundChannel = [...new Set(order.payments.map(({ name }) => name))].join('+')
  const step = (title: string, desc: string, time: number) => ({
    title,
    desc,
    time: time <= now ? time : undefined,
  })
  return {
    refundNo: `R${order.id}${order.refunds.indexOf(refund) + 1}`,
    refundStatus: isUnderWay(refund, now) ? 1 + Number(isAgreed) : 4,
    restaurantConfirmResultCode: isAgreed ? '1' : undefined,
    refundAmount: amount,
    reason,
    refundChannel,
    products: order.bill.lines
      .filter(({ id }) => pieces[id])
      .map(({ id, made: { product } }) => ({
        id,
        nameCN: product.name,
        imageName: product.picture,
        quantity: pieces[id],
      })),
    steps: [
      step('提交申请', '您的退款申请已提交，等待餐厅确认', at),
      step('餐厅同意退款', '退款正在处理中', at + refundPace.agreed),
      step('退款成功', `款项已原路退回至${refundChannel}`, at + refundPace.arrived),
    ],
  }
}

export function appealRecord({ appeal }: Order, now: number): AppealStatus | undefined {
  if (!appeal) return
  const isAnswered = now >= appeal.at + timeToAnswer
  return {
    messageState: isAnswered ? '1' : '0',
    createTime: formatTime(appeal.at),
    updateTime: formatTime(isAnswered ? appeal.at + timeToAnswer : appeal.at),
  }
}

/** Complaints and refunds, newest first. */
export function afterSalesRecords(order: Order, now: number): AfterSalesRecord[] {
  const complaints = (order.complaints ?? []).map(({ content, replenish, at }): AfterSalesRecord => {
    const isAnswered = now >= at + timeToAnswer
    const answer = replenish
      ? '非常抱歉，餐厅已为您安排补送。'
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
  const refunds = order.refunds.map(
    (refund): AfterSalesRecord => ({
      key: 'refund',
      title: `退款¥${refund.amount / 100}`,
      stateText: isUnderWay(refund, now) ? '退款中' : '已退款',
      content: refund.reason,
      createTime: refund.at,
      updateTime: isUnderWay(refund, now) ? refund.at : refund.at + refundPace.arrived,
    }),
  )
  return [...complaints, ...refunds].sort((one, other) => other.createTime - one.createTime)
}
