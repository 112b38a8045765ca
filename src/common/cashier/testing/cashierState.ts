import { ALLPAYTYPES } from '@/common/cashier/channels'
import type { OrderInfo } from '@/common/cashier/params'
import { type CashierState, initState } from '@/common/cashier/state'

const channels = ['EQVHSPAY', 'EGIFTPAY', 'GATPAY', 'ALIPAY', 'WXPAY']

/** A loaded cashier for a delivery of 50 yuan. */
export function cashierState(
  facts: Partial<CashierState> = {},
  order: Partial<OrderInfo> = {},
): CashierState {
  const orderInfo = { businessApp: 'QVHS', orderId: '1', storeCode: 'SHA001', orderAmount: 5000, ...order }
  const payments = channels.map((channel) => ({ channel, productCode: `${channel}_APP` }))
  return { ...initState(orderInfo, ALLPAYTYPES), ready: true, payments, ...facts }
}
