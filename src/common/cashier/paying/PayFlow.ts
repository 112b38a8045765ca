import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { sleep } from '@/common/base-core/utilities/async'
import { trueTime } from '@/common/base-core/utilities/clock'
import { checkOrderError } from '@/common/cashier/api/CashierService'
import { priorityManager } from '@/common/cashier/api/priorityManager'
import { passSignedOut, signedOut } from '@/common/cashier/api/signedOut'
import type { UnifiedPayAnswer, UnifiedPayRequest } from '@/common/cashier/api/wire'
import { AWAITED, awaitPayment } from '@/common/cashier/awaitedPayments'
import { loadBalances } from '@/common/cashier/balances'
import { isBFH, isQVDI } from '@/common/cashier/businessLines'
import { hideBusy, whileBusy } from '@/common/cashier/busy'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { isStoredValue } from '@/common/cashier/channels'
import { formatPrice } from '@/common/cashier/formatPrice'
import type { PaySummary } from '@/common/cashier/params'
import {
  getComboPayFlag,
  getSelectablePayType,
  isPayDisabled,
  type PayType,
} from '@/common/cashier/payTypes/records'
import { validatePayTypeIds, withSelection } from '@/common/cashier/payTypes/selection'
import { isCreditAwaited, totalPayAmount } from '@/common/cashier/state'
import { cashierTdsdk, trackConfirmation } from '@/common/cashier/tracking'
import { tracker } from '@/common/tracking/tracker'
import { showToast } from '@/platform/feedback'
import { Arrival } from './Arrival'
import { checkOrder, type PayCheckResult } from './orderStatus'
import { announce, type Outcome, openOrderDetail } from './outcome'
import { payHelper } from './payHelper'
import { preparePayInfo } from './payRequest'
import type { PayResult } from './payResult'
import { isSilenced, type PayError, showPayError } from './refusal'

/**
 * From the tap on the pay button to the caller's callback. Three rules hold throughout:
 *
 * - One thing runs at a time, and exactly one outcome reaches the caller (none when a diner leaves a running
 *   payment for the order's page).
 * - Once a pay request has left, only the order's status can say that the order is unpaid. It is asked before
 *   the customer hears of a failure, pays again or gives up, and as long as money may arrive.
 * - While the status cannot be had, the customer stays, and is told just that.
 */

/** So long the customer reads of a failure before the caller takes over. */
const readingTime = 1500

/**
 * "partPaid": a stored value has gone through since the last look, and the rest is open. "closed": the order was
 * cancelled, on another phone say.
 */
type Standing = 'paid' | 'partPaid' | 'unpaid' | 'closed' | 'unknown'

export class PayFlow {
  private payInfo?: UnifiedPayRequest
  private readonly arrival = new Arrival()
  private confirmed?: string[]
  /** The customer is with the channel, from where they may never come back with an answer. */
  private isWithChannel = false
  private told?: Outcome
  private isLeft = false

  constructor(private readonly visit: CashierVisit) {}

  private get isOver() {
    return this.visit.state.payFinished || this.isLeft
  }

  pay = () =>
    this.locked(async () => {
      const { state } = this.visit
      if (isPayDisabled(state)) return this.showErrorMsg()
      if (this.payInfo) {
        const standing = await this.askServer()
        if (standing !== 'unpaid' && standing !== 'partPaid') return this.actOn(standing)
      }
      this.confirmed = state.selectedUniqueIds
      priorityManager.saveCurrentPayType(state.orderInfo.businessApp, this.confirmed)
      await this.openPay(1)
    })

  /** The header's arrow, the back key and the swipe. */
  back = () => {
    cashierTdsdk.onEvent('cashier_close_click')
    const { payFinished, payLock } = this.visit.state
    const isAtTable = isQVDI(this.visit.params.orderInfo.businessApp)
    // The caller has the outcome and has not moved on; there is nothing left to give up.
    if (this.told) return isAtTable ? this.goToOrder(this.told) : nav.navigateBack()
    if (payFinished || (payLock && !this.isWithChannel)) return
    if (isAtTable && this.isWithChannel) return this.leaveRunningPayment()
    this.visit.set({ popup: { type: 'dialog' } })
  }

