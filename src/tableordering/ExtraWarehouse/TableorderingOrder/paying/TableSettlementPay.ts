import { isOnPage } from '@table/config/pages'
import { toOrderDetail } from '@table/orderStep/toOrderDetail'
import { isMateChoosing } from '@table/sameTable/mateChoosing'
import { followLogin } from '@table/state/global/diner'
import { diner } from '@table/state/global/slice'
import { checkOrderVGold } from '@table/state/offers/vgold'
import { getShoppingCart } from '@table/state/orders/cart'
import { tableCashierParams } from '@table/state/orders/cashierParams'
import { paysFirst } from '@table/state/orders/paysFirst'
import { changesSettled } from '@table/state/orders/pendingChanges'
import { getOrderStatus, mergeOrder, rollbackOrderStatus, saveOrder } from '@table/state/orders/placing'
import { amountDue, isOrderPayAmountChanged } from '@table/state/orders/promotions'
import { tableOrder } from '@table/state/orders/slice'
import { CODE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { nav } from '@/common/base-core/nav'
import { sleep } from '@/common/base-core/utilities/async'
import { openWithNavigate } from '@/common/cashier/open'
import type { CashierResult } from '@/common/cashier/params'
import { oneAtATime } from '@/platform/oneAtATime'
import { chooseHotLevel } from '@/tableordering/ExtraWarehouse/TableorderingOrder/spiciness/chooseHotLevel'
import { tellNotPlaced } from './refusals'
import { TableOrderPay } from './TableOrderPay'

/** The order takes dishes and can be paid, or the restaurant has cleared the table, which the bill tells. */
const BACK_TO_BILL = [98, 4]
/** The cashier says itself that a payment has failed. */
const untilRead = 3000

const isAtCashier = () => Boolean(nav.curPageName?.startsWith('@/common/cashier/'))

/** From the bill to the paid order. */
export class TableSettlementPay extends TableOrderPay {
  /** What the cashier was opened for, whatever happens at the table meanwhile. */
  private bill?: TableOrder

  /** Once for a double tap, and only for what the diner has seen. */
  readonly pay = oneAtATime(async (showAgreement: () => void) => {
    if (!(await this.handleConfirm(showAgreement))) return
    await changesSettled()
    const seen = tableOrder()
    if (isMateChoosing() && (await this.showMultiPersonTips()) === 'break') return
    if (paysFirst(tableOrder()) && !(await chooseHotLevel(this.hotLevelLayer))) return
    await changesSettled()
    const order = tableOrder()
    if (!order) return
    // The reply about the level has brought what the deskmates added meanwhile.
    if (seen && isOrderPayAmountChanged(seen)) return tellNotPlaced({ code: CODE.ORDER_CHANGED })
    if (order.ruleVo?.code) {
      const vGold = await checkOrderVGold()
      if (vGold && vGold.code !== 0) return tellNotPlaced(vGold)
    }
    if (!isOnPage('settlement')) return
    const { userCode, id: userKey } = diner()
    const reply = await (paysFirst(order)
      ? saveOrder({ userCode, userKey })
      : mergeOrder({ userCode })
    ).catch((error) => void console.warn('pay', error))
    if (reply?.code !== 0 || !reply.data) return tellNotPlaced(reply)
    const bill = reply.data
    // A deskmate's card without agreement is left out when the order is placed: the diner sees the new total first.
    if (amountDue(bill.order) !== amountDue(order)) return tellNotPlaced({ code: CODE.ORDER_CHANGED })
    this.bill = bill.order
    if (amountDue(bill.order) <= 0)
      return this.waitingOrder({ orderId: bill.order.orderId, fromSettlement: true })
    // Whoever went back meanwhile does not want to pay yet: the order stays open, and no time to pay it runs.
    if (!isOnPage('settlement')) return rollbackOrderStatus({ userCode, userKey, pay: false })
    return openWithNavigate({
      ...tableCashierParams(bill),
      onSuccess: this.cashierSuccess,
      onFailed: this.cashierFailed,
      onCancel: this.cashierCancel,
    })
  })

  private readonly openDetail = (result: CashierResult) =>
    toOrderDetail({ orderId: this.bill?.orderId ?? '', fromSettlement: true, result })

  /** The order takes dishes still, or again after a deskmate has added some. Without an answer the bill asks anew. */
  private async isForBill(): Promise<boolean> {
    const question = { finalStatus: 1, mergeCpos: 0, orderId: this.bill?.orderId }
    const reply = await getOrderStatus(question).catch(() => undefined)
    return !reply?.data || BACK_TO_BILL.includes(reply.data.iosStatus)
  }

  /** Back on the page below the cashier the diner reads what has changed. */
  private async backToBill() {
    if (isAtCashier()) await nav.navigateBack()
    await getShoppingCart(true, false)
    if (this.bill && isOrderPayAmountChanged(this.bill)) await tellNotPlaced({ code: CODE.ORDER_CHANGED })
  }

  readonly cashierSuccess = (result: CashierResult) => this.openDetail(result)

  /** While the bill is still open the diner may try again. */
  readonly cashierFailed = async (result: CashierResult) => {
    await followLogin()
    if (!(await this.isForBill())) return this.openDetail(result)
    await sleep(untilRead)
    await this.backToBill()
  }

  readonly cashierCancel = async (result: CashierResult) => {
    await followLogin()
    if (paysFirst(tableOrder()) && !(await this.isForBill())) return this.openDetail(result)
    await this.backToBill()
  }
}
