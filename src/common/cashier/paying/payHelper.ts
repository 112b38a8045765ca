import { payService } from '@/common/base-core/hostServices'
import { BIZPAYCHANNELS, type Channel, isStoredValue } from '@/common/cashier/channels'
import { deviceEvents, type Subscription } from '@/platform/host/bridge'
import type { ChannelPayInfo, PayResult, Runner } from './payResult'
import { aliPay, electronicPay, hwPay, jdPay, notOnThisPhone, vpay, vpayBySDK, wxPay } from './runners'
import { dcepPay, onWalletReturn } from './wallet'

/** The last word of the page on which stored value is spent. */
interface PageMessage {
  /** 1 paid, 3 given up. */
  result?: number | string
  checkRequired?: boolean
  balanceFinish?: boolean
}

/** The page's outcome is read when the customer is back; the call only opens it. */
const onPage =
  (operation: 'balancePay' | 'orucardPay'): Runner =>
  async (content) => {
    if (!payService?.[operation]) return notOnThisPhone
    await payService[operation](content)
    return { status: 'background' }
  }

const runners: Record<string, Runner | undefined> = {
  WXPAY: wxPay,
  ALIPAY: aliPay,
  JDPAY: jdPay,
  HWPAY: hwPay,
  VPAY: vpay,
  YSFPAY: vpayBySDK,
  XPAY: electronicPay,
  DCEPPAY: dcepPay,
  EGIFTPAY: onPage('orucardPay'),
  EQVHSPAY: onPage('balancePay'),
  EZDKPAY: onPage('balancePay'),
  CBPAY: onPage('balancePay'),
  // The request itself takes the points.
  GATPAY: undefined,
} satisfies Record<Channel, Runner | undefined>

/** So long after the customer is back, a channel's answer may still be on its way. */
const answerGrace = 1000

let pageMessage: PageMessage | undefined
let stopListening = () => {}

/** Takes one payment through its channel. */
export const payHelper = {
  storePageMessage(message: PageMessage | undefined) {
    pageMessage = message
  },

  get webViewPayState() {
    return {
      payed: Number(pageMessage?.result) === 1,
      canceled: Number(pageMessage?.result) === 3,
      checkRequired: !pageMessage?.result || Boolean(pageMessage.checkRequired),
    }
  },

  /**
   * Ends when the channel has answered, or when the customer is back without an answer: the status is
   * "background" then. Fails for a channel that nobody knows and for a content that it cannot read.
   */
  pay(content: string, info: ChannelPayInfo): Promise<PayResult> {
    const runner = runners[info.channel]
    if (!runner) return Promise.reject(new Error(`未找到${info.channel}对应的支付方式`))
    payHelper.destroy()
    pageMessage = undefined

    return new Promise<PayResult>((resolve, reject) => {
      let grace: ReturnType<typeof setTimeout> | undefined
      const onBack = () => {
        if (isStoredValue(BIZPAYCHANNELS[info.channel])) resolve({ status: 'pending' })
        else grace ??= setTimeout(() => resolve({ status: 'background' }), answerGrace)
      }
      const subscriptions: Subscription[] = [
        deviceEvents.addListener('onTargetMsg', (message) =>
          payHelper.storePageMessage(message as PageMessage),
        ),
        deviceEvents.addListener('onDidAppear', onBack),
        deviceEvents.addListener('containerShown', onBack),
      ]
      if (runner === dcepPay) {
        subscriptions.push(
          onWalletReturn((claimsPaid) => resolve({ status: claimsPaid ? 'pending' : 'failed' })),
        )
      }
      stopListening = () => {
        clearTimeout(grace)
        for (const subscription of subscriptions) subscription.remove()
      }
      runner(content, info).then((result) => result.status !== 'background' && resolve(result), reject)
    }).finally(payHelper.destroy)
  },

  destroy: () => stopListening(),
}