  /** A table's order cannot be given up once its payment runs; its page shows what comes of it. */
  private async leaveRunningPayment() {
    if ((await this.askServer({ isQuiet: true })) === 'paid') return this.finish('paid')
    if (this.isOver) return
    this.visit.set({ payFinished: true })
    await this.goToOrder('failed')
  }

  private goToOrder(outcome: Outcome) {
    const { params } = this.visit
    return params.opener === 'orderDetail' ? nav.navigateBack() : openOrderDetail(params, outcome)
  }

  /** The customer is back from another app, where a payment of which nothing was heard can still be made. */
  returned = async () => {
    if (!this.arrival.isExpected || this.isWithChannel) return
    this.arrival.expect()
    await this.locked(async () => {
      const standing = await this.askServer()
      if (standing !== 'unpaid' && standing !== 'unknown') await this.actOn(standing)
    })
  }

  giveUp = () => {
    if (this.isWithChannel) this.arrival.expect()
    const leave = async () => {
      const standing = this.payInfo ? await this.askServer({ isQuiet: true }) : 'unpaid'
      this.finish(standing === 'paid' ? 'paid' : 'givenUp')
    }
    return this.isWithChannel ? leave() : this.locked(leave)
  }

  /** The customer has paid here before. Should that money never have left, the order can still be paid. */
  warnOfSecondPayment = () =>
    this.locked(async () => {
      const text = '您已支付过这笔订单，请稍后查看结果，不要重复支付。如确认没有扣款，可继续支付。'
      if (await oru.confirm(AWAITED, text, '继续支付', '知道了')) this.finish('givenUp')
    })

  private get isBusy() {
    return this.visit.state.payLock || this.isOver
  }

  /** While the page lies open, others may pay the order or cancel it, its time may be up, and a recharge come late. */
  look = async () => {
    const { visit } = this
    if (this.isBusy) return
    const order = await checkOrder(visit.service, visit.params.orderInfo, { isQuiet: true })
    if (order && !this.isBusy) this.endedElsewhere(order)
    if (this.isBusy || !isCreditAwaited(visit.state)) return
    const balances = await loadBalances(visit)
    if (!this.isBusy) this.takeBalances(balances)
  }

  endedElsewhere = ({ orderPaied, isClosed }: PayCheckResult) => {
    if (this.isOver) return
    if (isClosed) return this.closed()
    if (!orderPaied) return
    if (!this.payInfo) oru.showToast('订单已支付，无需重复支付')
    this.finish('paid')
  }

  private closed() {
    const { deadline } = this.visit
    oru.showToast(deadline && deadline <= trueTime() ? '支付超时，请重新下单' : '订单已取消，无需支付')
    this.finish('failed', { delay: true })
  }

  /** The page is gone. */
  leave() {
    this.isLeft = true
    payHelper.destroy()
    hideBusy()
  }

  /** Runs the work unless something else is running. A login that is needed and given up ends it without a word. */
  async locked(work: () => Promise<void>): Promise<void> {
    if (this.visit.state.payLock || this.isOver) return
    this.visit.set({ payLock: true })
    try {
      await work()
    } catch (error) {
      if (error !== signedOut) throw error
    } finally {
      this.visit.set({ payLock: false })
      hideBusy()
    }
  }

  private showErrorMsg() {
    const { state } = this.visit
    const first = getSelectablePayType(state, state.selectedUniqueIds[0])
    if (!(totalPayAmount(state) > 0)) {
      oru.showToast('支付金额无效')
      this.finish('failed')
    } else if (!first) layoutService.toast('请选择支付方式')
    else if (first.leftAmount) layoutService.toast(`还需支付${formatPrice(first.leftAmount, '¥')}`)
  }

