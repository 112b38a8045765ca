import type { OrderPayState, PaymentChannel } from '@/common/cashier/api/wire'
import type { CashierParams } from '@/common/cashier/params'
import type { Chain } from '../model/chain'
import type { Order } from '../model/orders'
import { type Attempt, channels } from '../model/payments'

/** Hangzhou tries the digital currency's own wallet; elsewhere it is paid by a code. */
const hasWallet = (order: Order) => order.store.code.startsWith('HGH')

export function channelsFor(order: Order): PaymentChannel[] {
  const absent = hasWallet(order) ? 'XPAY' : 'DCEPPAY'
  // Set meals are reduced already, and the gift card is not for them.
  const meals = order.bill.lines.filter(({ made }) => made.product.kind === 'meal')
  const notForMeals = meals.length > 0 && {
    isAvailable: 0,
    unavailableReasonCode: 20,
    unavailableReason: meals.map(({ made }) => made.product.linkId).join(','),
  }
  return Object.entries(channels)
    .filter(([channel]) => channel !== absent && (channel !== 'GATPAY' || order.benefitsId))
    .filter(([channel]) => channel !== 'CBPAY' || order.company?.modules.includes('enterprisePay'))
    .map(([channel, { productCode }]) => ({
      channel,
      productCode,
      isAvailable: 1,
      ...(channel === 'EGIFTPAY' && notForMeals),
    }))
}

/** What the channel's app is given. Each has a form of its own, and each holds the payment's number. */
export function paymentContent({ channel, paymentNum, amount }: Attempt): string {
  if (channels[channel].purse) return `/hosts/pay/password?paymentNum=${paymentNum}`
  switch (channel) {
    case 'ALIPAY':
      return `out_trade_no=${paymentNum}&total_amount=${(amount / 100).toFixed(2)}`
    case 'WXPAY':
      return JSON.stringify({ prePayId: paymentNum, packageStr: 'Sign=WXPay' })
    case 'JDPAY':
      return JSON.stringify({ orderId: paymentNum })
    case 'XPAY':
      return JSON.stringify({
        paymentUrl: JSON.stringify({ tranType: '01', tranCode: '1001', orderNo: paymentNum }),
      })
    default:
      return paymentNum
  }
}

/** Of a table that pays first and has nothing placed. */
export const unpaidTable: OrderPayState = {
  order: { postFlag: 0, status: { iosStatus: 98, newOrderStatus: 0 }, orderPaymentModes: [] },
}

/** The cashier's view of an order. Its amounts are fen, unlike those of the order's detail page. */
export function payState(chain: Chain, order: Order): OrderPayState {
  const stage = chain.orders.stage(order)
  const isPaid = order.paidAt !== undefined && stage !== 'cancelled'
  // An order that is over has given its stored value back.
  const payments = isPaid || stage === 'unpaid' ? order.payments : []
  if (order.kind === 'table') {
    const iosStatus = isPaid ? 1 : payments.length > 0 ? 99 : 98
    const orderPaymentModes = payments.map(({ payType, amount }) => ({
      payChannel: payType,
      isSuccess: true,
      payMoney: amount,
    }))
    return {
      order: {
        postFlag: order.paysLater ? 1 : 0,
        status: { iosStatus, newOrderStatus: isPaid ? 1 : 0 },
        orderPaymentModes,
      },
    }
  }
  const status = isPaid ? 101 : stage !== 'unpaid' ? 500 : payments.length > 0 ? 99 : 100
  const items = payments.map(({ payType, name, amount }, place) => ({
    promotionType: 6,
    itemDesc: payType,
    nameCN: name,
    systemId: `${order.id}-${place + 1}`,
    realPrice: amount,
  }))
  return { status, statusList: [{ status }], items }
}

const businessApps = { delivery: 'QVHS', takeout: 'QVDI_CO', table: 'QVDI' }

/** An order that came through a benefits platform has a business line of its own, and a customer there. */
export const payerOf = ({ kind, benefitsId, company }: Order) => ({
  businessApp: company ? 'QV_ENTERPRISE' : businessApps[kind] + (benefitsId ? '_CH' : ''),
  openId: benefitsId,
})

/** An order as a caller would hand it to the cashier. */
export function cashierParamsOf(order: Order): CashierParams {
  const goodsDetail = order.bill.lines.map(({ made: { product } }) => ({
    goodsId: product.linkId,
    goodsName: product.name,
    goodsImg: product.picture,
  }))
  return {
    opener: 'settlement',
    orderInfo: {
      ...payerOf(order),
      donation: order.donation,
      orderId: order.id,
      transactionNum: order.transactionNum,
      storeCode: order.store.code,
      orderAmount: order.bill.total,
      orderExpireTime: order.expiresAt,
      goodsDetail,
    },
  }
}
