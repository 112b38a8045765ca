/*
 * Plays the payment channels for one caller: each payment asks for an outcome by a sheet, reports
 * it to the payment system, and only then words it as that channel would. Everything passes
 * through visitChannel. What goes on through pay replies by its promise, while payments on a page
 * and the wallet link hand over a callback and reply by an event or a link.
 */
import type { HostModules } from '@/platform/host/contract'
import { type Container, sendEvent } from './containers'
import { openLink } from './navigator'
import { settings } from './settings'
import { ask } from './sheets'

type Services = Pick<HostModules, 'PayService' | 'UPPayService' | 'JDPayService' | 'HWPayService'>
type Caller = Pick<Container, 'id'>
type Answer = 'paid' | 'refused' | 'givenUp'

/** A channel that answers nothing is given up after so long. */
const longestWait = 60_000

/** Nothing when the payment system refuses, or cannot be reached. */
async function tellPaymentSystem<Reply>(path: string, content: object): Promise<Reply | undefined> {
  // A failed connection becomes undefined here, as do an error status and an unreadable body
  // below, so callers test the reply instead of catching.
  const response = await fetch(`/hosts/pay/${path}`, { method: 'POST', body: JSON.stringify(content) }).catch(
    () => undefined,
  )
  return response?.ok ? response.json().catch(() => undefined) : undefined
}

/**
 * Searches the serialised content, so a bare string, an address and an order object all work: {
 * tn: 'PAY12' } gives 'PAY12'. Without a match, null included, the result is undefined.
 */
const paymentNumIn = (content: unknown) => /PAY\d+/.exec(JSON.stringify(content))?.[0]

/**
 * The channel's app, in which the developer decides how the payment goes. As a real one does, it tells the
 * merchant before it tells the app; `lastWord` goes to the app while that is still out of sight.
 */
async function visitChannel(
  caller: Caller,
  title: string,
  content: unknown,
  lastWord?: (answer: Answer) => void,
) {
  const paymentNum = paymentNumIn(content)
  sendEvent(caller, 'containerHidden')
  const bill = await tellPaymentSystem<{ title: string; amount: number }>('bill', { paymentNum })
  // The amount counts hundredths: 1234 is shown as ¥12.34. Without a bill the sheet still opens
  // and an outcome can still be chosen.
  const lines = bill ? [bill.title, `¥${(bill.amount / 100).toFixed(2)}`] : ['这笔支付已失效']
  const outcome = await ask('pay', { title, lines })

  const paid = outcome === 'paid' || outcome === 'paidUnheard'
  const receipt = await tellPaymentSystem<{ taken: boolean }>('outcome', { paymentNum, paid })
  const isSilent = outcome === 'noAnswer' || outcome === 'paidUnheard'
  // 'paid' holds only if the payment system took it, else the app hears 'refused'. 'paidUnheard'
  // is reported as paid and 'noAnswer' as unpaid, yet both leave the answer undefined, so lastWord
  // is not called.
  const answer = isSilent ? undefined : outcome === 'paid' && !receipt?.taken ? 'refused' : outcome
  if (answer) lastWord?.(answer)
  sendEvent(caller, 'containerShown')
  return answer
}

/** The digital currency's wallet is opened by a link, and calls back through the one that it was given. */
export function openWallet(caller: Caller, link: string) {
  const query = new URL(link).searchParams
  const wayBack = query.get('sourceApplication') ?? ''
  const content = query.get('context')
  // Not awaited: openWallet returns at once and the result travels only through the callback.
  // After a silent outcome neither the link nor the event is sent.
  visitChannel(caller, '数字人民币', content, (answer) => {
    const result = `orderNo=${paymentNumIn(content)}&procSts=${answer === 'paid' ? '0000' : '9999'}`
    // An address that ends in ?action=x has its result sent by opening x; one without an action
    // gets it appended in a 'url' event.
    const action = new URLSearchParams(wayBack.split('?')[1]).get('action')
    if (action)
      openLink(action, {
        reuse: true,
        params: { qvapplinkurlParams: `qvapplinkurl://navigateuri?${result}` },
      })
    else sendEvent(caller, 'url', { url: `${wayBack}?${result}` })
  })
}

/** Each channel words its answer in its own way. */
export function payServices(caller: Caller): Services {
  async function pay(title: string, content: unknown): Promise<Answer> {
    const answer = await visitChannel(caller, title, content)
    if (answer) return answer
    // The wait starts once the app is shown again, so a silent channel keeps the promise pending
    // for another 60 seconds before it rejects.
    await new Promise((resolve) => setTimeout(resolve, longestWait))
    throw new Error('支付应用没有回应')
  }

  async function payOnPage(title: string, address: string) {
    // The page hears the number by event, before 'containerShown'. The promise itself carries no
    // result and, unlike that of pay, resolves without the long wait when the channel stays
    // silent.
    const results = { paid: 1, refused: 2, givenUp: 3 }
    await visitChannel(caller, title, address, (answer) =>
      sendEvent(caller, 'onTargetMsg', { result: results[answer] }),
    )
  }

  const unionPay = async (tn: string) =>
    (({ paid: 'success', refused: 'fail', givenUp: 'cancel' }) as const)[await pay('云闪付', tn)]

  return {
    PayService: {
      async aliPay(order) {
        const answer = await pay('支付宝', order)
        // Refusal and giving up resolve too, told apart by the status; only silence rejects.
        const resultStatus = { paid: '9000', refused: '4000', givenUp: '6001' }[answer]
        return { resultStatus, memo: answer === 'refused' ? '订单支付失败' : '' }
      },
      async wxPay(order) {
        const fail = (message: string) => Object.assign(new Error(message), { code: 'pay' })
        // Checked before the visit, so without the chat app no sheet opens and the container is
        // never hidden.
        if (!settings.get().chatApp) throw fail('-1000')
        const answer = await pay('微信支付', order)
        // Success resolves with nothing; the other answers reject, with the reason as the error's
        // message.
        if (answer !== 'paid') throw fail(answer === 'givenUp' ? '-2' : '-1')
      },
      async vpay(_card, order) {
        const respCode = (await pay('银联钱包', order)) === 'paid' ? '00' : '01'
        return { respCode, origRespCode: respCode }
      },
      vpayBySDK: unionPay,
      orucardPay: (address) => payOnPage('心意美食卡', address),
      balancePay: (address) => payOnPage('余额', address),
      electronicPay: async (_kind, _code, orderNumber) =>
        (await pay('数字人民币', orderNumber)) === 'paid' ? '01' : '09',
    },
    UPPayService: { pay: async ({ tn }) => ({ code: await unionPay(tn) }) },
    JDPayService: {
      async pay(order) {
        const statuses = { paid: 'JDP_PAY_SUCCESS', refused: 'JDP_PAY_FAIL', givenUp: 'JDP_PAY_CANCEL' }
        return { content: { payStatus: statuses[await pay('京东支付', order)] } }
      },
    },
    HWPayService: {
      pay: async ({ payData }) => ({
        content: { returnCode: (await pay('华为支付', payData)) === 'paid' ? '0' : '-1' },
      }),
    },
  }
}
