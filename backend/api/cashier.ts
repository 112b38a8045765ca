import { thirdIdOf } from '@table/utils/thirdId'
import type {
  BalanceAnswer,
  EnterpriseAnswer,
  UnifiedPayAnswer,
  UnifiedPayRequest,
} from '@/common/cashier/api/wire'
import type { Chain } from '../model/chain'
import { vGoldOf } from '../model/offers/vGoldBalance'
import { concerns, isGuestOf, type Order } from '../model/orders'
import { channels } from '../model/payments'
import { Refusal } from '../model/Refusal'
import { seedOrder } from '../model/seedOrders'
import { cashierParamsOf, channelsFor, paymentContent, payState, unpaidTable } from './cashierRecords'
import { donationAmounts } from './donation'
import type { ApiFamily, Call } from './family'

/** Seven digits tell the app that the order is the trouble; after any other code the customer may try again. */
const refusals = {
  noOrder: () => new Refusal('400002', '订单不存在'),
  paid: () => new Refusal('4000101', '订单已支付，请勿重复支付'),
  expired: () => new Refusal('4000102', '订单已超时，请重新下单'),
  cancelled: () => new Refusal('4000103', '订单已取消'),
  appended: () => new Refusal('4000106', '已有一笔追加订单，不能再次追加'),
  confirming: () => new Refusal('4000105', '支付结果确认中，请勿重复支付'),
  amount: () => new Refusal('4000104', '订单金额已变化，请返回重新确认'),
  channel: () => new Refusal('600101', '此订单不支持该支付方式'),
  funds: () => new Refusal('600102', '余额不足，请更换支付方式'),
}

