import { AWAITED } from '@/common/cashier/awaitedPayments'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import { additionOf } from '@/qv/orderDetails/model/status/appending'
import {
  formatStampToDateWithIsToday as at,
  getMinutesFormTwoTime,
  getStateTime,
} from '@/qv/orderDetails/model/times'
import type { DeliveryTimeInfo, TakeoutTimeInfo } from '@/qv/orderDetails/model/view'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { isSameDay } from '@/qv/ordering-shared/dates'
import type { OrderKey, PAGE_KEYS } from './keys'

/** From the status of an order to what its page says and offers. */

export interface Situation extends DeliveryTimeInfo, TakeoutTimeInfo {
  order: OrderRecord
  isBreakfast?: boolean
}

type Text = string | ((situation: Situation) => string)
type Button = ButtonKey | `${ButtonKey}:1`

interface StatusRow {
  title: Text
  desc: Text
  /**
   * All that the status can offer: those of the bubble, then those of the bar from left to right; ":1" is
   * highlighted. Whether an order has one is decided in `offeredButtons`.
   */
  buttons: [Button[], Button[]]
  /** The time to pay is counted down. */
  countsDown?: boolean
  isUnderWay?: boolean
}

function arrival({ deliveryTime, deliveryTimeFrom, isTimeout }: Situation): string {
  if (!deliveryTime) return '我们会尽快为您送达'
  const when = deliveryTimeFrom ? `${at(deliveryTimeFrom)}-${getStateTime(deliveryTime)}` : at(deliveryTime)
  return `${isTimeout ? '抱歉让您久等了，' : ''}预计 ${when} 送达`
}

function delivered({ order: { completeTime, promiseTime }, isTimeout, isTimeoutReward }: Situation): string {
  if (isTimeout) return `抱歉让您久等了${isTimeoutReward ? '，超时礼将发放至您的卡包' : ''}`
  const comparable = completeTime && promiseTime && isSameDay(completeTime, promiseTime)
  const early = comparable ? getMinutesFormTwoTime(promiseTime, completeTime) : 0
  return early > 0 ? `比预计提前${early}分钟送达，祝您用餐愉快` : '感谢您的信任，祝您用餐愉快'
}

function pickUp({ takeoutTime, isTimeout, isShowBigOrderText, isBreakfast }: Situation): string {
  if (!takeoutTime) return '取餐时间计算中，请稍候'
  const when = `预计 ${at(takeoutTime)} 可取餐`
  if (isTimeout) return `抱歉让您久等了，${when}`
  if (isShowBigOrderText) return `餐品较多，${when}`
  return isBreakfast ? `早餐现点现做，${when}` : when
}

const bookedOr =
  (title: string): Text =>
  ({ order }) =>
    order.booking ? '预约成功' : title

const refundButtons: Button[] = [
  'applyForAfterSales',
  'applyforAfterSales',
  'merchantConfirmation',
  'refundsInProgress',
  'refunded',
  'refundsNotAgreed',
]

const unpaid: StatusRow = {
  title: '待支付',
  desc: '超时未支付，订单将自动取消',
  buttons: [[], ['contact', 'closeOrder', 'walletRed:1', 'walletReRed:1']],
  countsDown: true,
  isUnderWay: true,
}

/** What an unpaid order says that was paid on this phone: it has yet to hear of that. */
export const awaitedPayment = {
  title: AWAITED,
  desc: '您已完成支付，请勿重复支付，结果将自动更新',
  countsDown: false,
}

const over = (title: string, desc: Text): StatusRow => ({
  title,
  desc,
  buttons: [[], ['contact', 'houseRed:1']],
})
const expired = over('超时已取消', ({ order }) =>
  order.fullRefundInfo ? '订单未付清，已支付的款项将原路退回，请注意查收' : '订单超时未支付，已自动取消',
)
const cancelled = over('订单已取消', ({ order }) => {
  if (!order.fullRefundInfo) return '期待您的再次光临'
  return `${additionOf(order) ? '追加的餐品已一同取消，' : ''}支付的款项将原路退回，请注意查收`
})
const failed = over('订单异常', '订单未能完成，已支付的款项将原路退回')

