/*
 * Turns the chosen card into a mall order, requests its payment, hands the payment content to the
 * channel and sums up the outcome as a PurchaseResult. The flow starts in purchase: askMall
 * settles an earlier recharge first, begin creates the order and fetches the content, then
 * payHelper pays and askMall weighs the channel's answer together with the mall's. What one
 * attempt leaves for the next is begunRecharge in the visit's state.
 */
import { layoutService } from '@/common/base-core/layoutService'
import { passSignedOut } from '@/common/cashier/api/signedOut'
import type { UnifiedPayRequest } from '@/common/cashier/api/wire'
import { hideBusy, whileBusy } from '@/common/cashier/busy'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { defaultChannelsByPortal } from '@/common/cashier/channels'
import { Arrival } from '@/common/cashier/paying/Arrival'
import { payHelper } from '@/common/cashier/paying/payHelper'
import type { PayResult } from '@/common/cashier/paying/payResult'
import { type PayError, showPayError } from '@/common/cashier/paying/refusal'
import type { BegunRecharge } from '@/common/cashier/state'
import type { PayMethod } from './payMethods'
import { rechargeApi } from './RechargeApi'
import type { Campaign, CashOrder, CreatedCashOrder } from './wire'

/**
 * Buys a prepaid card: the mall makes an order of it, which is paid like any other. As with the food, only the
 * mall can say that a payment which has begun did not go through, and it is asked before a second one begins.
 */

export interface RechargeChoice {
  campaign: Campaign
  selectedPay: PayMethod
  /**
   * An index into productSkinList; without a list, or past its end, the order goes out with an
   * empty skinId.
   */
  cardIndex: number
}

export interface PaidRecharge {
  recharge: BegunRecharge
  order: CashOrder
}

/**
 * payRecharge closes the sheet on "createFailed" but leaves it open on "refused".
 */
type PurchaseResult =
  | ({ status: 'success' } & PaidRecharge)
  /** "createFailed" and "refused" have been explained to the customer; of "unknown" the mall could not be asked. */
  | { status: 'createFailed' | 'refused' | 'unknown' }
  | { status: 'interrupted'; message?: string }

/** After these the campaign is of no more use to this customer. */
const finalRefusals: Record<string, string | undefined> = {
  10463: '非常抱歉，您已超出此商品的购买数量上限',
  10467: '非常抱歉，商品库存不足，请尝试购买其他商品',
  10494: '对不起，此商品无法购买',
}

/**
 * Resolves to undefined, after a toast, when no order came of it; begin turns that into
 * "createFailed".
 */
async function createOrder(visit: CashierVisit, { campaign, selectedPay, cardIndex }: RechargeChoice) {
  const { activityId, name, price, productSkinList } = campaign.product
  const skinId = productSkinList?.[cardIndex]?.skinId ?? ''
  let refusal: PayError = {}
  try {
    const created = await rechargeApi.createWithCash({
      categoryName: 'recomandCard',
      promInfoList: campaign.discountId ? [{ promCode: campaign.discountId }] : undefined,
      prods: [{ activityId, count: 1, name, price, skinId, credit: 0 }],
      payType: selectedPay.payType,
      payChannel: 1,
      openid: '',
    })
    if (created?.orderId) return created
  } catch (error) {
    passSignedOut(error)
    refusal = error ?? {}
  }
  // String() lets a code match whether it is a number or a string. A reply without an orderId
  // leaves `refusal` empty, so nothing matches and the general text is shown.
  const final = finalRefusals[String(refusal.code)]
  layoutService.toast(final ?? (refusal.desc || '订单创建异常'))
  if (final)
    visit.set({ rechargeOffers: visit.state.rechargeOffers.filter((each) => each.activityId !== activityId) })
}

/**
 * `subTotal` may be a string, so it is converted once: "5000" becomes 5000 in both orderAmount and
 * payAmount.
 */
function payRequest({ orderId, subTotal }: CreatedCashOrder, { channel }: PayMethod): UnifiedPayRequest {
  const payAmount = Number(subTotal)
  const product = defaultChannelsByPortal.APP?.find((each) => each.channel === channel)
  return {
    orderInfo: {
      businessApp: 'QV_MALL_CARD',
      storeCode: 'QVMALL001',
      orderId,
      transactionNum: orderId,
      orderAmount: payAmount,
      donation: 0,
      primeAutoRenew: false,
      payDetail: [{ ...product, payAmount, payNo: 0, portalType: 'APP', payUserId: '' }],
    },
    transactionNum: orderId,
    payNo: 0,
  }
}

/** Up to where the channel takes over. */
async function begin(visit: CashierVisit, choice: RechargeChoice) {
  // The balance is read before this order can be paid, because useCountDown later knows the credit
  // by a rise above it.
  const [created, account] = await Promise.all([createOrder(visit, choice), visit.service.getBalance()])
  if (!created) return 'createFailed'
  try {
    const request = payRequest(created, choice.selectedPay)
    const answer = await visit.service.unifiedOrderPay(request, { syschannel: 'qv_mall_card' })
    const balanceAmount = account?.balance ?? visit.state.balances.balance
    return {
      recharge: {
        orderId: created.orderId,
        campaign: choice.campaign,
        balanceAmount,
        arrival: new Arrival(),
      },
      payAmount: request.orderInfo.orderAmount,
      content: answer?.paymentContent ?? '',
    }
  } catch (error) {
    passSignedOut(error)
    showPayError({}, error ?? {})
    return 'refused'
  }
}

/**
 * A channel's success counts even if the mall gives no order, which then becomes {}. Without
 * `channel`, only ORDER_PAID_SUCCESS counts.
 */
export async function askMall(recharge: BegunRecharge, channel?: PayResult): Promise<PurchaseResult> {
  const isPaid = (order?: CashOrder) =>
    channel?.status === 'success' || order?.orderStatus === 'ORDER_PAID_SUCCESS'
  const question = () => rechargeApi.getCashOrderById(recharge.orderId)
  const order = await whileBusy('checking', recharge.arrival.ask(question, isPaid))
  if (isPaid(order)) return { status: 'success', recharge, order: order ?? {} }
  return order ? { status: 'interrupted', message: channel?.message } : { status: 'unknown' }
}

export async function purchase(visit: CashierVisit, choice: RechargeChoice): Promise<PurchaseResult> {
  const { begunRecharge: earlier } = visit.state
  const standing = earlier && (await askMall(earlier))
  // Only "interrupted" clears the way for a new order. "success" concludes the earlier recharge
  // instead, and "unknown" may hide a payment, so going on could charge twice.
  if (standing && standing.status !== 'interrupted') return standing

  const begun = await whileBusy('checking', begin(visit, choice))
  hideBusy()
  if (typeof begun === 'string') return { status: begun }
  const { recharge, content, payAmount } = begun
  // The channel has not been asked yet, so begunRecharge stays as it was.
  if (!content) return { status: 'interrupted' }

  // Stored before the channel is called, so that lookAfterRecharge can find it while no answer has
  // come.
  visit.set({ begunRecharge: recharge })
  const result = await payHelper
    .pay(content, { channel: choice.selectedPay.channel, orderId: recharge.orderId, payAmount })
    .catch((): PayResult => ({ status: 'unknown' }))
  // A channel that fails by throwing has no isUnpaid either, so its payment still counts as
  // possible and lookAfterRecharge will ask again.
  if (!result.isUnpaid) recharge.arrival.expect()
  return askMall(recharge, result)
}
