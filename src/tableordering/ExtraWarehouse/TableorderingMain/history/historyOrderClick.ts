/*
 * Loads the diner's earlier orders and places one of them again in the current table order. The
 * service's orders are reduced to the few fields the list shows, and an entry's id and number
 * later go back as the source of the copy. Repeating compares the order's lines before and after
 * the call, and only a real change reloads the cart and asks for it to open. Failures are told to
 * the diner here, so callers need only look at the result.
 */
import { getImageUrl } from '@table/menu/pictures'
import { orderOneMore } from '@table/sameTable/goMenuOneMore'
import { diner } from '@table/state/global/slice'
import { menuActions } from '@table/state/menu/slice'
import { getShoppingCart } from '@table/state/orders/cart'
import { tellRefusal } from '@table/state/orders/changeOrder'
import { isOrderItemsChanged } from '@table/state/orders/lines/mergeLines'
import { converOrderToMenuMap } from '@table/state/orders/menuSelection'
import { whilePending } from '@table/state/orders/pendingChanges'
import { queryOrderHistory } from '@table/state/orders/placing'
import { tableOrder } from '@table/state/orders/slice'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { showToast, tell } from '@table/utils/dialogs'
import { COPIED_WITH_NOTICE } from '@table/wire/codes'
import type { EarlierOrder } from '@table/wire/orderCalls'
import { store } from '@/common/base-core/store/store'
import { addDays, midnightOf, trueTime } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { oneAtATime } from '@/platform/oneAtATime'

/** An earlier order as the list of them shows it. */
export interface HistoryEntry {
  orderId: string
  orderNo: string
  orderDate: number
  /** In fen. */
  totalFee: number
  items: { quantity: number; imageName: string; linkId: string }[]
}

/**
 * A missing id or number becomes an empty string, so the fields of an entry are always strings.
 * Picture addresses are resolved here, once per line.
 */
const entryOf = ({ id = '', orderNo = '', orderTime, payMoney, items }: EarlierOrder): HistoryEntry => ({
  orderId: id,
  orderNo,
  orderDate: orderTime,
  totalFee: payMoney,
  items: items.map(({ quantity, imageUrl, linkId }) => ({
    quantity,
    linkId,
    imageName: getImageUrl(imageUrl),
  })),
})

/** What the diner ordered at tables within the last 90 days; nothing when there is none, which the diner is told. */
export async function historyOrders(): Promise<HistoryEntry[]> {
  Tdsdk.onEvent('menu_historicalorders_click')
  const today = midnightOf(trueTime())
  // The hours are fixed text in the patterns, so whole days are asked for: on 1 July the range
  // runs from 2 April, hour 00, to 1 July, hour 23.
  const reply = await queryOrderHistory({
    userCode: diner().userCode ?? '',
    startTime: formatTime(addDays(today, -90), 'yyyy-MM-dd 00'),
    endTime: formatTime(today, 'yyyy-MM-dd 23'),
  }).catch((error) => void console.warn('request error: ', error))
  // A failed request has become undefined in the catch above, so it takes the same path as a reply
  // with a code other than 0: a toast and an empty list, never a rejection.
  if (reply?.code !== 0) {
    showToast('历史订单加载失败，请稍后再试~')
    return []
  }
  const orders = reply.data?.orderList ?? []
  if (orders.length === 0) showToast('暂无历史订单~')
  return orders.map(entryOf)
}

/** Orders the same once more. True when the cart has changed by it, and opens. */
export const repeatOrder = oneAtATime((entry: HistoryEntry) => {
  Tdsdk.onEvent('historicalorders_plus_click')
  return whilePending(() => repeat(entry), converOrderToMenuMap)
})

async function repeat({ orderId, orderNo }: HistoryEntry): Promise<boolean> {
  // Read before the request, since the comparison below needs the lines as they were.
  const before = tableOrder()?.items ?? []
  const reply = await orderOneMore({ srcOrderId: orderId, srcOrderNo: orderNo }, { isAsked: true })
  if (!reply) return false
  const { code, data, message = '', traceId = '' } = reply
  // Neither branch returns: a reply with a notice or a refusal may still carry items, and those
  // decide the result.
  if (COPIED_WITH_NOTICE.includes(code)) tell(message, { frontCode: code, ptTraceId: traceId })
  else if (code !== 0) tellRefusal(reply)
  // Without items, or with the same lines as before, there is nothing new to see, so the cart is
  // neither reloaded nor opened.
  if (!data?.items || !isOrderItemsChanged(data.items, before)) return false
  // Awaited before the flag is set, so that the cart is not told to open until the reload has
  // finished.
  await getShoppingCart(true, false)
  store.dispatch(menuActions.updateAutoOpenCartFlag(true))
  return true
}