const finished = (title: string, desc: Text): StatusRow => ({
  title,
  desc,
  buttons: [
    ['contactRestaurant', 'diningEvaluate'],
    ['contact', 'invoiceRed', ...refundButtons, 'houseRed:1'],
  ],
})

const underWay = (title: Text, desc: Text, bar: Button[]): StatusRow => ({
  title,
  desc,
  buttons: [[], ['contact', 'contactRestaurant', ...bar]],
  isUnderWay: true,
})

const beforeRider: Button[] = ['closePreOrder', 'modify', 'add:1']
const beforeReady: Button[] = ['closePreOrder', 'modify', 'notices:1']

const delivery = {
  8101: unpaid,
  8102: underWay('支付成功', '正在等待餐厅接单', beforeRider),
  8103: underWay(bookedOr('餐厅已接单'), arrival, beforeRider),
  8104: underWay('餐品制作中', arrival, beforeRider),
  8105: underWay('骑手配送中', arrival, ['contactDer:1']),
  8107: finished('订单已送达', delivered),
  8108: expired,
  8109: cancelled,
  8110: failed,
}

const takeout = {
  9101: unpaid,
  9102: underWay('下单成功', '正在等待餐厅接单', beforeReady),
  9103: underWay(bookedOr('餐厅已接单'), pickUp, beforeReady),
  9104: underWay('餐品制作中', pickUp, beforeReady),
  9106: underWay('请取餐', '餐品已备好，请凭取餐号到柜台取餐', ['applyForAfterSales', 'finishPickingUp:1']),
  9107: finished('已取餐', '感谢您的光临，祝您用餐愉快'),
  9108: expired,
  9109: cancelled,
  9110: underWay('取消中', '餐厅正在处理您的取消申请', []),
  9111: failed,
}

const served: Text = ({ order: { isPreOrdering, leftOut = [] } }) =>
  isPreOrdering
    ? '预点餐：入座后扫餐桌上的二维码，餐品会送到您的餐桌'
    : `餐品正在制作，稍后为您送到桌边${leftOut.length > 0 ? `。您选的${leftOut.join('、')}没有下单，不会上桌` : ''}`

const atTheTable = {
  7101: underWay('正在下单', '订单正在送往厨房，请稍候', []),
  7102: {
    ...unpaid,
    desc: ({ order }) => (order.postFlag ? '用餐结束后请完成支付' : '支付完成后即为您制作'),
    buttons: [[], ['contact', 'closeOrder', 'appeal', 'walletRed:1', 'walletReRed:1']],
  },
  7103: underWay('已下单', served, ['closePreOrder']),
  7104: {
    title: '已完成',
    desc: '感谢您的光临，期待再次为您服务',
    buttons: [['diningEvaluate'], ['contact', 'invoiceRed', 'appeal', ...refundButtons]],
  },
  7105: underWay('退款中', '款项将原路退回，请耐心等待', ['appeal', ...refundButtons]),
  7106: {
    title: '已退款',
    desc: '款项已原路退回，请注意查收',
    buttons: [[], ['contact', 'appeal', ...refundButtons]],
  },
  7107: {
    title: '已清桌',
    desc: '如有疑问，请联系餐厅服务员',
    buttons: [[], ['contact', 'contactRestaurant', 'appeal']],
  },
  7108: {
    title: '未支付已关闭',
    desc: ({ order }) =>
      `${order.fullRefundInfo ? '已支付的款项将原路退回。' : ''}如需点餐，请重新扫描桌上的二维码`,
    buttons: [[], ['contact', 'appeal']],
  },
} satisfies Record<number, StatusRow>

const rows: Record<OrderKey | typeof PAGE_KEYS.PAYING, StatusRow> = {
  6001: { title: '支付中', desc: '正在支付，请稍等片刻~', buttons: [[], ['contact', 'walletRed:1']] },
  ...delivery,
  ...takeout,
  ...atTheTable,
}
export const statusTable: Record<number, StatusRow | undefined> = rows

export const unknownStatus: StatusRow = {
  title: '订单状态更新中',
  desc: '请稍候，最新状态将自动显示',
  buttons: [[], []],
  isUnderWay: true,
}
