import { callPhone } from '@/common/base-core/callPhone'
import { uiService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { routeStack } from '@/common/base-core/router/routeStack'
import { tryCatch } from '@/common/base-core/utilities/async'
import type { ApiError } from '@/common/network/types'
import { oneAtATime } from '@/platform/oneAtATime'
import { urlAddParams } from '@/qv/newOrderList/texts'
import type { InvoiceStatus } from '@/qv/newOrderList/wire'
import { type InvoiceOrder, receiptApi } from './ReceiptApi'
import { furtherBrand, getDomainHeader, receiptServiceOnline } from './receiptConfig'
import { receiptModal } from './receiptModal'

type Texts = Record<string, string | undefined>

const invoiceStatusNames: Texts = { 0: '未开票', 1: '开票中', 2: '已开票', 3: '发票已红冲' }

const refusals: Texts = { 1002: '开票中，请耐心等待', 1003: '订单已开票', 1004: '订单已取消，不可开票哦' }

const notNow = '暂时无法开票，请稍后再试'

function navToInvoice({ storeCode = '', salesDay = '', orderNumber = '', orderId = '' }: InvoiceOrder) {
  const brand = getDomainHeader()
  if (!brand) return
  const brandCode = storeCode.toUpperCase().startsWith(furtherBrand.storePrefix)
    ? furtherBrand.code
    : undefined
  const page = `${brand.domainHeader}://t1/${brand.domainName}/receiptSubmitReceipt`
  return nav.navigateWithAction({
    url: urlAddParams(page, { orderNumber, salesDay, storeCode, orderId, brandCode }),
  })
}

function goServiceOnline() {
  const h5 = receiptServiceOnline()
  if (h5) return nav.navigateWithAction({ url: `${getDomainHeader()?.domainHeader}://t2/`, body: { h5 } })
}

async function callRestaurant(phone = '') {
  const canDial = await uiService?.canOpenURL(`tel:${phone}`).catch(() => void oru.showToast('播打电话失败'))
  if (canDial) await callPhone(phone)
}

async function offerHelp({ contactPhone, isJoin = true }: NonNullable<InvoiceStatus['data']>) {
  const answer = await receiptModal.showModal({
    title: '此订单目前无法自助开票',
    content: '请联系在线客服协助开票',
    cancelText: '餐厅电话',
    confirmText: '在线客服',
    showCancel: Boolean(isJoin),
  })
  if (answer?.confirm) await goServiceOnline()
  if (answer?.cancel) await callRestaurant(contactPhone)
}

/** Shows itself whom the customer can turn to. */
export type ShowHelp = (message: string, phone?: string, serviceLink?: string, isJoin?: boolean) => unknown

function follow(
  { resultCode = '', error, data }: InvoiceStatus,
  order: InvoiceOrder,
  onShowCustomModal?: ShowHelp,
) {
  if (error) return oru.showToast(error)
  if (resultCode === '0000') {
    // An amount of null is nothing to invoice; a reply without one leaves that to the page.
    if (data && 'invoiceAmount' in data && Number(data.invoiceAmount ?? 0) === 0)
      return oru.showToast('该笔订单不支持开票')
    return navToInvoice({ ...order, orderNumber: order.orderNumber || data?.orderNumber })
  }
  if (!data) return
  if (resultCode === '1001' && onShowCustomModal) {
    const message = '此订单目前无法自助开票，请联系在线客服协助开票'
    return onShowCustomModal(message, data.contactPhone, receiptServiceOnline(), data.isJoin)
  }
  // Not waited for: the dialog keeps further taps away by itself.
  if (resultCode === '1001') return void offerHelp(data)
  if (refusals[resultCode]) return oru.showToast(refusals[resultCode])
  if (data.invoiceStatus === '0') return
  const name = invoiceStatusNames[data.invoiceStatus ?? '']
  return oru.showToast(name ? `订单${name},不可开票哦` : notNow)
}

/** The invoice system wraps its own answer in the failure's text. */
function failureText({ desc, _origin: reply }: ApiError): string {
  if (!reply) return '网络异常，请稍后重试'
  const own = tryCatch(() => JSON.parse(desc?.replace('发票系统提示信息：', '') ?? '').resultMsg, undefined)
  return own || desc || notNow
}

/** Of all bundles: the phone's tabs stay in reach during the question. */
const pageOnTop = async () => JSON.stringify((await routeStack.getRoutes()).at(-1))

/** Opens the page on which the order's invoice is asked for, or says why there can be none now. */
export const onGoInvoice = oneAtATime(async (order: InvoiceOrder, onShowCustomModal?: ShowHelp) => {
  const page = await pageOnTop()
  const reply = await receiptApi.invStatus(order).catch((error) => void oru.showToast(failureText(error)))
  // Whoever has gone on meanwhile does not wait for it any more.
  if (reply && (await pageOnTop()) === page) await follow(reply.body ?? {}, order, onShowCustomModal)
})
