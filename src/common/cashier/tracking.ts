import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { tdTracker } from '@/common/tracking/tdTracker'
import { tracker } from '@/common/tracking/tracker'
import { isQVDI } from './businessLines'
import type { CashierParams } from './params'

const lineCodes: Record<string, string | undefined> = { QVDI: 'pto', QVDI_CO: 'pco', QVHS: 'pd' }

export const TDPAYTYPESKEYS: Record<string, string | undefined> = {
  balance: 'accountbalance',
  vpay: 'oruwallet',
  unionpay: 'cloudpayment',
  orucard: 'cardpayment',
  alipay: 'alipay',
  wxpay: 'wechat',
  jdpay: 'jdpay',
  hwpay: 'hwpay',
}

const TDPAYTYPESNAMES: Record<string, string | undefined> = {
  balance: '余额',
  vpay: '钱包',
  unionpay: '云闪付',
  orucard: '心意卡',
  alipay: '支付宝',
  wxpay: '微信',
  jdpay: '京东支付',
  hwpay: '华为支付',
}

/** The cashier's events, named after the business line of the order that is being paid. */
export const cashierTdsdk = {
  businessApp: '',
  onEvent(name: string, params?: Record<string, unknown>) {
    const code = lineCodes[cashierTdsdk.businessApp]
    tdTracker.onEvent(name, '', params, code && `app_${env.configs.businessName}${code}_`)
  },
}

function paymentRecord({ orderInfo, channelId }: CashierParams, code?: string) {
  return {
    orderid: isQVDI(orderInfo.businessApp) ? orderInfo.transactionNum : orderInfo.orderId,
    storeid: orderInfo.storeCode,
    payment: code ? (TDPAYTYPESNAMES[code] ?? 'other') : undefined,
    channelId,
  }
}

export async function trackPageLoad(params: CashierParams, code?: string) {
  const user = await baseAuth.getUser().catch(() => null)
  cashierTdsdk.onEvent('cashier_page_load', {
    ...paymentRecord(params, code),
    userCode: user?.su?.userCode ?? '',
  })
}

export function trackConfirmation(params: CashierParams, code: string) {
  const ext = paymentRecord(params, code)
  cashierTdsdk.onEvent('cashier_confirmpayment_click', ext)
  tracker.adClickedWithObject({ id: params.orderInfo.orderId, positionId: 'cashier_confirmpayment', ext })
}

export function trackGiveUp({ orderInfo, abVersion }: CashierParams, step: 'page' | 'quit' | 'confirm') {
  const ext = { orderid: orderInfo.orderId, type: abVersion }
  if (step === 'page') tracker.onPageEvent('giveuppayment_page', ext)
  else tracker.adClickedWithObject({ id: 'default', positionId: `giveuppayment_${step}`, ext })
}
