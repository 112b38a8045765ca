import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import type { ButtonConfig } from '@/qv/orderDetails/wire/content'
import { statusTable } from './statusTable'

const btnNameMap: Record<ButtonKey, string> = {
  applyForAfterSales: '申请售后',
  applyforAfterSales: '申请售后',
  edit: '问题反馈',
  refund: '申请退款',
  merchantConfirmation: '商家确认中',
  refundsInProgress: '退款中',
  refunded: '已退款',
  refundsNotAgreed: '退款未通过',
  finishPickingUp: '确认取餐',
  contactRestaurant: '联系餐厅',
  contact: '联系客服',
  contactDer: '联系骑手',
  closeOrder: '取消订单',
  closePreOrder: '取消订单',
  houseRed: '再来一单',
  walletRed: '立即支付',
  walletReRed: '继续支付',
  invoiceRed: '开发票',
  notices: '我已到店',
  add: '追加商品',
  modify: '修改信息',
  appeal: '我要申诉',
  diningEvaluate: '用餐评价',
}

/** How buttons are named and placed where the editors have said nothing. */
export const cmsBtnDefaultConfig: ButtonConfig = {
  ...Object.fromEntries(Object.entries(statusTable).map(([key, row]) => [key, { icons: row?.buttons }])),
  btnNameMap,
  choiceTip: '更多',
}