export function cashierApi(chain: Chain): ApiFamily {
  const { orders, payments, recharges } = chain

  /** A deskmate has gone on choosing: what was to be paid first is a cart again. */
  const isReopened = (id: unknown) => chain.tables.find(id)?.isChoosing ?? false

  /** Who has come to a table as a guest is known by the phone, signed in since or not. */
  const sitsThere = (order: Order, { deviceId }: Call['params']) =>
    Boolean(deviceId) && isGuestOf(order, thirdIdOf(String(deviceId)))

  /** Whoever sits at the table may pay its order; any other is its member's alone. */
  function orderOf(call: Call, id: unknown): Order {
    const order = orders.find(id)
    if (isReopened(id)) throw refusals.amount()
    const isTheirs =
      order?.kind === 'table'
        ? sitsThere(order, call.params) || concerns(order, call.session.member)
        : order?.member === call.session.member
    if (!order || !isTheirs) throw refusals.noOrder()
    order.isKnown = true
    return order
  }

  /** Whose stored value is spent, and gets it back; a guest has none. */
  const payerOf = (call: Call, order: Order) =>
    call.params.token ? call.session.member : (order.party?.guest ?? call.session.member)

  /** A prepaid card is paid in one piece, and never with stored value. */
  function payForCard(call: Call): UnifiedPayAnswer {
    const { orderInfo } = call.params as Partial<UnifiedPayRequest>
    const order = recharges.find(call.session.member, orderInfo?.orderId)
    if (!order) throw refusals.noOrder()
    if (!recharges.isOpen(order)) throw order.paidAt ? refusals.paid() : refusals.expired()
    const { channel = '', payAmount } = orderInfo?.payDetail?.[0] ?? {}
    if (!['ALIPAY', 'WXPAY'].includes(channel)) throw refusals.channel()
    if (payAmount !== order.card.price) throw refusals.amount()
    const attempt = payments.begin(recharges.purchaseOf(order), channel, payAmount)
    return { paymentContent: paymentContent(attempt), paymentNum: attempt.paymentNum }
  }

  /** Each request says what is given with the order, which can change until the first money has come. */
  function donationIn(order: Order, asked: unknown): number {
    const donation = Number(asked ?? 0)
    const isOpen = order.payments.length === 0 && [0, ...donationAmounts].includes(donation)
    if (!isOpen && donation !== (order.donation ?? 0)) throw refusals.amount()
    return donation
  }

  function unifiedOrderPay(call: Call): UnifiedPayAnswer {
    const { orderInfo, payNo = 0 } = call.params as Partial<UnifiedPayRequest>
    const order = orderOf(call, orderInfo?.orderId)
    const stage = orders.stage(order)
    if (stage === 'expired' || stage === 'cancelled') throw refusals[stage]()
    if (stage !== 'unpaid') throw refusals.paid()
    if (payments.isOnItsWay(order)) throw refusals.confirming()
    if (order.appendTo && orders.additionTo(order.appendTo)) throw refusals.appended()

    const lines = Array.isArray(orderInfo?.payDetail) ? orderInfo.payDetail : []
    const { channel = '', payAmount = 0 } = lines.find((line) => line?.payNo === payNo) ?? {}
    if (!channelsFor(order).some((row) => row.channel === channel && row.isAvailable))
      throw refusals.channel()
    const { purse } = channels[channel]
    const donation = donationIn(order, orderInfo?.donation)
    const added = donation - (order.donation ?? 0)
    const due = orders.due(order) + added
    const isFirstPart = purse && order.payments.length === 0 && payAmount > 0 && payAmount < due
    // The bill of a table may have changed since the cashier was opened, and come to the same amount.
    const { transactionNum = order.transactionNum } = orderInfo ?? {}
    const isOutdated = transactionNum !== order.transactionNum
    const fits = Number.isInteger(payAmount) && (payNo === 1 ? isFirstPart : payAmount === due)
    if (!fits || isOutdated || orderInfo?.orderAmount !== order.bill.total + added) throw refusals.amount()

    const payer = payerOf(call, order)
    const purchase = payments.purchaseOf(order, payer)
    if (purse) {
      if (payAmount > due - donation) throw refusals.channel()
      if (payments.wallet(payer)[purse] < payAmount) throw refusals.funds()
    }
    orders.setDonation(order, donation)
    const attempt = payments.begin(purchase, channel, payAmount)
    const isPasswordFree = purse === 'balance' && payNo === 0 && payments.wallet(payer).passwordFree
    if (isPasswordFree || purse === 'points') payments.end(attempt.paymentNum, true)
    return {
      paymentContent: paymentContent(attempt),
      paymentNum: attempt.paymentNum,
      userPayType: isPasswordFree ? 1 : 0,
    }
  }

  return {
    bases: ['cashier'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'POST /cashier/getPaymentChannelList': (call) => ({
        data: { channelList: channelsFor(orderOf(call, call.params.orderId)) },
      }),
      'POST /cashier/egc/balance': ({ session }): { data: BalanceAnswer } => {
        const { balance, giftCard } = payments.wallet(session.member)
        return { data: { balance: { balance }, oruBalance: { balance: giftCard } } }
      },
      'POST /cashier/enterprise/bindState': ({ session }): { data: EnterpriseAnswer } => {
        const authenticated = chain.companies.paysFor(session.member)
        return { data: { authenticated, balance: chain.companies.subsidyOf(session.member).balance } }
      },
      'POST /cashier/unifiedOrderPay': (call) => ({
        data: call.headers.syschannel === 'qv_mall_card' ? payForCard(call) : unifiedOrderPay(call),
      }),
      'POST /cashier/order/getOrderDetail': (call) => ({
        timestamp: chain.now(),
        data: isReopened(call.params.orderId)
          ? unpaidTable
          : payState(chain, orderOf(call, call.params.orderId)),
      }),
      'POST /cashier/vgold/calculatePreVGoldByOrder': (call) => ({
        data: { amount: vGoldOf(orderOf(call, call.params.orderId)) },
      }),
      // For the cashier's test page.
      'POST /cashier/test/order': ({ session, params }) => {
        const dishes = ['海陆至尊比萨', '鲜柠檬红茶']
        return {
          data: cashierParamsOf(
            seedOrder(chain, session.member, {
              kind: 'takeout',
              dishes,
              age: 0,
              unpaid: true,
              benefits: params.benefits === true,
            }),
          ),
        }
      },
    },
  }
}
