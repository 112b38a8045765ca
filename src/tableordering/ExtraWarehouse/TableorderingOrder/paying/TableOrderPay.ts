import { toOrderDetail } from '@table/orderStep/toOrderDetail'
import { menuActions } from '@table/state/menu/slice'
import { discountsState } from '@table/state/offers/discountsSlice'
import { getShoppingCart } from '@table/state/orders/cart'
import { getOrderStatus } from '@table/state/orders/placing'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { agrees, navClose, showToast, tell } from '@table/utils/dialogs'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { cardTicks } from '@/tableordering/ExtraWarehouse/TableorderingOrder/bill/prime/cardTicks'
import type { HotLevelHandle } from '@/tableordering/ExtraWarehouse/TableorderingOrder/spiciness/HotLevelLayer'

const pollEvery = 5000
/** Then the order's page says how it stands, as far as anybody knows. */
const mostOpenReplies = 5
const untilRead = 3000

/** How an order stands for whoever has just paid it. */
const STATUS = { ACCEPTED: [1, 2], CLEARED: 4, OVER: 5, UNPAID: 99 }
const COOKING = 3

interface MatesQuestion {
  title: string
  goOn: string
}

/** Takes the table's order to its payment, and follows it until the kitchen has it. */
export class TableOrderPay {
  protected readonly matesQuestion: MatesQuestion = {
    title: '同桌小伙伴正在选购餐品是否确认支付',
    goOn: '继续支付',
  }
  /** The page's layer that asks how hot the dishes shall be. */
  protected hotLevelLayer: HotLevelHandle | null = null
  readonly setHotLevelLayer = (layer: HotLevelHandle | null) => {
    this.hotLevelLayer = layer
  }
  private polling?: ReturnType<typeof setInterval>
  private closing?: ReturnType<typeof setTimeout>
  private hideWaiting?: () => void

  /** Whether the order may go on; the diner is told why not, and shown the agreement where one is needed. */
  async handleConfirm(showAgreement?: () => void): Promise<boolean> {
    const { isTicked, isAgreed } = cardTicks(ordersState(), discountsState())
    if (showAgreement && isTicked && !isAgreed) {
      showToast('请勾选服务协议')
      showAgreement()
      return false
    }
    if (!tableOrder()?.items.length) {
      tell('您还未点任何菜品', { text: '确认' })
      return false
    }
    // Whoever comes back finds the whole menu.
    store.dispatch(menuActions.updateTagsnumber(['0']))
    return true
  }

  /** A deskmate still chooses: the diner looks at the order again, or goes on without waiting. */
  async showMultiPersonTips(): Promise<'break' | 'continue'> {
    const { title, goOn } = this.matesQuestion
    const refresh = { text: '返回刷新 ', color: true }
    if (await agrees({ title }, refresh, { text: goOn, color: true })) return 'continue'
    void getShoppingCart()
    return 'break'
  }

  /** Asks until the kitchen has the order, or it is known to be over. It ends with the page. */
  waitingOrder({ orderId, fromSettlement, extra }: Parameters<typeof toOrderDetail>[0]) {
    this.stop()
    const hadVGold = Boolean(tableOrder()?.ruleVo)
    let openReplies = 0

    const openDetail = () => {
      this.stop()
      void toOrderDetail({ orderId, fromSettlement, extra })
    }
    const closeWith = (message: string) => {
      this.stop()
      showToast(message, untilRead)
      this.closing = setTimeout(navClose, untilRead)
    }
    const ask = async () => {
      const poll = this.polling
      const reply = await getOrderStatus({ finalStatus: 1, mergeCpos: 0, orderId }).catch(() => undefined)
      if (poll !== this.polling || !this.polling) return
      const { iosStatus, posStatus } = reply?.data ?? {}
      if (iosStatus === STATUS.CLEARED) closeWith('订单已清桌，请线下处理')
      else if (STATUS.ACCEPTED.includes(Number(iosStatus)) || posStatus === COOKING) openDetail()
      else if (iosStatus === STATUS.UNPAID && hadVGold) {
        this.stop()
        this.closing = setTimeout(openDetail, 300)
      } else if (iosStatus === STATUS.OVER) closeWith('支付失败，请重新扫码')
      else if (++openReplies >= mostOpenReplies) openDetail()
    }
    this.hideWaiting = layoutService.showLoading()
    this.polling = setInterval(ask, pollEvery)
    void ask()
  }

  stop() {
    clearInterval(this.polling)
    clearTimeout(this.closing)
    this.polling = undefined
    this.hideWaiting?.()
  }
}
