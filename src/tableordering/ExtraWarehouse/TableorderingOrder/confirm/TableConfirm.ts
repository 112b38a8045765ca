import { isOnPage, tablePages } from '@table/config/pages'
import { isMateChoosing, noteMateChoosing } from '@table/sameTable/mateChoosing'
import { diner } from '@table/state/global/slice'
import { getAiShowCaseFn } from '@table/state/menu/recommendations'
import { getShoppingCart } from '@table/state/orders/cart'
import { paysFirst } from '@table/state/orders/paysFirst'
import { changesSettled } from '@table/state/orders/pendingChanges'
import { saveOrder } from '@table/state/orders/placing'
import { isOrderPayAmountChanged, paidPart } from '@table/state/orders/promotions'
import { orderActions, ordersState, tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { nav } from '@/common/base-core/nav'
import { inOwnWords } from '@/common/base-core/ownWords'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { tellNotPlaced, wordsOf } from '@/tableordering/ExtraWarehouse/TableorderingOrder/paying/refusals'
import { TableOrderPay } from '@/tableordering/ExtraWarehouse/TableorderingOrder/paying/TableOrderPay'
import { chooseHotLevel } from '@/tableordering/ExtraWarehouse/TableorderingOrder/spiciness/chooseHotLevel'

const reminderTime = 3000

/** The diner can go on at once, on the same page. */
const toldHere: number[] = [CODE.ORDER_CHANGED, CODE.SOLD_OUT, CODE.LOGIN_OVER]

const openItems = (order?: Pick<TableOrder, 'items'> | null) =>
  (order?.items ?? []).flatMap(({ isPlacedItem, itemId }) => (isPlacedItem ? [] : itemId))

/** Nothing is to be ordered before the bill. Once a part of it is paid, the kitchen takes nothing new. */
export const isAllPlaced = (order: Pick<TableOrder, 'items' | 'tenderInfos'>) =>
  paidPart(order) > 0 || order.items.every((line) => line.isPlacedItem)

/** Gives the new dishes to the kitchen. */
export class TableConfirm extends TableOrderPay {
  protected override readonly matesQuestion = {
    title: '同桌小伙伴正在选购餐品是否确认下单',
    goOn: '确认下单 ',
  }
  private reminder?: ReturnType<typeof setTimeout>

  private remindOfAgreement() {
    clearTimeout(this.reminder)
    store.dispatch(orderActions.updateSelectArgee(true))
    this.reminder = setTimeout(() => store.dispatch(orderActions.updateSelectArgee(false)), reminderTime)
  }

  readonly gotoPayorder = oneAtATime(async () => {
    const { onlyBuyPrimeState, agreementSelect } = ordersState()
    // The kitchen would get the dishes without the card, and so without the prices that the diner sees.
    if (onlyBuyPrimeState && !agreementSelect) return this.remindOfAgreement()
    void getAiShowCaseFn({ scene: 'shoppingCart' })
    await changesSettled()
    const order = tableOrder()
    if (!order) return
    // Where one pays first, the dishes are placed with the payment.
    if (isAllPlaced(order) || paysFirst(order)) return nav.redirectTo(tablePages.settlement)
    if (isMateChoosing() && (await this.showMultiPersonTips()) === 'break') return
    if (!(await chooseHotLevel(this.hotLevelLayer))) return
    await changesSettled()
    if (!(await this.place())) return
    if (isOnPage('confirmOrder')) return nav.redirectTo(tablePages.settlement)
    // Whoever went back meanwhile is on the menu, and stays there.
    showToast('餐品已下单')
  })

  /**
   * Answers whether the kitchen has what the diner saw. An answer may be lost, or a deskmate have been quicker, so the
   * server's order decides; what came to it meanwhile is still open.
   */
  private async place({ isSecondTry = false } = {}): Promise<boolean> {
    const order = tableOrder()
    const seen = openItems(order)
    const { userCode, id: userKey } = diner()
    const reply = await saveOrder({ userCode, userKey }).catch(
      (error) => void console.warn('saveOrder', error),
    )
    if (reply?.code === 0) {
      noteMateChoosing()
      return true
    }
    if (reply && toldHere.includes(reply.code)) {
      await tellNotPlaced(reply)
      return false
    }
    const cart = await getShoppingCart(true)
    if (!cart || cart.isShowConfirm || reply?.isShowConfirm) return false
    const open = openItems(cart.data)
    // What is neither open nor placed was taken off by a deskmate.
    if (cart.data?.items.some(({ isPlacedItem, itemId }) => isPlacedItem && seen.includes(itemId)))
      return true
    if (!reply && !isSecondTry && order && isOnPage('confirmOrder')) {
      // The diner wants it still, as long as it is what the page has shown.
      const isAsSeen = String(open) === String(seen) && !isOrderPayAmountChanged(order)
      if (isAsSeen) return this.place({ isSecondTry: true })
      await tellNotPlaced({ code: CODE.ORDER_CHANGED })
      return false
    }
    await nav.navigateTo(tablePages.orderFailed, { message: inOwnWords(wordsOf(reply)) })
    return false
  }
}
