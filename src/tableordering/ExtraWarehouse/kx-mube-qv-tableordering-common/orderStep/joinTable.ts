import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import { sameTable } from '@table/sameTable/MqttPlatformRn'
import { diner, globalActions, type TableRoute } from '@table/state/global/slice'
import { askForOrder } from '@table/state/orders/askForOrder'
import { orderActions, orderId } from '@table/state/orders/slice'
import { startOrder } from '@table/state/orders/takeOrder'
import type { JoinParams, JoinReply } from '@table/wire/orderCalls'
import type { TableReply } from '@table/wire/reply'
import { store } from '@/common/base-core/store/store'
import { menuStands } from './menuStands'

/** The table that is served now. */
let served: JoinParams | undefined

export const servedTable = () => served

export const isServed = ({ storeCode, tableId }: JoinParams) =>
  served?.storeCode === storeCode && served.tableId === tableId

export function serveTable(place: JoinParams) {
  served = place
}

/**
 * Opens the table's order, or joins the one that is open. Its reply is the beginning of everything, unless the diner has
 * gone on to another table meanwhile.
 */
export async function createOrderInfo(
  param: JoinParams,
  { showLoading = true, router }: { showLoading?: boolean; router?: TableRoute } = {},
): Promise<TableReply<JoinReply>> {
  const reply = await tableRequest({ url: Api.createOrderInfo, param, showLoading })
  if (reply.code !== 0 || !reply.data || !isServed(param)) return reply
  const { order, isPreOrdering, isTableLord, orderUserId, topic } = reply.data
  if (router) store.dispatch(globalActions.updateRouter(router))
  store.dispatch(globalActions.updateIsTableLord(isTableLord))
  if (diner().token && diner().memberLevel === undefined)
    store.dispatch(globalActions.updateUserInfo({ ...diner(), memberLevel: order.memberLevel }))
  store.dispatch(orderActions.updateIsPreOrdering(isPreOrdering))
  store.dispatch(orderActions.updateOrderUserId(orderUserId))
  startOrder(order)
  // Until the menu stands nobody misses the others' news, and then the order is asked for again.
  void menuStands().then(() => {
    if (served && orderId() === order.orderId) sameTable.initEmq(topic)
  })
  return reply
}

/** Who has signed in, or has given up the login, goes on with the same dishes, and is told of the offers that went. */
export async function joinAgain(known?: Pick<JoinParams, 'stillAt'>) {
  if (!served || !orderId()) return
  const joining = createOrderInfo({ ...served, orderId: orderId(), ...known }, { showLoading: false })
  sameTable.readAfter(joining)
  const reply = await joining
  await askForOrder()
  return reply
}

export function leaveTable() {
  served = undefined
  sameTable.close()
}