  /** Attempt 2 is the second payment of a combination, which starts by itself. */
  private async openPay(attempt: 1 | 2): Promise<void> {
    const { visit } = this
    const payType = getSelectablePayType(visit.state, visit.state.selectedUniqueIds[0])
    if (!payType || this.isOver) return
    trackConfirmation(visit.params, payType.code)
    const request = preparePayInfo(visit.params, visit.state, payType)
    this.payInfo = request

    let answer: UnifiedPayAnswer | undefined
    try {
      answer = await whileBusy(attempt === 2 ? 'thirdPay' : 'normal', visit.service.unifiedOrderPay(request))
    } catch (error) {
      return this.refused((error ?? {}) as PayError, payType, attempt)
    }
    const { paymentContent, userPayType, paymentNum } = answer ?? {}
    if (!paymentContent) {
      const message = '支付未能发起，请稍后再试'
      return this.notifyPayResult({ status: 'error', delay: true, message }, payType, attempt)
    }
    visit.set({ donationInfo: { ...visit.state.donationInfo, submitted: true } })

    if (request.payNo === 0 && userPayType === 1) return this.passwordFree()
    if (payType.code === 'gatpay' && paymentNum) {
      this.arrival.expect()
      return this.takenAtOnce(await this.askServer())
    }
    return this.notifyPayResult(await this.runChannel(paymentContent, request, payType), payType, attempt)
  }

  private async runChannel(
    content: string,
    request: UnifiedPayRequest,
    payType: PayType,
  ): Promise<PayResult> {
    const { orderId, payDetail } = request.orderInfo
    const payAmount = payDetail.find(({ payNo }) => payNo === request.payNo)?.payAmount ?? 0
    this.isWithChannel = true
    try {
      return await payHelper.pay(content, { channel: payType.payment.channel, orderId, payAmount })
    } catch (error) {
      // The error's text may quote the payment's content.
      tracker.trackEvent('payCashierErr', { orderId, err: error instanceof Error ? error.name : 'unknown' })
      return { status: 'unknown', delay: true, message: '支付未能发起，请稍后再试' }
    } finally {
      this.isWithChannel = false
    }
  }

  private async passwordFree() {
    this.arrival.expect()
    const standing = await this.askServer()
    if (standing === 'paid' && !isBFH(this.visit.params.orderInfo.businessApp)) {
      showToast({ title: '快捷支付成功', icon: 'success' })
      tracker.adShown('default', 'cashier_quickpaymentsuccessful')
    }
    return this.takenAtOnce(standing)
  }

  /** The pay request itself has taken the stored value, so an order that is unpaid has not heard yet. */
  private takenAtOnce = (standing: Standing) =>
    standing === 'unpaid' && this.payInfo?.payNo !== 1 ? this.taken() : this.actOn(standing)

  /** The channel has the money, whatever the order knows of it. */
  private taken() {
    awaitPayment(this.visit.params.orderInfo.orderId)
    this.finish('paid')
  }

  private async refused(error: PayError, payType: PayType, attempt: 1 | 2) {
    passSignedOut(error)
    const { params } = this.visit
    const isRefused = error.desc !== undefined || checkOrderError(error.code)
    // Stored value can be taken by the request itself, also by one whose answer was lost.
    if (!isRefused && isStoredValue(payType.code)) this.arrival.expect()
    const standing = await this.askServer()
    if (standing === 'paid') return this.finish('paid')
    showPayError(params, error)
    const isFinal = attempt === 2 || isQVDI(params.orderInfo.businessApp) || checkOrderError(error.code)
    if (standing === 'closed' || (standing === 'unpaid' && isRefused && isFinal))
      this.finish('failed', { delay: !isSilenced(params, error), reason: { type: 1, error, delay: true } })
    // It may have been spent on another phone.
    else if (isRefused && isStoredValue(payType.code))
      this.takeBalances(await whileBusy('normal', loadBalances(this.visit)))
  }

