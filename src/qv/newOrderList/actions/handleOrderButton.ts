import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { midnightOf, trueTime } from '@/common/base-core/utilities/clock'
import { openWithNavigate } from '@/common/cashier/open'
import { staysWithUs } from '@/common/network/ownLinks'
import { tracker } from '@/common/tracking/tracker'
import type { LinkRecord } from '@/platform/host/contract'
import { appendStatu, BUTTON, DETAIL_KEY, UNPAID } from '@/qv/newOrderList/constants'
import { appendDeadline, isAmong } from '@/qv/newOrderList/records/formatOrderList'
import type { OrderListItem, ScanListItem } from '@/qv/newOrderList/records/items'
import { deliveryBundle } from '@/qv/newOrderList/service/hosts'
import { getPhone } from '@/qv/newOrderList/service/identity'
import { orderListApi } from '@/qv/newOrderList/service/OrderListApi'
import { listRefresh } from '@/qv/newOrderList/state/loading'
import { imageDomainOf, orderListState, removeAppendButton } from '@/qv/newOrderList/state/slice'
import { isConfigH5Link, urlAddParams } from '@/qv/newOrderList/texts'
import { trackButton } from '@/qv/newOrderList/tracking'
import type { ButtonRecord, OrderDetail } from '@/qv/newOrderList/wire'
import { enterpriseTypeOf, isEnterpriseOrder } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { buildCashierParams } from './cashierParams'

type Order = OrderListItem | ScanListItem

const orderTypes: Record<number, string | undefined> = { 1: 'delivery', 2: 'takeout', 3: 'digital' }

/** What every link from a card says of its order. */
function linkValues(order: Order) {
  const promised = 'promiseTime' in order ? order.promiseTime : undefined
  return { orderId: order.orderId, hisOrder: promised && promised < midnightOf(trueTime()) ? 1 : 0 }
}

const withValues = (text: string, values: Record<string, unknown>) =>
  Object.entries(values).reduce(
    (sofar, [name, value]) => sofar.replace(`{{${name}}}`, () => String(value ?? '')),
    text,
  )

async function filled({ url = '', body }: Partial<LinkRecord>, order: Order): Promise<LinkRecord> {
  const addressId = 'addressId' in order ? order.addressId : undefined
  const values = { ...linkValues(order), storeCode: order.storeCode, addressId }
  const phone = await getPhone()
  const fill = (text: string) => {
    const full = withValues(text, { ...values, phone })
    return staysWithUs(full) ? full : withValues(text, { ...values, phone: '' })
  }
  if (!isConfigH5Link(url)) return { url: fill(url), body }
  return { url, body: { ...body, h5: urlAddParams(fill(body?.h5 ?? ''), values) } }
}

/** Nothing when it could not be asked; the request has told the customer why. */
function currentDetail({ brand, orderId, orderType }: OrderListItem) {
  return orderListApi
    .queryOrderDetail({ brand, orderId, orderType: orderTypes[orderType] })
    .catch((error) => console.warn('queryOrderDetail', error))
}

async function pay(order: OrderListItem, link: LinkRecord) {
  const detail = await currentDetail(order)
  if (!detail) return
  if (Number(detail.status) !== UNPAID) {
    layoutService.toast({ message: '订单状态已更新，无需支付', position: 'middle' })
    return listRefresh()
  }
  const back = () => nav.navigateBack()
  await openWithNavigate({
    ...buildCashierParams(detail, { brand: order.brand, imageDomain: imageDomainOf(order.orderType) }),
    onCancel: back,
    onFailed: back,
    async onSuccess(result) {
      await back()
      setTimeout(() => nav.navigateWithAction({ ...link, body: { ...link.body, ...result } }), 300)
    },
  })
}

const deliveryPage = (page: string, query: object) =>
  urlAddParams(`qvapplinkurl://t1/${deliveryBundle()}/${page}`, { ...query })

/** More of a company's order is ordered by way of the company's own page. */
const companyPage = (order: OrderListItem, entrance: 'append' | 'buyAgain') =>
  deliveryPage('@/qv/enterprise/home/index', {
    sceneType: 'enterprise',
    enterpriseType: enterpriseTypeOf(order),
    entrance,
    orderAddressId: order.addressId,
  })

function gotoAppendOrder(order: OrderListItem, { businessApp }: OrderDetail) {
  const page =
    businessApp === 'QV_ENTERPRISE'
      ? companyPage(order, 'append')
      : deliveryPage('indexEntry', { entrance: 'append', label: 'delivery' })
  return nav.navigateWithAction({
    url: urlAddParams(page, { ...linkValues(order), orderDate: order.orderDate }),
  })
}

/** The editors' link for buying again leads to the private menu. */
const isForPrivateMenu = (url = '') => /\bentrance=buyAgain\b/.test(url)

async function append(order: OrderListItem) {
  const { orderId, orderType } = order
  tracker.adClickedWithObject({ id: orderId, positionId: 'myorder_addition', ext: { orderId } })
  if (trueTime() <= appendDeadline(order, orderListState().appendTimeLimit)) {
    const detail = await currentDetail(order)
    if (!detail) return
    if (isAmong(appendStatu, { orderType, status: detail.status })) return gotoAppendOrder(order, detail)
  }
  layoutService.toast({ message: '已超过追加时间', position: 'middle' })
  removeAppendButton(orderId)
}

/** Does what a card's button says. Without a label it is the card itself, which reports its own tap. */
export async function handleOrderButton({ buttonLink, buttonDesc, buttonType }: ButtonRecord, order: Order) {
  if (buttonDesc) trackButton(order, order.orderType, buttonDesc)
  if (buttonType === BUTTON.AS_IS) return buttonLink && nav.navigateWithAction(buttonLink)
  const link = await filled(buttonLink ?? {}, order)
  if (order.renderType !== 'scan') {
    if (buttonType === BUTTON.PAY) return pay(order, link)
    if (buttonType === BUTTON.APPEND) return append(order)
    if (isForPrivateMenu(link.url) && isEnterpriseOrder(order)) link.url = companyPage(order, 'buyAgain')
  }
  if (link.url) await nav.navigateWithAction({ ...link, url: urlAddParams(link.url, linkValues(order)) })
}

/** The link to the page of a business line's orders, where the content file has given it one. */
export function detailLinkOf(brand = ''): LinkRecord | undefined {
  const link = orderListState().cmsButton[brand]?.[DETAIL_KEY]?.[0]?.buttonLink
  return link?.url ? link : undefined
}