  private takeBalances(balances: Awaited<ReturnType<typeof loadBalances>>) {
    const { visit } = this
    const state = { ...visit.state, ...balances }
    visit.set({ ...balances, ...withSelection(state, validatePayTypeIds(state, state.selectedUniqueIds)) })
  }

  private async notifyPayResult(result: PayResult, payType: PayType, attempt: 1 | 2) {
    const { status, isUnpaid, retry, delay, message } = result
    const page = payHelper.webViewPayState
    const isPagePaid = status === 'pending' && page.payed && !page.checkRequired && this.payInfo?.payNo === 0
    if (status === 'success' || isPagePaid) return this.taken()

    if (status === 'pending' ? page.payed || page.checkRequired : !isUnpaid) this.arrival.expect()
    const standing = await this.askServer()
    if (standing !== 'unpaid') return this.actOn(standing)
    if (message) oru.showToast(message)
    if (status === 'background' && payType.code !== 'dceppay')
      oru.showToast('尚未收到支付结果，如未付款请重新支付')
    else if (!retry || attempt === 2) this.finish('failed', { delay })
  }

  private async actOn(standing: Standing): Promise<void> {
    if (standing === 'paid') this.finish('paid')
    else if (standing === 'partPaid') await this.openPay(2)
    else if (standing === 'unpaid') this.finish('failed')
    else if (standing === 'closed') this.closed()
    else if (!this.isOver) {
      oru.alert('暂时无法确认支付结果', '请检查网络后再点一次支付，已付款的订单不会重复扣款。', '知道了')
    }
  }

  /** When a stored value turns out to be spent, the page goes over to paying the rest. */
  private askServer(options?: { isQuiet: boolean }): Promise<Standing> {
    const { visit } = this
    const standingOf = (found: PayCheckResult | undefined): Standing => {
      if (!found) return 'unknown'
      if (found.orderPaied) return 'paid'
      if (found.isClosed) return 'closed'
      const { state } = visit
      if (!found.paidPart || state.comboPayBalance) return 'unpaid'
      // All of it is taken, and the order has yet to say so.
      if (!(Number(found.paidPart.payAmount) < totalPayAmount(state))) return 'unknown'
      const rest = { ...state, comboPayBalance: found.paidPart }
      const ids = validatePayTypeIds(rest, state.selectedUniqueIds.slice(-1))
      visit.set({ comboPayBalance: found.paidPart, ...withSelection(rest, ids) })
      return 'partPaid'
    }
    const check = async () => standingOf(await checkOrder(visit.service, visit.params.orderInfo, options))
    const isFinal = (standing: Standing) => standing !== 'unpaid' && standing !== 'unknown'
    return whileBusy(this.payInfo ? 'checking' : 'normal', this.arrival.ask(check, isFinal))
  }

  private finish(
    outcome: Outcome,
    { delay, reason }: { delay?: boolean; reason?: PaySummary['reason'] } = {},
  ) {
    if (this.isOver) return
    const { state, params } = this.visit
    this.visit.set({ payFinished: true, popup: undefined })
    hideBusy()

    const payNo = this.payInfo?.payNo
    const isDonated = outcome === 'paid' || (outcome === 'failed' && payNo === 99)
    const tellCaller = announce(params, outcome, {
      payNo,
      payTypes: this.confirmed?.map((code) => ({ code })),
      comboPayFlag: getComboPayFlag(state),
      comboPayBalance: payNo === 99 ? state.comboPayBalance : undefined,
      donation: (isDonated && state.donationInfo.value) || undefined,
      reason,
    })
    const tell = async () => {
      if (this.isLeft) return
      await tellCaller()
      // Callers may take a moment to leave the page.
      await sleep(2 * readingTime)
      this.told = outcome
    }
    if (delay) setTimeout(tell, readingTime)
    else tell()
  }
}
